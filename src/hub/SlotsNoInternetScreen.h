#pragma once

#include "framework/animation/AnimatedScreenView.h"

namespace velmora {

// Tells that there is no connection, until whoever showed it finds one.
class SlotsNoInternetScreen final : public AnimatedScreenView<SlotsNoInternetScreen> {
  ENGINE_TYPE(SlotsNoInternetScreen)
 private:
  // It has nothing to go back to.
  void OnPhysicalBackButtonPressed() override {}
};

}  // namespace velmora
