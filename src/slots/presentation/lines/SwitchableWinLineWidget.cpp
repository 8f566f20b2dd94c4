#include "engine/data/Preferences.h"
#include "slots/presentation/lines/WinLineWidget.h"

namespace velmora {
namespace {

// Draws its lines as one of several other widgets would: that whose key is the preference
// DEBUG_WIN_LINE, else the first. So that a developer can compare them in the game.
class SwitchableWinLineWidget final : public WinLineWidget {
  ENGINE_TYPE(SwitchableWinLineWidget)

  std::vector<Stroke> GetStrokes(std::span<const Cell> cells) const override {
    return Selected().GetStrokes(cells);
  }
  Stroke GetFrame(const Cell& cell) const override { return Selected().GetFrame(cell); }

  const WinLineWidget& Selected() const {
    if (m_Widgets.empty()) throw std::runtime_error("Widgets: names none");
    const std::string key = engine::PlayerPreferences().GetText("DEBUG_WIN_LINE");
    const auto chosen = m_Widgets.find(key);
    return *(chosen == m_Widgets.end() ? m_Widgets.begin() : chosen)->second;
  }

  std::map<std::string, engine::Ref<WinLineWidget>> m_Widgets;
};
ENGINE_DESCRIBE(SwitchableWinLineWidget) {
  WinLineWidget::DescribeTo(fields);
  fields.Add("Widgets", m_Widgets);
}

}  // namespace
}  // namespace velmora
