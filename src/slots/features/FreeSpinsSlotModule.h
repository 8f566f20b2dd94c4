#pragma once

#include "slots/features/FeatureSlotModule.h"
#include "slots/features/RideWays.h"

namespace velmora {

// The base of games with free spins: hands out what the ride has decided, one result a spin.
class FreeSpinsSlotModule : public FeatureSlotModule {
 public:
  std::shared_ptr<SpinResult> GetSpinResult() override;

 protected:
  FreeSpinsSlotModule(const FeatureGameSettings& settings,
                      std::shared_ptr<FreeSpinsFeatureGameContext> context,
                      std::optional<std::int32_t> seed)
      : FeatureSlotModule(settings, context, seed), m_FreeSpins(std::move(context)) {}

  // Decides a ride, and adds to the spin what brings it.
  virtual std::shared_ptr<SpinResult> GenerateFeatureRide(std::shared_ptr<SpinResult> spin) = 0;

  // For the end of Setup: whatever a spin has won or failed in, the ride begins, goes on or ends.
  void GoOnFromIdle(const RideWays& ways, std::shared_ptr<IState> start,
                    std::shared_ptr<IState> extension, std::shared_ptr<IState> finish);

 private:
  std::shared_ptr<FreeSpinsFeatureGameContext> m_FreeSpins;
};

}  // namespace velmora
