#pragma once

#include "framework/animation/AnimationCommand.h"
#include "slots/presentation/SlotPresentation.h"

namespace velmora {

// Lets the symbols on the reels play what they have for a moment; they decide what that is.
class SimpleSlotSymbolAnimationProvider final : public engine::Object {
 public:
  using Result = std::shared_ptr<const SpinResult>;

  explicit SimpleSlotSymbolAnimationProvider(std::shared_ptr<const SlotPresentation> presentation)
      : m_Presentation(std::move(presentation)) {}

  // All symbols, with the sound of so large a win. The highlighted ones move as winners; null: all
  // that win. SlotSymbolSoringOrderManager lets them step forward.
  std::shared_ptr<AnimationCommand> GetSymbolEvaluationCommand(
      const SlotAnimationContext& context, const Result& result, Sounds sounds = Sounds::On,
      const SymbolCoordinatesSet* highlighted = nullptr) const;
  // Those of one win, together or one after another. `win` is one of the result's.
  std::shared_ptr<AnimationCommand> CreateWinLineSymbolsAnimationTask(
      const SlotAnimationContext& context, const Result& result, const WinDefinition& win,
      bool withSound) const;
  // Each winning symbol once, as part of its longest win, with its largest multiplier.
  std::shared_ptr<AnimationCommand> CreateWinSymbolsWinAnimationTask(
      const SlotAnimationContext& context, const Result& result) const;

 private:
  std::shared_ptr<AnimationCommand> GetSymbolTask(const SymbolSlotAnimationContext& context) const;

  std::shared_ptr<const SlotPresentation> m_Presentation;
};

}  // namespace velmora
