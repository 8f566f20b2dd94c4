#include "slots/presentation/SlotPresentation.h"

#include "slots/outcome/SlotSettings.h"
#include "slots/presentation/lines/WinLineWidget.h"
#include "slots/reels/SimpleSlotWidget.h"

namespace velmora {
namespace {

template <typename T>
const T& Find(const SettingsID<T>& id, const SlotSettings& slot, const char* name) {
  if (const T* profile = id.GetSettings()) return *profile;
  throw std::runtime_error(fmt::format("{}: AnimationProfile: has no {}", slot.Path(), name));
}

}  // namespace

void BasicSlotAnimationProviderSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("SlotWidget", SlotWidget);
  fields.Add("WinLineWidget", WinLineWidget);
  fields.Add("Camera", Camera);
  fields.Add("SymbolsSortingOrder", SymbolsSortingOrder);
  fields.Add("WidgetOnlySymbols", WidgetOnlySymbols);
  fields.Add("SlotSoundSetup", SlotSoundSetup);
}

SlotPresentation::SlotPresentation(engine::Ref<ISlotContext> context,
                                   BasicSlotAnimationProviderSetup providerSetup)
    : slotContext(std::move(context)),
      setup(std::move(providerSetup)),
      profile(slotContext->GetSlotSettings().AnimationProfile.GetProfile()),
      flow(Find(profile.SlotFlowProfile, slotContext->GetSlotSettings(), "SlotFlowProfile")),
      winLines(Find(profile.WinLinesProfile, slotContext->GetSlotSettings(), "WinLinesProfile")),
      highWins(Find(profile.HighWinProfile, slotContext->GetSlotSettings(), "HighWinProfile")) {}

SlotWinType SlotPresentation::WinTypeOf(const SpinResult& result) const {
  return slotContext->GetSlotSettings().GetWin(result.winMultiplier);
}

}  // namespace velmora
