#pragma once

#include "engine/object/Object.h"
#include "slots/outcome/SlotComponentSettings.h"

namespace velmora {

struct SlotGridRules;
class SlotSymbolSettings;

class ZorvathWinProcessorSettings final : public SlotComponentSettings {
  ENGINE_TYPE(ZorvathWinProcessorSettings)
 public:
  std::shared_ptr<ISlotComponent> CreateComponent(const SlotSettings& slotSettings) const override;
};

// Evaluates cascades. A symbol pays wherever it lies, when the grid shows it exactly as often as
// the pay table says. Scatters pay on the last grid, and the bombs there multiply all of it by
// their sum.
class ZorvathWinProcessor final : public engine::Object, public IWinProcessor {
 public:
  // Throws std::runtime_error when the slot makes no cascades.
  explicit ZorvathWinProcessor(const SlotSettings& slotSettings);

  // A SpinResultSequence with a result for each grid. One that is no cascade pays by itself,
  // without scatters and bombs.
  std::shared_ptr<SpinResult> ProcessWinnings(std::shared_ptr<SymbolGrid> grid) override;

 private:
  std::shared_ptr<SpinResult> ProcessWinningsStep(std::shared_ptr<SymbolGrid> grid) const;
  void ProcessLastWinningsStep(SpinResultSequence& sequence) const;
  // Adds the win of a symbol, if there is one.
  void AddWin(SpinResult& result, const SlotSymbolSettings& symbol) const;

  const SlotGridRules& m_GridRules;
  const SlotSymbolSettings* m_Scatter = nullptr;
  int m_Bomb = -1;
};

}  // namespace velmora
