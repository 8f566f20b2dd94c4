#include "engine/canvas/Label.h"
#include "framework/core/WinMultiplier.h"
#include "slots/reels/SymbolWidget.h"

namespace velmora {
namespace {

// Writes the multiplier that the result gives to a symbol's cell.
class SymbolWinMultiplierDataTextSetter final : public SymbolDataProcessor {
  ENGINE_TYPE(SymbolWinMultiplierDataTextSetter)
 public:
  void TryProcessData(const std::any& data) override {
    if (!data.has_value()) m_Multiplier->SetText("");
    const auto* multiplier = std::any_cast<WinMultiplier>(&data);
    if (!multiplier) return;
    m_Multiplier->SetText(m_TextPrefix + multiplier->ToText(m_Format) + m_TextPostfix);
  }

 private:
  engine::Ref<engine::Label> m_Multiplier;
  std::string m_TextPrefix;
  std::string m_TextPostfix;
  std::string m_Format = "0.#";
};

ENGINE_DESCRIBE(SymbolWinMultiplierDataTextSetter) {
  fields.Add("Multiplier", m_Multiplier);
  fields.Add("TextPrefix", m_TextPrefix);
  fields.Add("TextPostfix", m_TextPostfix);
  fields.Add("Format", m_Format);
}

}  // namespace
}  // namespace velmora
