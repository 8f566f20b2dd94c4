/*
 * Passes each event in a symbol's life on to the parts that sit on its node and below it.
 * Initialize has to run first: the other methods work only on the lists and the canvas that it
 * fills, and a part added afterwards is not reached.
 */
#include "slots/reels/SymbolWidget.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/Node.h"
#include "slots/reels/SymbolHighlight.h"

namespace velmora {

using engine::Canvas;

ENGINE_DESCRIBE(SymbolWidget) {
  fields.Add("SymbolID", SymbolID);
  fields.Add("SymbolVariant", SymbolVariant);
  fields.Add("Picture", Picture);
  fields.Add("OnInitializeEvent", OnInitializeEvent.GetStoredCalls());
  fields.Add("OnResetEvent", OnResetEvent.GetStoredCalls());
}

void SymbolWidget::Initialize() {
  GatherAnimatorComponents();
  SymbolHighlight::Of(GetNode());  // so that it is reset with the others
  for (auto* part : GetNode().FindAllInChildren<IResettable>()) {
    m_ResettableComponents.push_back(part);
  }
  for (auto* part : GetNode().FindAllInChildren<SymbolDataProcessor>()) {
    m_SymbolDataProcessors.push_back(part);
  }
  for (auto* part : GetNode().FindAllInChildren<ISlotModuleSymbolWidget>()) {
    m_ModuleSymbolWidgets.push_back(part);
  }
  m_Canvas = GetNode().Find<Canvas>();
  OnInitializeEvent.Emit();
}

void SymbolWidget::Reset() {
  OnResetEvent.Emit();
  for (const auto& part : m_ResettableComponents) part->ResetComponent();
  // Gives up the order that SetSymbolSoringOrder set, so that a symbol raised for a win doesn't
  // keep it for its next use.
  if (m_Canvas) m_Canvas->InheritOrder();
}

void SymbolWidget::SetSymbolData(const std::any& data) {
  for (const auto& part : m_SymbolDataProcessors) part->TryProcessData(data);
}

std::shared_ptr<AnimationCommand> SymbolWidget::GetModuleAnimationCommand(
    const SlotAnimationContext& context) const {
  for (const auto& part : m_ModuleSymbolWidgets) {
    // The first part that accepts the context decides; those behind it are not asked.
    if (part->IsContext(context)) return part->GetAnimationTask(context);
  }
  return AnimationCommand::Empty();
}

void SymbolWidget::SetSymbolSoringOrder(int order) {
  if (!m_Canvas) return;
  // In the layer of the machine: never above a popup.
  const Canvas* machine = GetNode().GetParent()->FindInParents<Canvas>();
  m_Canvas->SetOrder(order, machine ? machine->GetLayer() : 0);
}

}  // namespace velmora
