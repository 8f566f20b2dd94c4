#include "slots/presentation/symbols/SlotSymbolSoringOrderManager.h"

#include "framework/animation/CallbackCommand.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/reels/SimpleSlotWidget.h"
#include "slots/reels/SymbolHighlight.h"

namespace velmora {

using Command = std::shared_ptr<AnimationCommand>;
using Look = SymbolHighlight::Look;

Command SlotSymbolSoringOrderManager::GetSymbolsSortingOrderCommand(
    SymbolCoordinatesSet highlighted) const {
  return StepForward(std::move(highlighted), Order::ByRank);
}

Command SlotSymbolSoringOrderManager::GetWinLineSymbolsOrderCommand(
    const WinDefinition& win) const {
  return StepForward(win.winningSymbols, Order::Equal);
}

Command SlotSymbolSoringOrderManager::StepForward(SymbolCoordinatesSet winners, Order order) const {
  return engine::Make<CallbackCommand>(
      *m_Presentation->setup.SlotWidget, [this, winners = std::move(winners), order] {
        const SimpleSlotWidget& slot = *m_Presentation->setup.SlotWidget;
        for (const auto& [cell, symbol] : slot.GetCoordSymbolsWidgets(winners)) {
          symbol->SetSymbolSoringOrder(
              order == Order::ByRank ? GetOrder(cell, symbol->GetSymbolID()) : WIN_SORTING_ORDER);
          SymbolHighlight::Of(symbol->GetNode()).Show(Look::Winner);
        }
        for (const auto& symbol : slot.GetSymbolsWidgets(slot.GetSupplementCoordinates(winners))) {
          symbol->SetSymbolSoringOrder(DEFAULT_SORTING_ORDER);
          SymbolHighlight::Of(symbol->GetNode()).Show(Look::Dimmed);
        }
      });
}

int SlotSymbolSoringOrderManager::GetOrder(SymbolCoordinates cell,
                                           const SlotSymbolSettingId& symbol) const {
  const auto& symbols = m_Presentation->setup.SymbolsSortingOrder;
  const auto place = std::ranges::find(symbols, symbol);
  const int rank = place == symbols.end() ? -1 : static_cast<int>(place - symbols.begin());
  return rank - cell.Y + WIN_SORTING_ORDER;
}

void SlotSymbolSoringOrderManager::ShowWaitingScatters(
    const CylinderSlotAnimationContext& stopped) const {
  const SimpleSlotWidget& slot = *m_Presentation->setup.SlotWidget;
  const SlotSettings& settings = m_Presentation->slotContext->GetSlotSettings();
  std::map<SymbolCoordinates, SymbolHighlight*> scatters, others;
  for (const auto& [cell, symbol] :
       slot.GetCoordSymbolsWidgets(slot.GetSupplementCoordinates({}))) {
    const int index = settings.GetSymbolIndex(symbol->GetSymbolID());
    const bool isScatter = Is((*settings.Symbols)[index].SymbolType, SymbolType::Scatter);
    (isScatter ? scatters : others)[cell] = &SymbolHighlight::Of(symbol->GetNode());
  }
  const auto& reels = stopped.reelsSpinPhaseTrackers;
  const bool isWaiting = !scatters.empty() && std::ranges::any_of(reels, [](const auto& reel) {
    return reel.hasModifiedStopTime && !reel.HasEntered(SpinPhase::End);
  });
  const bool hasCome = reels[stopped.index].hasModifiedStopTime &&
                       std::ranges::any_of(scatters, [&](const auto& scatter) {
                         return scatter.first.X == stopped.index;
                       });
  const Look look = hasCome ? Look::Winner : isWaiting ? Look::Waiting : Look::Plain;
  for (const auto& [cell, symbol] : scatters) symbol->Show(look);
  for (const auto& [cell, symbol] : others) symbol->Show(isWaiting ? Look::Dimmed : Look::Plain);
}

void SlotSymbolSoringOrderManager::FadeBack() const {
  const SimpleSlotWidget& slot = *m_Presentation->setup.SlotWidget;
  for (const auto& symbol : slot.GetSymbolsWidgets(slot.GetSupplementCoordinates({}))) {
    SymbolHighlight::Of(symbol->GetNode()).Show(Look::Plain);
  }
}

void SlotSymbolSoringOrderManager::Reset() const {
  const SimpleSlotWidget& slot = *m_Presentation->setup.SlotWidget;
  for (const auto& symbol : slot.GetSymbolsWidgets(slot.GetSupplementCoordinates({}))) {
    SymbolHighlight::Of(symbol->GetNode()).ResetComponent();
  }
}

}  // namespace velmora
