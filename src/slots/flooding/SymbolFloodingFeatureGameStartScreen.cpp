#include "slots/flooding/SymbolFloodingFeatureGameStartScreen.h"

#include "engine/motion/NodeTweens.h"
#include "framework/services/Locator.h"
#include "slots/reels/SimpleSlotWidget.h"

namespace velmora {
namespace {

constexpr double kSymbolSeconds = 0.5;
constexpr double kHurriedSeconds = 0.2;
constexpr double kSecondsAfterRoll = 1.8;
constexpr double kSecondsOfMore = 1;  // the same in the middle of a ride

}  // namespace

ENGINE_DESCRIBE(SymbolFloodingFeatureGameStartScreen) {
  FreeSpinFeatureStartScreenBase::DescribeTo(fields);
  fields.Add("SymbolSelector", m_SymbolSelector);
  fields.Add("AboutSymbol", m_AboutSymbol);
  fields.Add("RollSound", m_RollSound);
  fields.Add("ChosenSound", m_ChosenSound);
}
ENGINE_OPERATION(SymbolFloodingFeatureGameStartScreen, Close);

engine::Task<> SymbolFloodingFeatureGameStartScreen::OnSetupBeforeShow(
    SymbolFloodingFeatureGameStartData data) {
  m_SymbolDelay = kSymbolSeconds;
  m_IsClosing = false;
  m_SelectionCompleted = data.FeatureSymbolPickup.empty();
  m_SymbolSelector->GetNode().SetActive(!m_SelectionCompleted);
  for (const auto& node : m_AboutSymbol) node->SetActive(!m_SelectionCompleted);
  return FreeSpinFeatureStartScreenBase::OnSetupBeforeShow(std::move(data));
}

engine::Task<> SymbolFloodingFeatureGameStartScreen::OnFadeIn() {
  engine::Forget(RunSymbolsSelection());
  return FreeSpinFeatureStartScreenBase::OnFadeIn();
}

double SymbolFloodingFeatureGameStartScreen::GetReadingTime() const {
  return (m_Params.AreFirstFreeSpins ? kSecondsAfterRoll : kSecondsOfMore) +
         kSymbolSeconds * m_Params.FeatureSymbolPickup.size();
}

engine::Task<> SymbolFloodingFeatureGameStartScreen::RunSymbolsSelection() {
  const engine::CancellationToken token = GetRoutineToken();
  const auto reels = m_SlotContext->Services().Get<SimpleSlotWidget>();
  const std::vector<SlotSymbolSettingId> symbols = m_Params.FeatureSymbolPickup;
  for (const SlotSymbolSettingId& symbol : symbols) {
    m_SymbolSelector->SetSprite(reels->GetSymbolPicture(*symbol.GetSettings()));
    if (&symbol == &symbols.back()) break;
    m_RollSound.PlayOnMainController();
    co_await engine::Delay(m_SymbolDelay, token);
  }
  if (!symbols.empty()) {
    m_ChosenSound.PlayOnMainController();
    co_await engine::TweenScale(m_SymbolSelector->GetNode(), 1.3f,
                                {.duration = 0.15f, .cycles = 2, .mode = engine::CycleMode::Yoyo});
    if (IsDestroyed()) co_return;
  }
  m_SelectionCompleted = true;
  if (m_IsClosing) CloseScreen();
}

void SymbolFloodingFeatureGameStartScreen::Close() {
  m_SymbolDelay = kHurriedSeconds;
  m_IsClosing = true;
  if (m_SelectionCompleted) CloseScreen();
}

}  // namespace velmora
