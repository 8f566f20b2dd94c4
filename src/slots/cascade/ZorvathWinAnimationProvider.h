#pragma once

#include "framework/animation/AnimationCommand.h"
#include "slots/cascade/ZorvathSlotAnimationProviderSetup.h"
#include "slots/cascade/ZorvathSymbolAnimationContext.h"
#include "slots/presentation/SlotPresentation.h"

namespace velmora {

class CylinderCellsController;
class SlotReelMovementProfileSettings;
class SlotSymbolSoringOrderManager;
struct SymbolDropAnimationContext;

// Tells the win of a cascade grid by grid: the winners step forward and burst, the others fall, and
// new ones drop in. Each grid's part is made when its turn comes, since it is about the symbols
// that lie there then; so a tap shortens only the one that plays.
class ZorvathWinAnimationProvider final : public engine::Object {
 public:
  using Command = std::shared_ptr<AnimationCommand>;

  // Throws std::runtime_error, naming what is missing, when the slot's symbols can't fall.
  ZorvathWinAnimationProvider(std::shared_ptr<const SlotPresentation> presentation,
                              ZorvathSlotAnimationProviderSetup setup,
                              const SlotSymbolSoringOrderManager& order);

  // For the current spin. `onWin` hears after each grid what all so far have won.
  Command CreateWinAnimation(const SlotAnimationContext& context,
                             std::function<void(WinMultiplier)> onWin = nullptr) const;

 private:
  using Result = std::shared_ptr<const SpinResult>;

  AnimationCommands BuildWinAnimationSequence(const SlotAnimationContext& context,
                                              const Result& step,
                                              const std::function<void()>& onWin) const;
  Command CreateHighlightSymbolsAnimationCommand(const SlotAnimationContext& context,
                                                 const Result& step) const;
  AudioActionSettingsId GetWinSound(const SpinResult& step) const;
  // With the symbols' cells empty in the end.
  Command CreatePopCommand(const SlotAnimationContext& context, const Result& step) const;
  Command CreateSymbolsDropCommand(const SlotAnimationContext& context, const Result& step) const;
  Command GetDropCommand(const SymbolDropAnimationContext& context, const Result& step) const;
  // What the symbol in the cell plays for a phase; null when there is none.
  Command GetSymbolCommand(const ZorvathSymbolAnimationContext& context) const;
  CylinderCellsController& GetCells(int reel) const;

  std::shared_ptr<const SlotPresentation> m_Presentation;
  const ZorvathSlotAnimationProviderSetup m_AnimationSetup;
  const SlotReelMovementProfileSettings& m_DropProfile;
  const SlotSymbolSoringOrderManager& m_Order;
};

}  // namespace velmora
