/*
 * Writes a cell's multiplier into a label, between a prefix and a postfix. Empty data clears the
 * text, and data of another type leaves it as it is.
 */
#include "slots/reels/SymbolWinMultiplierDataTextSetter.h"

#include "framework/core/WinMultiplier.h"

namespace velmora {

ENGINE_DESCRIBE(SymbolWinMultiplierDataTextSetter) {
  fields.Add("Multiplier", m_Multiplier);
  fields.Add("TextPrefix", m_TextPrefix);
  fields.Add("TextPostfix", m_TextPostfix);
  fields.Add("Format", m_Format);
}

void SymbolWinMultiplierDataTextSetter::TryProcessData(const std::any& data) {
  if (!data.has_value()) m_Multiplier->SetText("");
  // Given a pointer, any_cast returns null on a mismatch instead of throwing.
  const auto* multiplier = std::any_cast<WinMultiplier>(&data);
  if (!multiplier) return;
  m_Multiplier->SetText(m_TextPrefix + multiplier->ToText(m_Format) + m_TextPostfix);
}

}  // namespace velmora
