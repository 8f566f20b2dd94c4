#pragma once

#include "framework/random/SimpleRandomSelectorSetup.h"
#include "slots/outcome/SlotComponentSettings.h"
#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {

// How the cascades of a slot are made.
class ZorvathPrototypeProviderSettings final : public SlotComponentSettings {
  ENGINE_TYPE(ZorvathPrototypeProviderSettings)
 public:
  struct Ratio {
    float x = 0;  // the least
    float y = 0.5f;
    void DescribeTo(engine::Fields& fields);
    void OnRead();
  };

  std::shared_ptr<ISlotComponent> CreateComponent(const SlotSettings& slotSettings) const override;

  std::int32_t OptimalSymbolGrouping = 2;   // equal symbols lie in stacks of so many
  std::int32_t MaxSymbolWinComboCount = 2;  // wins on one grid
  float SymbolComboChance = 0.5f;           // of one more on the same grid
  // Some symbols of a later win must be new, or it would have paid before. Of the others this part.
  Ratio MinMaxDropNewSymbolsRatio;
  SlotSymbolSettingId ScatterSymbolID;
  SlotSymbolSettingId BombSymbolID;
  SimpleRandomSelectorSetup<std::int32_t> RandomNonWinScatterCount;  // if no count is asked for
};

}  // namespace velmora
