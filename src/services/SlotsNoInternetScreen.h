#pragma once

#include "engine/task/Cancellation.h"
#include "framework/animation/AnimatedScreenView.h"

namespace velmora {

// Tells that there is no connection, until whoever showed it finds one.
class SlotsNoInternetScreen final : public AnimatedScreenView<SlotsNoInternetScreen> {
  ENGINE_TYPE(SlotsNoInternetScreen)
 private:
  // It has nothing to go back to.
  void OnPhysicalBackButtonPressed() override {}
};

// Ends when the web can be reached; until then the popup is on top of the holder's screens.
engine::Task<> WaitForInternet(engine::Ref<IScreenHolder> holder,
                               engine::CancellationToken token = {});

}  // namespace velmora
