#pragma once

#include "engine/canvas/Button.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// The button in the slot's bar that opens BuyFeatureGameWidget.
class BuyFeatureGameToggleWidget final : public ScreenWidget {
  ENGINE_TYPE(BuyFeatureGameToggleWidget)
 public:
  engine::Button& ToggleButton() const { return *m_ToggleButton; }

 private:
  engine::Ref<engine::Button> m_ToggleButton;
};

}  // namespace velmora
