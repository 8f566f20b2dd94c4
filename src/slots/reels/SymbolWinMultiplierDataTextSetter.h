#pragma once

#include "engine/canvas/Label.h"
#include "slots/reels/SymbolWidget.h"

namespace velmora {

// Writes the multiplier that the result gives to a symbol's cell.
class SymbolWinMultiplierDataTextSetter final : public SymbolDataProcessor {
  ENGINE_TYPE(SymbolWinMultiplierDataTextSetter)
 public:
  void TryProcessData(const std::any& data) override;
  // For a copy of the text that flies off from here.
  float FontSize() const { return m_Multiplier->GetFontSize(); }

 private:
  engine::Ref<engine::Label> m_Multiplier;
  std::string m_TextPrefix;
  std::string m_TextPostfix;
  std::string m_Format = "0.#";
};

}  // namespace velmora
