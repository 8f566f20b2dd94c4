#pragma once

#include "meta/minigames/LuckyWheel.h"
#include "meta/minigames/MiniGameScreen.h"

namespace velmora {

// The lucky wheel.
class MiniGameWheelScreen : public MiniGameScreen {
 private:
  LuckyWheel& Wheel() const { return *GetNode().FindInChildren<LuckyWheel>(); }

  void SetupPrizes(const std::vector<CurrencyValue>& prizes) override { Wheel().Setup(prizes); }
  engine::Task<> ShowTurn(int turn) override { return Wheel().Spin(GetPlay().Turns[turn]); }
  bool CanTurn() const override { return !Wheel().IsSpinning(); }
};

class MiniGameFreeWheelScreen final : public MiniGameWheelScreen {
  ENGINE_TYPE(MiniGameFreeWheelScreen)

  MiniGameType Type() const override { return MiniGameType::Free; }
};
class MiniGamePaidWheelScreen final : public MiniGameWheelScreen {
  ENGINE_TYPE(MiniGamePaidWheelScreen)

  MiniGameType Type() const override { return MiniGameType::Paid; }
};

}  // namespace velmora
