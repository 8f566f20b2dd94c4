#pragma once

#include "engine/canvas/Button.h"
#include "engine/scene/Node.h"

namespace velmora {

class ITutorialNavigationHandler {
 public:
  virtual ~ITutorialNavigationHandler() = default;
  virtual void OnNextClick() = 0;
  virtual void OnPreviousClick() = 0;
};

// Buttons with which the player turns the pages of a tutorial.
class TutorialNavigation final : public engine::Component {
  ENGINE_TYPE(TutorialNavigation)
 public:
  void ShowNext(bool isShown) { m_NextButton->GetNode().SetActive(isShown); }
  void ShowPrevious(bool isShown) { m_PreviousButton->GetNode().SetActive(isShown); }
  // Both, and forgets the handler.
  void Hide();
  // Also shows the next button.
  TutorialNavigation& WithNavigationHandler(engine::Ref<ITutorialNavigationHandler> handler);

 private:
  void OnAwake() override;
  void OnNext();
  void OnPrevious();

  engine::Ref<engine::Button> m_NextButton;
  engine::Ref<engine::Button> m_PreviousButton;
  engine::Ref<ITutorialNavigationHandler> m_NavigationHandler;
};

}  // namespace velmora
