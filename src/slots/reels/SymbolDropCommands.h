#pragma once

#include "engine/motion/Tween.h"
#include "framework/animation/AnimationCommand.h"
#include "slots/outcome/prototypes/ChainedPrototype.h"
#include "slots/reels/AnimationContexts.h"
#include "slots/reels/settings/SlotSpinTimeSetup.h"
#include "slots/reels/settings/SymbolDropSetup.h"

// How a cascade moves the symbols of one reel. They are in their new cells already when they fall
// there from the old ones.
namespace velmora {

class CylinderCellsController;

struct SymbolDropAnimationContext : SlotAnimationContext {
  explicit SymbolDropAnimationContext(const SlotAnimationContext& slot)
      : SlotAnimationContext(slot) {}

  int index = 0;  // of the reel
  const SymbolDropAnimationSetup* dropAnimationSetup = nullptr;
  const SlotSpinTimeSetup* dropSpinTimeSetup = nullptr;
  ZorvathSoundsSetup soundSetup;
};

// Lands also when it is skipped, only sooner.
class DropSymbolAnimationCommand : public AnimationCommand {
 public:
  void ForceComplete() override;

 protected:
  DropSymbolAnimationCommand(const SymbolDropAnimationContext& context,
                             engine::Ref<CylinderCellsController> cells)
      : m_Context(context), m_Cells(std::move(cells)) {}

  engine::Task<> Drop(int fromRow, int toRow);

  const SymbolDropAnimationContext m_Context;

 private:
  engine::Ref<CylinderCellsController> m_Cells;
  engine::Tween m_Fall;
};

// A symbol that stays on the reel.
class DropInnerSymbolAnimationCommand final : public DropSymbolAnimationCommand {
 public:
  DropInnerSymbolAnimationCommand(const SymbolDropAnimationContext& context,
                                  engine::Ref<CylinderCellsController> cells,
                                  const MoveSymbolsTransformation& move)
      : DropSymbolAnimationCommand(context, std::move(cells)), m_Move(move) {}

 private:
  engine::Task<> PlayInternal() override { return Drop(m_Move.startCoord.Y, m_Move.endCoord.Y); }

  MoveSymbolsTransformation m_Move;
};

// A new one, from above the reel.
class DropOuterSymbolAnimationCommand final : public DropSymbolAnimationCommand {
 public:
  DropOuterSymbolAnimationCommand(const SymbolDropAnimationContext& context,
                                  engine::Ref<CylinderCellsController> cells,
                                  const InsertOverwriteSymbolTransformation& insert)
      : DropSymbolAnimationCommand(context, std::move(cells)), m_Insert(insert) {}

 private:
  engine::Task<> PlayInternal() override;

  InsertOverwriteSymbolTransformation m_Insert;
};

// Empties the cell of a symbol that has burst.
class RemoveSymbolCommand final : public AnimationCommand {
 public:
  RemoveSymbolCommand(engine::Ref<CylinderCellsController> cells, int row)
      : m_Cells(std::move(cells)), m_Row(row) {}

 private:
  engine::Task<> PlayInternal() override;

  engine::Ref<CylinderCellsController> m_Cells;
  int m_Row;
};

}  // namespace velmora
