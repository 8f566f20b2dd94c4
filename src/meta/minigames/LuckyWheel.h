#pragma once

#include "economy/CurrencyValue.h"
#include "engine/canvas/Label.h"
#include "engine/scene/EventList.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/visuals/wheel/WheelAnimatorBase.h"
#include "slots/features/wheel/WheelFeatureGameGUIWheelSlice.h"

namespace velmora {

// The wheel of the fair, with a prize on each slice.
class LuckyWheel final : public engine::Component {
  ENGINE_TYPE(LuckyWheel)
 public:
  void Setup(const std::vector<CurrencyValue>& prizes);
  // Ends when its prize was seen.
  engine::Task<> Spin(int slice);
  bool IsSpinning() const { return m_IsSpinning; }

 private:
  void OnIndexChanged(int slice);

  engine::Ref<WheelAnimatorBase> m_WheelAnimator;
  std::vector<engine::Ref<WheelFeatureGameGUIWheelSlice>> m_Slices;
  engine::Ref<engine::Label> m_Prize;
  SimpleFullAnimationSetup m_SpinSetup;
  SimpleFullAnimationSetup m_SpinEndSetup;
  AudioActionSettingsId m_TickSound;
  engine::EventList m_Ticked;  // a pin has passed the pointer
  float m_PrizeSeconds = 1.3f;

  std::vector<CurrencyValue> m_Prizes;
  int m_LitSlice = 0;
  bool m_IsSpinning = false;
};

}  // namespace velmora
