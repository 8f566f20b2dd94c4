#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/app/Context.h"
#include "services/player/CommonUserData.h"

namespace velmora {

// Asks how the player likes the game. There is no store to tell: it thanks him and logs the stars.
class SlotsRateUsScreen final : public AnimatedScreenView<SlotsRateUsScreen>,
                                public IInitializeWithContext<IContext> {
  ENGINE_TYPE(SlotsRateUsScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  engine::Task<> OnSetupBeforeShow() override;
  void OnPhysicalBackButtonPressed() override { Later(); }

  void Choose(int stars);
  void Rate();
  void Later();

  std::vector<engine::Ref<engine::Button>> m_Stars;
  std::vector<engine::Ref<engine::Node>> m_LitStars;
  engine::Ref<engine::Button> m_RateButton;
  engine::Ref<engine::Button> m_LaterButton;
  engine::Ref<engine::Node> m_Question;
  engine::Ref<engine::Node> m_Thanks;
  float m_ThanksSeconds = 1.8f;

  int m_Chosen = 0;
  bool m_IsAnswered = false;
  engine::Ref<CommonUserData> m_UserData;
};

}  // namespace velmora
