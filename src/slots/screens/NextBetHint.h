#pragma once

#include "engine/canvas/Label.h"
#include "engine/motion/TweenAnimator.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/runtime/PlayerBetsService.h"

namespace velmora {

// Tells who has chosen the highest bet which level brings the next one.
class NextBetHint final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(NextBetHint)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void Tell();

 private:
  engine::Ref<engine::Label> m_Level;
  engine::Ref<engine::Label> m_Bet;
  engine::Ref<engine::TweenAnimator> m_Animation;  // comes, stays and goes

  engine::Ref<PlayerBetsService> m_PlayerBetsService;
  engine::Ref<PlayerBetsUnlockService> m_PlayerBetsUnlockService;
  engine::Ref<SlotBetsSettings> m_Settings;
};

}  // namespace velmora
