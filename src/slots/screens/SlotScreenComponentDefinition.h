#pragma once

#include "engine/data/AssetReference.h"
#include "engine/data/Fields.h"
#include "slots/runtime/ISlotView.h"

namespace velmora {

// A widget that a game within a slot puts on the slot's screen, as its settings list it.
struct SlotScreenComponentDefinition {
  engine::AssetReference Prefab;  // a template with a ScreenWidget on its top node
  SlotScreenPlacement Placement = SlotScreenPlacement::BottomRight;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("Prefab", Prefab);
    fields.Add("Placement", Placement);
  }
};

}  // namespace velmora
