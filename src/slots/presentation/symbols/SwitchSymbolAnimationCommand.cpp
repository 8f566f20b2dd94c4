#include "slots/presentation/symbols/SwitchSymbolAnimationCommand.h"

#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/RunningAnimation.h"
#include "slots/reels/CylinderCellsController.h"

namespace velmora {
namespace {

constexpr double kSeconds = 0.3;

}  // namespace

SwitchSymbolAnimationCommand::SwitchSymbolAnimationCommand(
    engine::Ref<CylinderCellsController> reel, SymbolCoordinates cell, std::int32_t symbol,
    const SlotAnimationContext& context, AudioActionSettingsId sound, bool speedUp)
    : m_Reel(std::move(reel)),
      m_Cell(cell),
      m_Symbol(symbol),
      m_Context(context),
      m_Sound(std::move(sound)),
      m_SpeedUp(speedUp) {}

engine::Task<> SwitchSymbolAnimationCommand::PlayInternal() {
  if (!m_Reel) return {};
  const auto widget = m_Reel->ReplaceSymbolWidget(m_Cell.Y, m_Symbol);
  if (!widget) return {};
  const ISpinData* spin = m_Context.slotContext->CurrentSpin();
  m_AnimationTask = widget->GetAnimationTask(
      SymbolSlotAnimationContext(m_Context, m_Cell, spin ? spin->Result() : nullptr));
  m_Sound.PlayOnMainController();
  const int speed = std::max(1, m_Context.speedMultiplier);
  double seconds = kSeconds / speed;
  if (m_SpeedUp) {
    m_AnimationTask->ForceComplete();
    seconds /= speed * 4;
  }
  RunningAnimation::Play(m_AnimationTask);
  m_Delay = engine::Make<DelayAnimationCommand>(seconds);
  return m_Delay->PlayAsync();
}

void SwitchSymbolAnimationCommand::ForceComplete() {
  AnimationCommand::ForceComplete();
  m_SpeedUp = true;
  if (m_AnimationTask) m_AnimationTask->ForceComplete();
  if (m_Delay) m_Delay->ForceComplete();
}

}  // namespace velmora
