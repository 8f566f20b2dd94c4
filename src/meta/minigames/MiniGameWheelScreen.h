#pragma once

#include "framework/visuals/wheel/WheelAnimatorBase.h"
#include "meta/minigames/MiniGameScreen.h"
#include "slots/features/wheel/WheelFeatureGameGUIWheelSlice.h"

namespace velmora {

// A wheel of prizes.
class MiniGameWheelScreen : public MiniGameScreen {
 public:
  void DescribeTo(engine::Fields& fields);

 private:
  void SetupPrizes(const std::vector<CurrencyValue>& prizes) override;
  void ShowTurn(int turn) override { engine::Forget(Spin(turn)); }
  bool CanTurn() const override { return !m_IsSpinning; }
  engine::Task<> Spin(int turn);
  void OnIndexChanged(int slice);

  engine::Ref<WheelAnimatorBase> m_WheelAnimator;
  std::vector<engine::Ref<WheelFeatureGameGUIWheelSlice>> m_Slices;
  engine::Ref<engine::Label> m_Prize;  // what the last turn has won
  SimpleFullAnimationSetup m_SpinSetup;
  SimpleFullAnimationSetup m_SpinEndSetup;
  AudioActionSettingsId m_TickSound;
  engine::EventList m_Ticked;  // a pin has passed the pointer
  float m_PrizeSeconds = 1;    // that a prize is seen before the next turn

  int m_LitSlice = 0;
  bool m_IsSpinning = false;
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
