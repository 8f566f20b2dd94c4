#pragma once

#include "slots/presentation/lines/WinLineWidget.h"
#include "slots/presentation/SlotPresentation.h"

namespace velmora {

// Shows lines on the slot's widget for them. Where none is shown, that takes its time all the same:
// the winning symbols are seen meanwhile.
class SimpleSlotWinLineAnimationProvider final : public engine::Object {
 public:
  explicit SimpleSlotWinLineAnimationProvider(std::shared_ptr<const SlotPresentation> presentation);

  // The ways of as many lines as can be told apart.
  std::shared_ptr<AnimationCommand> ShowAllLinesAtOnceCommand(const SpinResult& result) const;
  // For ShowLineCommand, which names a win by its place in the result.
  std::shared_ptr<AnimationCommand> SetLinesCommand(std::shared_ptr<const SpinResult> result) const;
  std::shared_ptr<AnimationCommand> ShowLineCommand(int index) const;
  std::shared_ptr<AnimationCommand> ClearCommand() const;
  void Reset() const;
  void RefreshSize() const;

 private:
  std::shared_ptr<const SlotPresentation> m_Presentation;
  engine::Ref<WinLineWidget> m_Widget;
};

// Those with more symbols go first. Through the same two neighbouring cells lead no more than
// `maxPerTransition` lines, and symbols that win anywhere have none.
std::vector<WinDefinition> FilterWinlinesEvenly(std::vector<WinDefinition> wins,
                                                int maxPerTransition);

}  // namespace velmora
