/*
 * Fits the topmost canvas to the display and keeps enabled canvases in the shared view's list.
 * Waking connects the fit to the display's resize signal; enabling and a new reference size fit at
 * once.
 */
#include "engine/canvas/Canvas.h"

#include <algorithm>

#include "engine/canvas/CanvasView.h"
#include "engine/canvas/Display.h"

namespace engine {

ENGINE_DESCRIBE(Canvas) {
  fields.Add("ReferenceSize", m_ReferenceSize);
  fields.Add("HasOwnOrder", m_HasOwnOrder);
  fields.Add("Layer", m_Layer);
  fields.Add("Order", m_Order);
  fields.Add("TakesTaps", m_TakesTaps);
}

void Canvas::SetReferenceSize(Vec2 size) {
  m_ReferenceSize = size;
  FitDisplay();
}

float Canvas::GetScaleFactor() const {
  // On 2400 by 1080 pixels with a reference of 1920 by 1080 the ratios are 1.25 and 1. The smaller
  // wins, so the layout becomes 2400 by 1080 units.
  const Vec2 ratio = MainDisplay().Size() / m_ReferenceSize;
  return std::min(ratio.x, ratio.y);
}

void Canvas::SetOrder(int order, int layer) {
  m_HasOwnOrder = true;
  m_Order = order;
  m_Layer = layer;
}

bool Canvas::IsTopmost() const {
  const Node* parent = GetNode().GetParent();
  return !parent || !parent->FindInParents<Canvas>();
}

void Canvas::Apply(CanvasState& state) const {
  if (!m_TakesTaps) state.takesTaps = false;
}

void Canvas::OnAwake() { MainDisplay().resized.Connect(*this, &Canvas::FitDisplay); }

void Canvas::OnEnabled() {
  Canvases().Add(*this);
  FitDisplay();
}

void Canvas::OnDisabled() { Canvases().Remove(*this); }

void Canvas::FitDisplay() {
  if (!IsTopmost()) return;
  const Vec2 size = MainDisplay().Size();
  const float scale = GetScaleFactor();
  Node& node = GetNode();
  node.SetPivot({0.5f, 0.5f});
  node.SetScale(scale);
  node.SetSize(size / scale);
  // With the pivot in the middle, this puts the lower left corner at pixel (0, 0).
  node.SetWorldPosition(size / 2);
}

}  // namespace engine
