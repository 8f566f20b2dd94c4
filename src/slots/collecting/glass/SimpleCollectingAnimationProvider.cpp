#include "slots/collecting/glass/SimpleCollectingAnimationProvider.h"

#include "engine/log/Log.h"
#include "engine/log/LogFailure.h"
#include "engine/motion/Sequence.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "slots/collecting/glass/SlotCollectingModuleSymbolWidget.h"

namespace velmora {

using Command = std::shared_ptr<AnimationCommand>;

ENGINE_DESCRIBE(SimpleCollectingAnimationProvider) {
  fields.Add("CollectorWidget", m_CollectorWidget);
  fields.Add("IntroAnimation", m_IntroAnimation);
  fields.Add("OutroAnimation", m_OutroAnimation);
  fields.Add("EmptyDelay", m_EmptyDelay);
}

void SimpleCollectingAnimationProvider::InitComponent(ISlotCollectingModule& module) {
  m_SlotModule = module;
  module.RegisterBusyAnimator(*this);
  CollectingContextBase& context = module.ModuleContext();
  context.OnCollectedSymbols.Connect(*this,
                                     &SimpleCollectingAnimationProvider::PrepareAnimatedSymbols);
  context.OnCollectedCountSet.Connect(*this,
                                      &SimpleCollectingAnimationProvider::OnCollectedCountSet);
  Refresh();
}

void SimpleCollectingAnimationProvider::PrepareAnimatedSymbols(
    const std::vector<SymbolValue>& values) {
  m_CurrentSpinSymbolsToCollect.clear();  // counted below, whatever became of their reels
  std::ranges::copy_if(
      values, std::back_inserter(m_CurrentSpinSymbolsToCollect),
      [](const auto& value) { return value.SymbolCoordinates != SymbolCoordinates::None; });
  Refresh();
}

void SimpleCollectingAnimationProvider::OnCollectedCountSet(int) {
  m_CurrentSpinSymbolsToCollect.clear();
  m_Flying.clear();
  engine::Sequence(*this).Wait(m_EmptyDelay).Chain([this] { Refresh(); });
}

Command SimpleCollectingAnimationProvider::OnCylinderSpinEnd(
    const CylinderSlotAnimationContext& context, const Symbols& symbols) {
  AnimationCommands commands;
  std::erase_if(m_CurrentSpinSymbolsToCollect, [&](const SymbolValue& value) {
    const auto symbol = symbols.find(value.SymbolCoordinates);
    if (value.SymbolCoordinates.X != context.index || symbol == symbols.end()) return false;
    Command leave = symbol->second->GetModuleAnimationCommand(
        SlotCollectingSymbolContext(context, value.SymbolCoordinates,
                                    [this](engine::Vec3 from) { engine::Forget(Fly(from)); }));
    if (leave == AnimationCommand::Empty()) return false;  // no coin
    commands.push_back(std::move(leave));
    m_Flying.push_back(value.CurrencyValue);
    return true;
  });
  return Together(std::move(commands));
}

// Coins that didn't fly are counted at once: the game would wait for them for ever.
Command SimpleCollectingAnimationProvider::OnSlotSpinEnd(const SlotAnimationContext&,
                                                         const Symbols&) {
  if (!m_CurrentSpinSymbolsToCollect.empty()) {
    m_CurrentSpinSymbolsToCollect.clear();
    Refresh();
  }
  return AnimationCommand::Empty();
}

engine::Task<> SimpleCollectingAnimationProvider::Fly(engine::Vec3 from) {
  co_await engine::LogFailure(m_CollectorWidget->Collect(from), "A coin doesn't fly");
  if (IsDestroyed() || m_Flying.empty()) co_return;
  m_Flying.erase(m_Flying.begin());
  Refresh();
}

void SimpleCollectingAnimationProvider::Refresh() {
  const CollectingContextBase& context = m_SlotModule->ModuleContext();
  SlotCollectorWidget::Content content{context.CollectedCount(),
                                       m_SlotModule->CollectingSettings().TotalCollectingCount,
                                       context.TotalValue(), context.MaxWinMultiplier()};
  const auto leaveOut = [&content](const CurrencyValue& value) {
    --content.count;
    content.value.Value -= value.Value;
  };
  for (const SymbolValue& each : m_CurrentSpinSymbolsToCollect) leaveOut(each.CurrencyValue);
  for (const CurrencyValue& each : m_Flying) leaveOut(each);
  m_CollectorWidget->RefreshElements(content);
}

}  // namespace velmora
