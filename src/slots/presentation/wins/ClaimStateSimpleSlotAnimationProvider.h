#pragma once

#include "slots/presentation/lines/SimpleSlotWinLineAnimationProvider.h"
#include "slots/presentation/symbols/SimpleSlotSymbolAnimationProvider.h"
#include "slots/presentation/symbols/SlotSymbolSoringOrderManager.h"
#include "slots/runtime/SlotAnimationPhase.h"

namespace velmora {

// What a slot plays while a win is claimed: one win after another, with its symbols and what it
// pays, again and again until the player goes on. With auto spin all lines show once together, and
// so do more than a few where a game goes on by itself.
class ClaimStateSimpleSlotAnimationProvider final : public engine::Object {
 public:
  using Command = std::shared_ptr<AnimationCommand>;
  using Result = std::shared_ptr<const SpinResult>;

  ClaimStateSimpleSlotAnimationProvider(std::shared_ptr<const SlotPresentation> presentation,
                                        const SimpleSlotSymbolAnimationProvider& symbols,
                                        const SlotSymbolSoringOrderManager& order,
                                        const SimpleSlotWinLineAnimationProvider& lines)
      : m_Presentation(std::move(presentation)),
        m_Symbols(symbols),
        m_Order(order),
        m_Lines(lines) {}

  // `extension` is what others play beside it; it may be empty.
  Command ConstructClaimCommand(const SlotAnimationContext& context, Command extension,
                                WinLinesAnimationType type) const;
  // The lines once, then the scatters that start a feature game: one after another, and together.
  Command ConstructFeatureStartWinLinesCommand(const SlotAnimationContext& context,
                                               Command extension) const;

  Command ConstructWinLinesWithAnimation(const SlotAnimationContext& context, const Result& result,
                                         WinLinesAnimationType type,
                                         Sounds sounds = Sounds::On) const;

 private:
  Result GetWins() const;  // of the spin, as they are told
  Command CallScattersCommand(const Result& scatters) const;
  void CallScatter(SymbolCoordinates cell, std::size_t index) const;
  Command GetAutoSpinClaimSymbolsCommand(const SlotAnimationContext& context, const Result& result,
                                         Sounds sounds) const;
  // All wins once.
  Command ShowWinLineSequenceCommand(const SlotAnimationContext& context, const Result& result,
                                     Sounds sounds) const;
  Command ShowWinLineCommand(const SlotAnimationContext& context, const Result& result, int index,
                             Sounds sounds) const;
  // Or only those of the win that is shown.
  bool AnimatesAllSymbols() const;
  Command GetLineSoundCommand(const SlotAnimationContext& context, const SpinResult& result,
                              const WinDefinition& win) const;
  Command GetWinSoundCommand(const SpinResult& result, Sounds sounds) const;
  Command GetClaimSoundCommand(Sounds sounds) const;

  std::shared_ptr<const SlotPresentation> m_Presentation;
  const SimpleSlotSymbolAnimationProvider& m_Symbols;
  const SlotSymbolSoringOrderManager& m_Order;
  const SimpleSlotWinLineAnimationProvider& m_Lines;
};

}  // namespace velmora
