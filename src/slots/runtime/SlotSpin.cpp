// How SimpleSlot decides a spin.

#include "engine/log/LogFailure.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/runtime/analytics/SlotVisitReport.h"
#include "slots/runtime/scripted/ScriptedWinSettings.h"
#include "slots/runtime/SimpleSlot.h"

namespace velmora {

// Decides the spin completely before listeners hear of it: result, bonus, settlement and free spin
// are done when OnSpin is called.
void SimpleSlot::NewSpin() {
  const ISpinData* last = m_SlotContext->CurrentSpin();
  const int spinNumber = last ? last->SpinNumber() + 1 : 1;
  const std::shared_ptr<SpinResult> result = MakeResult();
  // The bet is read before ConsumeFreeSpin, which may drop the source. A last free spin at 100 is
  // recorded with 100, even if the player's own bet is 500.
  m_SlotContext->SetCurrentSpin(
      std::make_shared<SpinData>(spinNumber, m_SlotContext->CurrentBet(), result,
                                 m_SlotSettings.GetWin(result->winMultiplier)));
  ApplyCoinBooster();
  m_Settlement->ResultStands();
  ConsumeFreeSpin();
  const std::int64_t maxBet = m_BetsService->GetMaxUnlockedBet(true);
  m_SpinListeners.ForEach([&](auto& listener) {
    engine::LogFailure([&] { listener.OnSpin(*m_SlotContext, maxBet); },
                       "A listener of spins fails");
  });
}

// Pre-processors come first, so they can still affect the draw, for example through Activate. Each
// post-processor receives what the one before it returned.
std::shared_ptr<SpinResult> SimpleSlot::MakeResult() {
  m_SpinPreProcessors.ForEach([](auto& preProcessor) { preProcessor.PreProcessSpin(); });
  std::shared_ptr<SpinResult> result =
      m_CurrentSpinResultProvider ? m_CurrentSpinResultProvider->GetSpinResult() : GetSpinResult();
  // A provider may have made the result without using the forced multiplier; it must not linger
  // until a later spin.
  m_NextSpinResultWinMultiplier.reset();
  m_SpinPostProcessors.ForEach([&](auto& postProcessor) {
    result = postProcessor.PostProcessSpinResult(std::move(result));
  });
  return result;
}

std::shared_ptr<SpinResult> SimpleSlot::GetSpinResult() {
  // Taken out as it is read, so a forced win serves one result. A provider may call this method
  // too.
  const auto forced = std::exchange(m_NextSpinResultWinMultiplier, std::nullopt);
  const WinMultiplier win = forced ? *forced : m_Seats.multiplierSelector->GetSpinWinValue();
  return m_Seats.winProcessor->ProcessWinnings(m_Seats.prototypeProvider->GetPrototype(win));
}

bool SimpleSlot::CanActivate(const WinTypeBase& winType) const {
  // Refused while a provider is in place, since the slot's own draw might not be used then.
  return winType.Kind() == SlotWinKind::WinMultiplier && CanRegisterSpinResultProvider();
}

void SimpleSlot::Activate(const WinTypeBase& winType) {
  const auto* win = dynamic_cast<const WinTypeMultiplier*>(&winType);
  if (win && CanActivate(winType)) m_NextSpinResultWinMultiplier = win->multiplier;
}

void SimpleSlot::ApplyCoinBooster() {
  // Asked once per spin: a booster that starts while the reels turn counts from the next spin.
  if (!m_BoosterService || !m_BoosterService->IsBoosterActive(BoosterType::Coins)) return;
  m_SlotContext->Win().RegisterBonusMultiplier(
      m_BoosterService->GetBoosterMultiplier(BoosterType::Coins));
}

void SimpleSlot::ConsumeFreeSpin() {
  if (!m_SlotContext->freeSpinSources.empty()) {
    m_SlotContext->freeSpinSources.back()->Consume();
    DropFinishedFreeSpinSource();
  }
  // Sent after paid spins too, with an empty reference.
  TellFreeSpinSource();
}

void SimpleSlot::AddFreeSpinSource(engine::Ref<IFreeSpinSource> source) {
  auto& sources = m_SlotContext->freeSpinSources;
  // A source added twice would be consumed and dropped as if it were two.
  if (std::ranges::count(sources, source) > 0) return;
  sources.push_back(source);
  UseBetOf(*source);
  TellFreeSpinSource();
}

void SimpleSlot::UseBetOf(const IFreeSpinSource& source) {
  // The address of the source is the key by which the blocker is removed again.
  m_BetsService->AddChangeBlocker(&source, source.BetValue());
}

void SimpleSlot::DropFinishedFreeSpinSource() {
  auto& sources = m_SlotContext->freeSpinSources;
  if (sources.empty() || sources.back()->IsActive()) return;
  // Keeps hold of the source after pop_back, for the blocker's key and for Dispose.
  const engine::Ref<IFreeSpinSource> finished = sources.back();
  sources.pop_back();
  m_BetsService->RemoveChangeBlocker(finished.Get());
  // If B at 200 interrupted A at 100, the bet returns to 100 when B is finished.
  if (!sources.empty()) UseBetOf(*sources.back());  // those that were interrupted go on
  finished->Dispose();
}

void SimpleSlot::TellFreeSpinSource() {
  const auto& sources = m_SlotContext->freeSpinSources;
  const auto current = sources.empty() ? engine::Ref<IFreeSpinSource>() : sources.back();
  m_FreeSpinSourceListeners.ForEach([&](auto& listener) {
    engine::LogFailure([&] { listener.FreeSpinSourceChanged(current); },
                       "A listener of free spins fails");
  });
}

void SimpleSlot::OnFeatureActive(bool active) {
  m_Report->OnFeatureActive(active);
  // A source may also run out while a feature is active, without a spin that would drop it.
  if (!active) DropFinishedFreeSpinSource();
}

}  // namespace velmora
