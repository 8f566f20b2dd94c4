#pragma once

#include "engine/data/Preferences.h"
#include "slots/presentation/lines/WinLineWidget.h"

namespace velmora {

// Draws its lines as one of several other widgets would: the one that was switched to, else the
// first. So that a developer can compare them in the game.
class SwitchableWinLineWidget final : public WinLineWidget {
  ENGINE_TYPE(SwitchableWinLineWidget)
 public:
  // By its key, in all slots and until another is chosen.
  static void SwitchTo(const std::string& name) {
    engine::PlayerPreferences().SetText(kPreference, name);
  }
  static std::string GetSelectedWinLine() {
    return engine::PlayerPreferences().GetText(kPreference);
  }

  std::vector<Stroke> GetStrokes(std::span<const Cell> cells) const override {
    return Selected().GetStrokes(cells);
  }
  Stroke GetFrame(const Cell& cell) const override { return Selected().GetFrame(cell); }

 private:
  static constexpr const char* kPreference = "DEBUG_WIN_LINE";

  struct Choice {
    std::string Key;
    engine::Ref<WinLineWidget> Value;
    void DescribeTo(engine::Fields& fields);
  };
  const WinLineWidget& Selected() const;

  std::vector<Choice> m_Widgets;
};

}  // namespace velmora
