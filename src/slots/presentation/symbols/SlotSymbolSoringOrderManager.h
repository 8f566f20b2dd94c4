#pragma once

#include "framework/animation/AnimationCommand.h"
#include "slots/presentation/SlotPresentation.h"

namespace velmora {

// Decides which symbols step forward while wins are shown, or while the reels wait: they are
// brighter and lie above the others. Its commands take no time.
class SlotSymbolSoringOrderManager final : public engine::Object {
 public:
  static constexpr int DEFAULT_SORTING_ORDER = 1;
  static constexpr int WIN_SORTING_ORDER = 10;

  explicit SlotSymbolSoringOrderManager(std::shared_ptr<const SlotPresentation> presentation)
      : m_Presentation(std::move(presentation)) {}

  // Winners by the rank of their symbol; of equal ones the lower rows lie above the higher ones.
  std::shared_ptr<AnimationCommand> GetSymbolsSortingOrderCommand(const SpinResult& result) const {
    return GetSymbolsSortingOrderCommand(result.GetWinSymbolsCoordinates());
  }
  std::shared_ptr<AnimationCommand> GetSymbolsSortingOrderCommand(
      SymbolCoordinatesSet highlighted) const;
  std::shared_ptr<AnimationCommand> GetWinLineSymbolsOrderCommand(const WinDefinition& win) const;
  // A reel has stopped. While others take longer for another scatter, those that lie there already
  // pulse, and the other symbols step back. When it comes, they jump.
  void ShowWaitingScatters(const CylinderSlotAnimationContext& stopped) const;
  // All symbols fade to what they were.
  void FadeBack() const;
  // The same at once.
  void Reset() const;

 private:
  enum class Order { ByRank, Equal };
  std::shared_ptr<AnimationCommand> StepForward(SymbolCoordinatesSet winners, Order order) const;
  int GetOrder(SymbolCoordinates cell, const SlotSymbolSettingId& symbol) const;

  std::shared_ptr<const SlotPresentation> m_Presentation;
};

}  // namespace velmora
