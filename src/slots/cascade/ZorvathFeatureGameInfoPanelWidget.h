#pragma once

#include "economy/CurrencyWidget.h"
#include "engine/motion/TweenAnimator.h"
#include "framework/audio/AudioActionSettingsId.h"

namespace velmora {

// Stands beside the reels while a free spin wins: what it has won so far, and what its bombs
// multiply that by. Each bomb flies here as a number and melts into the sum; then the sum strikes
// the win.
class ZorvathFeatureGameInfoPanelWidget final : public engine::Component {
  ENGINE_TYPE(ZorvathFeatureGameInfoPanelWidget)
 public:
  // The number on a bomb, as it stands on the display.
  struct BombText {
    engine::Vec3 position;
    float scale = 1;
    float fontSize = 80;
  };

  // Nobody waits for these two.
  void ShowWidget(const CurrencyValue& value);
  void HideWidget();

  // Shows the widget with a first win, then counts on; does nothing when it counts to that already.
  void SetTotalWin(const CurrencyValue& value);

  // The panel multiplier is the sum with this bomb. A skip only makes the commands faster, and so
  // does the slot's pace.
  std::shared_ptr<AnimationCommand> GetFloatingMultiplierCommand(const BombText& from,
                                                                 WinMultiplier floatingMultiplier,
                                                                 WinMultiplier panelMultiplier,
                                                                 float pace = 1);
  // Ends when the sum strikes the win, which then counts up.
  std::shared_ptr<AnimationCommand> GetMergeCommand(const CurrencyValue& multipliedWin,
                                                    float pace = 1);

  // For the gallery: two bombs from the corner of the display.
  void Test() { engine::Forget(RunTest()); }

 private:
  engine::Task<> RunTest();
  void Reset();
  float PulseSeconds() const;
  engine::Tween Pulse(engine::Node& node, float scale) const;

  engine::Ref<engine::TweenAnimator> m_ShowAnimation;
  engine::Ref<engine::TweenAnimator> m_HideAnimation;
  engine::Ref<CurrencyWidget> m_CurrencyWidget;
  engine::Ref<engine::Label> m_FloatingText;
  engine::Ref<engine::Label> m_MultiplierText;
  engine::Ref<engine::Node> m_BombsHalf;  // shows when the first one flies; may be missing
  float m_FloatingAnimationDuration = 1;
  engine::Ease m_FloatingAnimationEase = engine::Ease::Linear;
  float m_FadeOutOfsetPercentage = 0.7f;  // of the flight: then the sum takes the number
  float m_FadeOutScale = 1.5f;            // that the sum swells to
  float m_CrossFadeDurationCoeficient = 1.5f;
  float m_MergeAnimationDuration = 0.5f;
  engine::Ease m_MergeAnimationEase = engine::Ease::Linear;
  float m_TotalWinScale = 1.5f;
  float m_ValueCountUpAnimationDuration = 0.6f;
  AudioActionSettingsId m_ValueCountUpSound;
  AudioActionSettingsId m_MergeSound;
  float m_SkipSpeedMultiplier = 1;

  std::optional<engine::Vec2> m_MultiplierLocalPosition;
};

}  // namespace velmora
