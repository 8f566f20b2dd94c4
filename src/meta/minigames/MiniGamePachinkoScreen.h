#pragma once

#include "meta/minigames/MiniGameScreen.h"
#include "meta/minigames/PachinkoBoard.h"
#include "meta/minigames/PachinkoPockets.h"

namespace velmora {

// A board of pins over seven pockets. Each tap drops a ball, also while others fall.
class MiniGamePachinkoScreen : public MiniGameScreen {
 private:
  PachinkoBoard& Board() const { return *GetNode().FindInChildren<PachinkoBoard>(); }
  PachinkoPockets& Pockets() const { return *GetNode().FindInChildren<PachinkoPockets>(); }

  void SetupPrizes(const std::vector<CurrencyValue>& prizes) override;
  engine::Task<> ShowTurn(int turn) override;
};

class MiniGameFreePachinkoScreen final : public MiniGamePachinkoScreen {
  ENGINE_TYPE(MiniGameFreePachinkoScreen)

  MiniGameType Type() const override { return MiniGameType::Free; }
};
class MiniGamePaidPachinkoScreen final : public MiniGamePachinkoScreen {
  ENGINE_TYPE(MiniGamePaidPachinkoScreen)

  MiniGameType Type() const override { return MiniGameType::Paid; }
};

}  // namespace velmora
