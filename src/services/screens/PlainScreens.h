#pragma once

#include "framework/animation/AnimatedScreenView.h"

// Small popups for a game that has none of its own. The gallery shows them.
namespace velmora {

// Tells that there is no connection. Its panel slides in from above.
class NoInternetScreen final : public ScreenView<NoInternetScreen> {
  ENGINE_TYPE(NoInternetScreen)

  engine::Task<> OnFadeIn() override { return Slide(1, 0); }
  engine::Task<> OnFadeOut() override { return Slide(0, 1); }
  // Away from its place, in heights of the panel.
  engine::Task<> Slide(float from, float to);

  engine::Ref<engine::Node> m_Panel;
};

// Tells that the game begins anew. Who showed it waits for its end.
class RestartScreen final : public ScreenView<RestartScreen> {
  ENGINE_TYPE(RestartScreen)
 public:
  void RestartGame() { CloseScreen(); }
};

// Asks whether to leave the game.
class ExitScreen final : public AnimatedScreenView<ExitScreen> {
  ENGINE_TYPE(ExitScreen)
 public:
  void ExitApplication();
};

// Where there are no screens: a node that shows until Clicked is called.
class NoInternetDialog final : public engine::Component {
  ENGINE_TYPE(NoInternetDialog)
 public:
  engine::Task<> Show();
  void Hide();
  void Clicked() { m_Clicked = true; }

 private:
  bool m_Clicked = false;
};

}  // namespace velmora
