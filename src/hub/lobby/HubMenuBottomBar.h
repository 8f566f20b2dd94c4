#pragma once

#include "engine/canvas/Button.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Thanks the player for signing in with a social account.
class FacebookLoginRewardScreen final : public AnimatedScreenView<FacebookLoginRewardScreen> {
  ENGINE_TYPE(FacebookLoginRewardScreen)
};

// The lobby's lower edge: the ways to what surrounds the slots. What is not open takes no room.
class HubMenuBottomBar final : public ScreenWidget {
  ENGINE_TYPE(HubMenuBottomBar)
 private:
  void OnInitialized() override;

  engine::Ref<engine::Button> m_FaceBookLoginButton;  // missing where there is no such account
};

}  // namespace velmora
