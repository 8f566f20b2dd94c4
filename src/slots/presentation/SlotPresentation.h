#pragma once

#include "engine/scene/Node.h"
#include "slots/presentation/profiles/SlotProfiles.h"
#include "slots/presentation/wins/WinSounds.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

class SimpleSlotWidget;
class WinLineWidget;

// What a slot's scene names for its animations.
struct BasicSlotAnimationProviderSetup {
  engine::Ref<SimpleSlotWidget> SlotWidget;
  engine::Ref<velmora::WinLineWidget> WinLineWidget;  // may be missing
  engine::Ref<engine::Node> Camera;                   // what high wins shake; may be missing
  // Of winning symbols the later ones are drawn above the earlier ones, and those above the others.
  std::vector<SlotSymbolSettingId> SymbolsSortingOrder;
  // Symbols that live while their reel moves, instead of being pictures.
  std::vector<SlotSymbolSettingId> WidgetOnlySymbols;
  velmora::SlotSoundSetup SlotSoundSetup;

  void DescribeTo(engine::Fields& fields);
};

// What all those share who make the animations of a slot.
class SlotPresentation final : public engine::Object {
 public:
  // Throws std::runtime_error, naming what is missing, when the slot can't be shown.
  SlotPresentation(engine::Ref<ISlotContext> slotContext, BasicSlotAnimationProviderSetup setup);

  const ISpinData& Spin() const { return *slotContext->CurrentSpin(); }
  SlotWinType WinTypeOf(const SpinResult& result) const;

  const engine::Ref<ISlotContext> slotContext;
  const BasicSlotAnimationProviderSetup setup;
  const SlotAggregatedProfile& profile;
  const SlotFlowProfilesSettings& flow;
  const SlotWinLinesProfilesSettings& winLines;
  const SlotHighWinProfilesSettings& highWins;
};

}  // namespace velmora
