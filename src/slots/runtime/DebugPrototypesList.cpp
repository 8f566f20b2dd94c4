/*
 * Offers a debug key for each listed prototype, which turns its rows of symbol names into a grid
 * and hands that to the slot. Initialize has to come first, as the slot it fetches is needed for
 * the rules and for the keys.
 */
#include "slots/runtime/DebugPrototypesList.h"

#include <sstream>

#include "framework/services/Locator.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "DEBUG\nPROTOTYPES";

}  // namespace

ENGINE_DESCRIBE(DebugPrototypesList) { fields.Add("m_DebugPrototypes", m_DebugPrototypes); }

void DebugPrototypesList::Initialize(engine::Ref<IContext> context) {
  m_SimpleSlot = context->Services().Get<SimpleSlot>();
}

SymbolGrid DebugPrototypesList::MakeGrid(const Grid& rows) const {
  const SlotGridRules& rules = m_SimpleSlot->Data().GetSlotSettings().GridRules();
  SymbolGrid grid(rules.width, rules.height);
  // Starts one above the highest row, since the loop steps down before it writes: at height 3 the
  // rows of text go to Y 2, 1 and 0.
  SymbolCoordinates cell{0, rules.height};
  for (const std::string& row : rows) {
    cell = {0, cell.Y - 1};
    std::istringstream names(row);
    for (std::string name; names >> name; ++cell.X) {
      const auto symbol = std::ranges::find(rules.symbols, name, &SlotSymbolSettings::Name);
      if (symbol == rules.symbols.end()) throw std::invalid_argument(name + " is no symbol here");
      grid.SetSymbol(cell, (*symbol)->SymbolIndex);
    }
  }
  return grid;
}

void DebugPrototypesList::RegisterDebugCommands(IDebugService& debugService) {
  if (!m_SimpleSlot) return;
  for (std::size_t i = 0; i < m_DebugPrototypes.size(); ++i) {
    // The grid is built when the key is used, so an unknown name throws then, not here. The
    // callback holds this, so the list must outlive its keys.
    debugService.RegisterGenericKey(kDebugGroup, fmt::format("Proto\n{}", i), [this, i] {
      m_SimpleSlot->DebugSymbolGrid(MakeGrid(m_DebugPrototypes[i]));
    });
  }
}

void DebugPrototypesList::UnregisterDebugCommands(IDebugService& debugService) {
  if (m_SimpleSlot) debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
