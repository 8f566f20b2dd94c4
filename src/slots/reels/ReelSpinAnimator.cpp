#include "slots/reels/ReelSpinAnimator.h"

#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"

namespace velmora {

using engine::Task;

void ReelSpinAnimator::DescribeTo(engine::Fields& fields) {
  fields.Add("FinalBounceAudioAction", FinalBounceAudioAction);
  fields.Add("PersistentCells", m_PersistentCells);
}

void ReelSpinAnimator::Initialize(int index, int rows, std::vector<std::int32_t> passing,
                                  SymbolWidgetsPool& pool) {
  m_Index = index;
  m_Cells = GetNode().Find<CylinderCellsController>();
  m_Cylinder.emplace(rows, std::move(passing));
  m_Cells->Initialize(pool, &*m_Cylinder, rows);
  if (m_PersistentCells) m_PersistentCells->Initialize(pool, nullptr, rows);
  for (auto* component : GetNode().FindAllInChildren<ISlotAnimatorComponent>()) {
    m_AnimatorComponents.push_back({component});
  }
}

void ReelSpinAnimator::SetSymbols(const SymbolGrid& grid) {
  std::vector<ReelSymbol> column;
  for (int row = 0; row < grid.Height(); ++row) {
    column.push_back({grid.GetSymbol({m_Index, row}), grid.GetSymbolData({m_Index, row})});
  }
  m_Cylinder->SetSymbols(column);
}

void ReelSpinAnimator::ApplyWidgetsToInnerCells() {
  m_Cells->ResetOffsets();
  for (int row = 0; const ReelSymbol& symbol : m_Cylinder->GetSymbols()) {
    m_Cells->ReplaceSymbolWidget(row++, symbol.index, symbol.data);
  }
}

Task<> ReelSpinAnimator::SpinAsync(Spin spin) {
  m_IsStopping = m_Hurries = m_StartsNow = m_IsHeld = false;
  m_LeftOver = 0;
  EnterPhase(SpinPhase::Start);
  if (spin.startDelay > 0) {
    constexpr float kRoundingError = 1e-4f;  // must not cost a frame
    co_await EachFrame([this, left = spin.startDelay](float seconds) mutable {
      left -= seconds;
      return left <= kRoundingError || m_StartsNow;
    });
  }
  m_Cylinder->StartSpin(m_Cells->GetSymbols());
  co_await Move(spin);
  ApplyWidgetsToInnerCells();
  EnterPhase(SpinPhase::End);
}

Task<> ReelSpinAnimator::EachFrame(std::function<bool(float seconds)> step) {
  return engine::Until(
      [this, step = std::move(step), isFirst = true]() mutable {
        const float leftOver = std::exchange(m_LeftOver, 0.0f);
        return step(std::exchange(isFirst, false) ? leftOver : engine::GameClock().DeltaTime());
      },
      Life());
}

void ReelSpinAnimator::EnterPhase(SpinPhase phase) {
  m_Phase = phase;
  PhaseChanged.Emit(m_Index, phase);
}

void ReelSpinAnimator::PlayAnimations(const SlotAnimationContext& slot) {
  PlayAnimations(slot, false);
}
void ReelSpinAnimator::PlayNewAnimations(const SlotAnimationContext& slot) {
  PlayAnimations(slot, true);
}

void ReelSpinAnimator::PlayAnimations(const SlotAnimationContext& slot, bool onlyNew) {
  const CylinderSlotAnimationContext context(slot, m_Index, m_Phase);
  for (AnimatorComponent& animator : m_AnimatorComponents) {
    const bool wantsToPlay = animator.component && animator.component->ShouldPlay(context);
    const bool wantedToPlay = std::exchange(animator.wantedToPlay, wantsToPlay);
    if (wantsToPlay && !(onlyNew && wantedToPlay)) {
      Forget(animator.component->GetAnimationTask(context)->PlayAsync());
    }
  }
}

}  // namespace velmora
