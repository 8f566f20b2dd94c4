#include "slots/presentation/SlotPresentation.h"

#include "slots/outcome/SlotSettings.h"
#include "slots/presentation/lines/WinLineWidget.h"
#include "slots/reels/SimpleSlotWidget.h"

namespace velmora {
namespace {

template <typename T>
const T& Find(const SettingsID<T>& id, const char* name) {
  if (const T* profile = id.GetSettings()) return *profile;
  throw std::runtime_error(fmt::format("The slot's animation profile has no {}", name));
}

}  // namespace

void BasicSlotAnimationProviderSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("SlotWidget", SlotWidget);
  fields.Add("WinLineWidget", WinLineWidget);
  fields.Add("Camera", Camera);
  fields.Add("SymbolsSortingOrder", SymbolsSortingOrder);
  fields.Add("SlotSoundSetup", SlotSoundSetup);
}

SlotPresentation::SlotPresentation(engine::Ref<ISlotContext> context,
                                   BasicSlotAnimationProviderSetup providerSetup)
    : slotContext(std::move(context)),
      setup(std::move(providerSetup)),
      profile(slotContext->GetSlotSettings().AnimationProfile.GetProfile()),
      flow(Find(profile.SlotFlowProfile, "SlotFlowProfile")),
      winLines(Find(profile.WinLinesProfile, "WinLinesProfile")),
      highWins(Find(profile.HighWinProfile, "HighWinProfile")) {}

SlotWinType SlotPresentation::WinTypeOf(const SpinResult& result) const {
  return slotContext->GetSlotSettings().GetWin(result.winMultiplier);
}

}  // namespace velmora
