#include "tutorials/overlay/LiftedTarget.h"

#include "engine/scene/Node.h"

namespace velmora {

using engine::Canvas;

LiftedTarget::LiftedTarget(engine::Node& target, int order, int layer) : m_Target(target) {
  const auto* const above = target.GetParent()->FindInParents<Canvas>();
  if (above && above->GetOrder() == order && above->GetLayer() == layer) return;
  m_Canvas = target.Find<Canvas>();
  if (m_Canvas) {
    m_Before = State{m_Canvas->HasOwnOrder(), m_Canvas->GetOrder(), m_Canvas->GetLayer(),
                     m_Canvas->TakesTaps()};
  } else {
    m_Canvas = target.AddComponent<Canvas>();
  }
  m_Canvas->SetOrder(order, layer);
  m_Canvas->SetTakesTaps(false);
}

LiftedTarget::~LiftedTarget() {
  if (!m_Canvas) return;
  if (!m_Before) {
    m_Canvas->Destroy();
    return;
  }
  m_Canvas->SetOrder(m_Before->order, m_Before->layer);
  if (!m_Before->hasOrder) m_Canvas->InheritOrder();
  m_Canvas->SetTakesTaps(m_Before->takesTaps);
}

}  // namespace velmora
