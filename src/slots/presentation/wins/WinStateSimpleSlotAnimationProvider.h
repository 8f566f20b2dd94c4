#pragma once

#include "slots/presentation/lines/SimpleSlotWinLineAnimationProvider.h"
#include "slots/presentation/symbols/SimpleSlotSymbolAnimationProvider.h"
#include "slots/presentation/symbols/SlotSymbolSoringOrderManager.h"

namespace velmora {

// What a slot plays right after the spin of a win: the winning symbols step forward, all lines
// light up, and the win goes to the counter below.
class WinStateSimpleSlotAnimationProvider final : public engine::Object {
 public:
  using Command = std::shared_ptr<AnimationCommand>;

  // What others add. Any may be missing.
  struct OptionalCommands {
    Command PreWinAnimationCommand;
    Command OptionalWinAnimationCommand;  // together with the symbols
    Command PostWinAnimationCommand;
  };

  WinStateSimpleSlotAnimationProvider(std::shared_ptr<const SlotPresentation> presentation,
                                      const SimpleSlotSymbolAnimationProvider& symbols,
                                      const SlotSymbolSoringOrderManager& order,
                                      const SimpleSlotWinLineAnimationProvider& lines)
      : m_Presentation(std::move(presentation)),
        m_Symbols(symbols),
        m_Order(order),
        m_Lines(lines) {}

  // For the spin's result, or that of a feature game.
  Command ConstructWinCommand(const SlotAnimationContext& context, OptionalCommands optional,
                              std::shared_ptr<const SpinResult> result = nullptr) const;

 private:
  Command GetWinMainAnimationCommand(const SlotAnimationContext& context,
                                     const std::shared_ptr<const SpinResult>& result) const;
  bool ShowsAllLines(const SlotAnimationContext& context) const;

  std::shared_ptr<const SlotPresentation> m_Presentation;
  const SimpleSlotSymbolAnimationProvider& m_Symbols;
  const SlotSymbolSoringOrderManager& m_Order;
  const SimpleSlotWinLineAnimationProvider& m_Lines;
};

}  // namespace velmora
