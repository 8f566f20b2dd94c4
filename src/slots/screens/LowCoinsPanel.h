#pragma once

#include "engine/canvas/Label.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/runtime/PlayerBetsService.h"

namespace velmora {

// Tells that the coins are short: of the bet, and it chooses the lowest one, or of something else.
class LowCoinsPanel final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(LowCoinsPanel)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

 private:
  void OnInsufficientCoins();

  engine::Ref<engine::Label> m_Text;
  SimpleFullAnimationSetup m_Animation;  // comes, stays and goes

  engine::Ref<PlayerBetsService> m_PlayerBetsService;
  std::shared_ptr<IAnimationTask> m_Task;
};

}  // namespace velmora
