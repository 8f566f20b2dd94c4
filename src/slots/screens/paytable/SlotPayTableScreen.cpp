#include "slots/screens/paytable/SlotPayTableScreen.h"

#include <algorithm>

#include "engine/log/Log.h"
#include "engine/scene/Template.h"
#include "engine/text/Localisation.h"
#include "framework/services/Locator.h"
#include "slots/outcome/evaluation/FullFillProcessorSettings.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/reels/SimpleSlotWidget.h"

namespace velmora {

ENGINE_DESCRIBE(SlotPayTableScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("SymbolPrefab", m_SymbolPrefab);
  fields.Add("WinLinePrefab", m_WinLinePrefab);
  fields.Add("SymbolsParent", m_SymbolsParent);
  fields.Add("WinLinesParent", m_WinLinesParent);
  fields.Add("FeatureText", m_FeatureText);
  fields.Add("LinesText", m_LinesText);
  fields.Add("WaysText", m_WaysText);
  fields.Add("AnywhereText", m_AnywhereText);
  fields.Add("ScatterTexts", m_ScatterTexts);
  fields.Add("WinLineColors", m_WinLineColors);
  fields.Add("WaysExamples", m_WaysExamples);
}

void SlotPayTableScreen::Initialize(engine::Ref<ISlotContext> context) {
  m_Context = context;
  m_Reels = context->Services().Get<SimpleSlotWidget>();
  MakeSymbols();
  MakeWinLines();
  ExplainFeature();
}

void SlotPayTableScreen::ExplainFeature() {
  const std::string term = "PayTable/" + m_Context->GetSlotSettings().CodeName;
  const auto text = engine::GameTexts().Translate(term);
  if (!text) engine::LogWarning("Nobody learns what begins the slot's game: no text \"{}\"", term);
  m_FeatureText->GetNode().SetActive(text.has_value());
  if (text) m_FeatureText->SetText(*text);
}

void SlotPayTableScreen::MakeSymbols() {
  const auto symbols = m_Context->GetSlotSettings().Symbols->GetAll();
  const bool hasScatters = std::ranges::any_of(
      symbols, [](const auto& symbol) { return symbol->SymbolType == SymbolType::Scatter; });
  // Before the symbols are copied: one of the texts stands on their template.
  for (const auto& text : m_ScatterTexts) text->SetActive(hasScatters);
  for (std::size_t i = 0; i < symbols.size(); ++i) {
    PayTableSymbolOccurencesList& list = engine::Instantiate(*m_SymbolPrefab, *m_SymbolsParent);
    list.GetNode().SetActive(true);
    AllSymbols.emplace_back(list);
  }
}

void SlotPayTableScreen::MakeWinLines() {
  const SlotSettings& slot = m_Context->GetSlotSettings();
  const auto* lines = slot.Components->GetSettings<WinLinesProcessorSettings>();
  const bool hasWays = slot.Components->GetSettings<FullFillProcessorSettings>();
  m_LinesText->SetActive(lines);
  m_WaysText->SetActive(hasWays);
  m_AnywhereText->SetActive(!lines && !hasWays);
  if (!lines && !hasWays) return;
  std::size_t color = 0;
  for (const WinLineConfig& line : lines ? lines->WinLines : m_WaysExamples) {
    auto& picture = engine::Instantiate(*m_WinLinePrefab, *m_WinLinesParent);
    picture.GetNode().SetActive(true);
    picture.Setup(line, slot.SlotLayout.Size.y, m_WinLineColors[color++ % m_WinLineColors.size()]);
  }
}

engine::Task<> SlotPayTableScreen::OnSetupBeforeShow(CurrencyValue bet) {
  const auto symbols = m_Context->GetSlotSettings().Symbols->GetAll();
  auto list = AllSymbols.begin();  // shows the rarest first
  for (auto symbol = symbols.rbegin(); symbol != symbols.rend(); ++symbol) {
    (*list++)->Setup(**symbol, m_Reels->GetSymbolPicture(**symbol), bet);
  }
  return {};
}

}  // namespace velmora
