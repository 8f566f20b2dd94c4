#pragma once

#include <array>

#include "engine/math/Math.h"
#include "slots/features/freespins/FreeSpinMultiplierFeatureGameModuleSettings.h"
#include "slots/outcome/brain/WinIntervalsPicker.h"

namespace velmora {

// What a ride that wins so much looks like.
struct WinIntervalRespins : WinInterval {
  std::int32_t RespinCount = 1;  // how many times MultipliersPerRespin free spins
  // How many of them win, at least and at most; -1: as it comes.
  std::array<std::int32_t, 2> WinSpinCount = {-1, -1};
  float Weight = 1;          // among those for the same win
  engine::Vec2 RandomDelta;  // how far each win may stray: see WinMultiplierChainGenerator

  void DescribeTo(engine::Fields& fields);
  void OnRead();
};

// Free spins of which each counts by the next multiplier of a ladder. More of them go on up.
class ProgressiveFreeSpinMultiplierFeatureGameModuleSettings final
    : public FreeSpinMultiplierFeatureGameModuleSettings {
  ENGINE_TYPE(ProgressiveFreeSpinMultiplierFeatureGameModuleSettings)
 public:
  std::shared_ptr<ISlotModule> CreateModule(const SlotSettings& slotSettings,
                                            std::optional<std::int32_t> seed) const override;

  SlotComponentSettingsID WinMultiplierSelectorID;  // draws what a whole ride wins
  SlotComponentSettingsID MultiplierSequenceID;     // the ladder
  SlotComponentSettingsID StaticFilePrototypeProviderID;
  std::int32_t MultipliersPerRespin = 12;  // as many as FreeSpins
  std::vector<WinIntervalRespins> SpinConfig;

 private:
  void CheckSpinConfig() const;
};

}  // namespace velmora
