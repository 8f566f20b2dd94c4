#pragma once

#include "engine/canvas/Button.h"
#include "framework/animation/AnimatedScreenView.h"

// Screens that nothing in the game opens yet.
namespace velmora {

// Thanks the player for coming back today.
class DailyBonusScreen final : public AnimatedScreenView<DailyBonusScreen> {
  ENGINE_TYPE(DailyBonusScreen)
};

// Asks which profile to go on with, that of the server or the one on this device.
class SelectProfileScreen final : public AnimatedScreenView<SelectProfileScreen> {
  ENGINE_TYPE(SelectProfileScreen)
 public:
  void SelectServer() { CloseScreen(); }
  void SelectLocal() { CloseScreen(); }

 private:
  void OnInitialized() override;

  engine::Ref<engine::Button> m_ServerButton;
  engine::Ref<engine::Button> m_LocalButton;
};

}  // namespace velmora
