#include "slots/reels/SymbolDropCommands.h"

#include "engine/motion/ValueTween.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/reels/CylinderCellsController.h"

namespace velmora {
namespace {

constexpr float kHurry = 3;  // so much faster after a tap

}  // namespace

engine::Task<> DropSymbolAnimationCommand::Drop(int fromRow, int toRow) {
  if (!m_Cells) return {};
  const float cells = float(fromRow - toRow);
  m_Cells->SetCellOffset(toRow, cells);
  m_Fall = engine::TweenValue(
      *m_Cells, cells, 0,
      {m_Context.dropSpinTimeSetup->Duration * cells, m_Context.dropAnimationSetup->DropEase},
      [&reel = *m_Cells, toRow](float offset) { reel.SetCellOffset(toRow, offset); });
  if (m_Cancellation) m_Fall.SetTimeScale(kHurry);
  return m_Fall.Ended();
}

void DropSymbolAnimationCommand::ForceComplete() {
  AnimationCommand::ForceComplete();
  m_Fall.SetTimeScale(kHurry);
}

engine::Task<> DropOuterSymbolAnimationCommand::PlayInternal() {
  co_await Drop(m_Insert.startCoord.Y, m_Insert.endCoord.Y);
  if (!m_Context.slotContext) co_return;  // the player has left meanwhile
  const SlotSettings& slot = m_Context.slotContext->GetSlotSettings();
  if (slot.GetSymbolId(m_Insert.symbolIndex) == m_Context.soundSetup.SpecialDropSymbol) {
    m_Context.soundSetup.SpecialDropAudioAction.PlayOnMainController();
  }
}

engine::Task<> RemoveSymbolCommand::PlayInternal() {
  if (m_Cells) m_Cells->Clear(m_Row);
  return {};
}

}  // namespace velmora
