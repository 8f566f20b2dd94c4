#pragma once

#include "engine/canvas/Button.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Makes a button close the screen that it is on.
class CloseButtonWidget final : public ScreenWidget {
  ENGINE_TYPE(CloseButtonWidget)
 private:
  void OnShow(bool isOnTop) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;
  void CloseScreen();

  engine::Ref<engine::Button> m_Button;  // that of its own node if none is named
};

}  // namespace velmora
