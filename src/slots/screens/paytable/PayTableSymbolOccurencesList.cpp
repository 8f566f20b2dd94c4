#include "slots/screens/paytable/PayTableSymbolOccurencesList.h"

#include <limits>

#include "engine/scene/Template.h"
#include "engine/text/Format.h"

namespace velmora {

ENGINE_DESCRIBE(PayTableSymbolOccurence) {
  fields.Add("CountText", m_CountText);
  fields.Add("WinValueText", m_WinValueText);
}

void PayTableSymbolOccurence::Set(int count, std::int64_t value) {
  m_CountText->SetText(fmt::format("{}", count));
  m_WinValueText->SetText(engine::FormatText("{0:N0}", value));
}

ENGINE_DESCRIBE(PayTableSymbolOccurencesList) {
  fields.Add("Picture", m_Picture);
  fields.Add("ParentTransform", ParentTransform);
  fields.Add("Prefab", m_Prefab);
  fields.Add("WildText", m_WildText);
  fields.Add("WildMultiplierText", m_WildMultiplierText);
  fields.Add("ScatterText", m_ScatterText);
}

void PayTableSymbolOccurencesList::Setup(const SlotSymbolSettings& symbol,
                                         std::shared_ptr<engine::Sprite> picture,
                                         const CurrencyValue& bet) {
  m_Picture->SetSprite(std::move(picture));
  ParentTransform->DestroyChildren();
  std::vector<engine::Ref<PayTableSymbolOccurence>> rows;
  float valueSize = std::numeric_limits<float>::max();  // with which the longest one fits
  for (const SymbolOccurence& occurence : symbol.Occurences) {
    if (!occurence.Win.IsWin()) continue;
    PayTableSymbolOccurence& row = engine::Instantiate(*m_Prefab, *ParentTransform);
    row.GetNode().SetActive(true);
    row.Set(occurence.Count, (bet * occurence.Win).Value);
    valueSize = std::min(valueSize, row.GetValueSize());
    rows.emplace_back(row);
  }
  for (const auto& row : rows) row->SetValueSize(valueSize);
  const bool pays = !rows.empty();
  const bool isWild = symbol.SymbolType == SymbolType::Wild;
  const bool isScatter = symbol.SymbolType == SymbolType::Scatter;
  m_WildText->SetActive(isWild && !pays);
  m_ScatterText->SetActive(isScatter && !pays);
  const SymbolOccurence* multiplier = symbol.GetBestWildWinLineMultiplierOccurence(1);
  const bool multiplies = multiplier && multiplier->WinLineMultiplier > WinMultiplier::ONE;
  m_WildMultiplierText->GetNode().SetActive(multiplies);
  if (multiplies) {
    m_WildMultiplierText->SetText("WIN x" + multiplier->WinLineMultiplier.ToText("0.##"));
  }
  GetNode().SetActive(isWild || isScatter || pays);
}

}  // namespace velmora
