/*
 * Walks the node trees below the canvases, to draw them from the lowest to the highest and to
 * search them for a pointer's target in the opposite direction. Both walks collect each node's
 * parts on one shared stack and pass a state down by value. A canvas with its own order is skipped
 * inside the tree and starts a walk of its own.
 */
#include "engine/canvas/CanvasView.h"

#include <algorithm>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/DrawTurn.h"
#include "engine/scene/Scene.h"

namespace engine {
namespace {

// A canvas that waits for its own turn.
bool IsLifted(const Node& node) {
  // A disabled canvas lifts nothing: its node is then drawn as part of the canvas around it.
  const Canvas* canvas = node.Find<Canvas>();
  return canvas && canvas->IsActiveAndEnabled() && canvas->HasOwnOrder();
}

// The recursion reaches the root first, so outer parts apply before inner ones. The node's own
// parts are left to Enter, or they would apply twice.
CanvasState StateAbove(const Node& node) {
  const Node* parent = node.GetParent();
  if (!parent) return {};
  CanvasState state = StateAbove(*parent);
  for (const auto& component : parent->GetComponents()) {
    const auto* part = dynamic_cast<CanvasPart*>(component.get());
    if (part && part->IsActiveAndEnabled()) part->Apply(state);
  }
  return state;
}

// The order in which the tree alone would have them drawn.
bool ComesBefore(const Node* a, const Node* b) {
  const int depthA = a->GetDepth(), depthB = b->GetDepth();
  for (int i = depthB; i < depthA; ++i) a = a->GetParent();
  for (int i = depthA; i < depthB; ++i) b = b->GetParent();
  // Once at equal depth, the same node means that one was above the other; the upper one is drawn
  // first.
  if (a == b) return depthA < depthB;
  // Climbs until both are siblings or both are roots, whose parents are equally null.
  while (a->GetParent() != b->GetParent()) {
    a = a->GetParent();
    b = b->GetParent();
  }
  return a->GetParent() ? a->GetIndex() < b->GetIndex()
                        : a->GetScene()->GetNumber() < b->GetScene()->GetNumber();
}

bool IsLower(const Canvas* a, const Canvas* b) {
  if (a->GetLayer() != b->GetLayer()) return a->GetLayer() < b->GetLayer();
  if (a->GetOrder() != b->GetOrder()) return a->GetOrder() < b->GetOrder();
  return ComesBefore(&a->GetNode(), &b->GetNode());
}

}  // namespace

CanvasView& Canvases() {
  static CanvasView view;
  return view;
}

void CanvasView::Add(Canvas& canvas) { m_Canvases.push_back(&canvas); }

void CanvasView::Remove(Canvas& canvas) { std::erase(m_Canvases, &canvas); }

const std::vector<Canvas*>& CanvasView::Sorted() {
  // SetOrder doesn't tell the view about a change, so the order is checked on each call and sorted
  // only when it is off.
  if (!std::is_sorted(m_Canvases.begin(), m_Canvases.end(), IsLower)) {
    std::sort(m_Canvases.begin(), m_Canvases.end(), IsLower);
  }
  return m_Canvases;
}

void CanvasView::Draw(DrawList& list) {
  for (const Canvas* canvas : Sorted()) {
    if (canvas->HasOwnOrder()) Draw(canvas->GetNode(), list);
  }
}

void CanvasView::Draw(const Node& node, DrawList& list) { DrawNode(node, StateAbove(node), list); }

// Leaves the node's parts on the shared stack; the caller must cut it back to the returned index
// when done.
size_t CanvasView::Enter(const Node& node, CanvasState& state) {
  const size_t first = m_Parts.size();
  for (const auto& component : node.GetComponents()) {
    if (!component->IsActiveAndEnabled()) continue;
    if (auto* part = dynamic_cast<CanvasPart*>(component.get())) {
      m_Parts.push_back(part);
      part->Apply(state);
    }
  }
  return first;
}

void CanvasView::DrawNode(const Node& node, CanvasState state, DrawList& list) {
  const size_t first = Enter(node, state);
  // Indices stay valid when the children's parts make the vector grow and move; iterators would
  // not.
  const size_t end = m_Parts.size();
  const int turnAbove = m_Turn;
  const DrawTurn* const turn = m_TakesTurns ? node.Find<DrawTurn>() : nullptr;
  if (turn) m_Turn = turn->Get();
  for (size_t i = first; i < end; ++i) {
    // Asked anew for each part, since a DrawGroup's Draw switches it on: parts after it on the
    // same node already wait.
    if (m_TakesTurns) {
      m_Turns[m_Turn].emplace_back(m_Parts[i], state);
    } else {
      m_Parts[i]->Draw(list, state);
    }
  }
  for (const auto& child : node.GetChildren()) {
    if (child->IsActiveInTree() && !IsLifted(*child)) DrawNode(*child, state, list);
  }
  m_Turn = turnAbove;
  for (size_t i = end; i-- > first;) m_Parts[i]->EndDraw(list);
  m_Parts.resize(first);
}

void CanvasView::EndTurns(DrawList& list) {
  // The map runs through the turns in ascending order: two thumbnails with labels of turn 1 give
  // image, image, label, label.
  for (auto& [turn, parts] : m_Turns) {
    for (const auto& [part, state] : parts) part->Draw(list, state);
    parts.clear();
  }
  m_TakesTurns = false;
}

Node* CanvasView::FindTarget(Vec2 position) {
  const auto& canvases = Sorted();
  for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
    if (!(*canvas)->HasOwnOrder()) continue;
    Node& node = (*canvas)->GetNode();
    if (Node* hit = FindIn(node, StateAbove(node), position)) return hit;
  }
  return nullptr;
}

Node* CanvasView::FindIn(Node& node, CanvasState state, Vec2 position) {
  const size_t first = Enter(node, state);
  // Found while the node's parts are still on the stack, but it counts only if no child is hit.
  const bool isHit = state.takesTaps && state.clip.rect.Contains(position) &&
                     std::any_of(m_Parts.begin() + long(first), m_Parts.end(),
                                 [&](const CanvasPart* part) { return part->IsHit(position); });
  m_Parts.resize(first);
  // The last drawn is the topmost.
  const auto& children = node.GetChildren();
  for (auto child = children.rbegin(); child != children.rend(); ++child) {
    if (!(*child)->IsActiveInTree() || IsLifted(**child)) continue;
    if (Node* hit = FindIn(**child, state, position)) return hit;
  }
  return isHit ? &node : nullptr;
}

}  // namespace engine
