#include "slots/outcome/prototypes/RandomPrototypeGenerator.h"

#include <fmt/format.h>

#include "framework/random/ListExtensions.h"
#include "slots/outcome/SlotGridRules.h"
#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {

void RandomPrototypeGenerator::GeneratorSymbolCounter::Reset() {
  availableCount = resetAvailableCount;
  cylinderLimits = resetCylinderLimits;
}

bool RandomPrototypeGenerator::GeneratorSymbolCounter::IsAvailableAt(int cylinder) const {
  if (availableCount < 1) return false;
  return cylinderLimits.empty() || cylinderLimits[cylinder] > 0 ||
         resetCylinderLimits[cylinder] < 0;
}

void RandomPrototypeGenerator::GeneratorSymbolCounter::Take(int cylinder) {
  --availableCount;
  if (!cylinderLimits.empty()) --cylinderLimits[cylinder];
}

RandomPrototypeGenerator::RandomPrototypeGenerator(const SlotGridRules& rules,
                                                   std::optional<std::int32_t> seed)
    : m_Width(rules.width),
      m_Height(rules.height),
      m_Random(seed),
      m_XEnumerator(m_Width, m_Random),
      m_YEnumerator(m_Height, m_Random) {
  int limitedSymbols = 0;
  for (const auto& symbol : rules.symbols) {
    GeneratorSymbolCounter& counter = m_SymbolAvailabilityCounters.emplace_back();
    counter.symbolID = symbol->SymbolIndex;
    counter.resetAvailableCount = symbol->MaxCount < 0 ? m_Width * m_Height : symbol->MaxCount;
    if (symbol->HasAnyCylinderLimit()) {
      for (int x = 0; x < m_Width; ++x) {
        counter.resetCylinderLimits.push_back(symbol->GetMaxSymbolCountOnCylinder(x));
      }
    }
    if (symbol->MaxCountPerCylinder >= 0 && symbol->MaxCountPerCylinder < m_Height)
      ++limitedSymbols;
  }
  m_HorizontalSequenceChance =
      static_cast<float>(limitedSymbols) / m_SymbolAvailabilityCounters.size() * 0.5f + 0.5f;
}

RandomPrototypeGenerator& RandomPrototypeGenerator::SetHorizontalSequenceChance(float chance) {
  m_HorizontalSequenceChance = chance;
  return *this;
}

RandomPrototypeGenerator& RandomPrototypeGenerator::WithWeights(
    const std::map<std::int32_t, std::int32_t>& weights) {
  for (GeneratorSymbolCounter& counter : m_SymbolAvailabilityCounters) {
    const auto weight = weights.find(counter.symbolID);
    counter.weight = weight == weights.end() ? 1 : weight->second;
  }
  m_HasSymbolWeights = true;
  return *this;
}

std::shared_ptr<SymbolGrid> RandomPrototypeGenerator::GetPrototype(float symbolChangeChance) {
  for (GeneratorSymbolCounter& counter : m_SymbolAvailabilityCounters) counter.Reset();
  auto grid = std::make_shared<SymbolGrid>(m_Width, m_Height);
  const bool isHorizontal = m_Random.Value() < m_HorizontalSequenceChance;
  SequenceEnumerator& outer = isHorizontal ? m_YEnumerator : m_XEnumerator;
  SequenceEnumerator& inner = isHorizontal ? m_XEnumerator : m_YEnumerator;
  GeneratorSymbolCounter* symbol = nullptr;
  for (outer.Reset(); outer.MoveNext();) {
    for (inner.Reset(); inner.MoveNext();) {
      const int x = m_XEnumerator.Current();
      const bool changes = symbolChangeChance > 0 && symbolChangeChance > m_Random.Value();
      if (changes || !symbol || !symbol->IsAvailableAt(x)) symbol = &DrawSymbol(x);
      grid->SetSymbol({x, m_YEnumerator.Current()}, symbol->symbolID);
      symbol->Take(x);
    }
  }
  return grid;
}

RandomPrototypeGenerator::GeneratorSymbolCounter& RandomPrototypeGenerator::DrawSymbol(
    int cylinder) {
  m_Candidates.clear();
  for (GeneratorSymbolCounter& counter : m_SymbolAvailabilityCounters) {
    if (counter.IsAvailableAt(cylinder)) m_Candidates.push_back(&counter);
  }
  if (m_Candidates.empty()) {
    throw std::runtime_error(
        fmt::format("the limits of the slot's symbols leave none for cylinder {}", cylinder));
  }
  if (!m_HasSymbolWeights) return *SelectRandom(m_Candidates, &m_Random);

  std::int32_t total = 0;
  for (const auto* counter : m_Candidates) total += counter->weight;
  std::int32_t place = m_Random.Range(0, total + 1);
  for (auto* counter : m_Candidates) {
    if (counter->weight >= place) return *counter;
    place -= counter->weight;
  }
  return *m_Candidates.back();
}

}  // namespace velmora
