#include "engine/scene/Node.h"

#include <algorithm>
#include <stdexcept>

#include "engine/object/Disposal.h"
#include "engine/object/Ref.h"
#include "engine/scene/Scene.h"

namespace engine {
namespace {

// Calls something for each entry although the call may add, remove and move entries. Calling it
// twice for one must do no harm.
template <typename T, typename Call>
void ForEach(const std::vector<std::shared_ptr<T>>& list, Call call) {
  for (size_t i = 0; i < list.size();) {
    T* const entry = list[i].get();
    call(*entry);
    i = i < list.size() && list[i].get() == entry ? i + 1 : 0;
  }
}

// In place of one that was freed, for tasks of its components that still go on.
Node& FreedNode() {
  static Node& node = *new Node("Freed");
  node.Destroy();
  return node;
}

}  // namespace

ENGINE_DESCRIBE(Node) {
  fields.Add("Name", m_Name);
  fields.Add("Active", m_Active);
  fields.Add("AnchorMin", m_AnchorMin);
  fields.Add("AnchorMax", m_AnchorMax);
  fields.Add("Pivot", m_Pivot);
  fields.Add("Position", m_AnchoredPosition);
  fields.Add("SizeDelta", m_SizeDelta);
  fields.Add("Z", m_Z);
  fields.Add("Rotation", m_Rotation);
  fields.Add("Scale", m_Scale);
  fields.Add("Components", m_Components);
  fields.Add("Children", m_Children);
}

Node::~Node() {
  for (const auto& component : m_Components) {
    if (component.use_count() > 1) component->m_Node = &FreedNode();
  }
  for (auto& child : m_Children) {
    child->m_Parent = nullptr;
    if (child->IsDestroyed()) FreeWithOwner(std::move(child));
  }
}

void Node::SetParent(Node& parent, Moving moving) {
  if (parent.IsBelow(*this)) {
    throw std::invalid_argument("\"" + m_Name + "\" can't become a child of its own child");
  }
  const Vec3 position = GetWorldPosition();
  const Quat rotation = GetWorldRotation();
  const Vec3 scale = GetWorldScale();
  parent.AddChild(std::static_pointer_cast<Node>(shared_from_this()));
  if (moving == Moving::KeepLocal) return;
  const Vec3 above = parent.GetWorldScale();
  SetScale({scale.x / above.x, scale.y / above.y, scale.z / above.z});
  SetWorldRotation(rotation);
  SetWorldPosition(position);
}

Node& Node::AddChild(std::string name) { return AddChild(Make<Node>(std::move(name))); }

Node& Node::AddChild(std::shared_ptr<Node> child) {
  if (IsDestroyed()) throw DestroyedError("A child for \"" + m_Name + "\", which was destroyed");
  Node& node = *child;
  if (node.m_Parent) node.Detach();
  node.m_Parent = this;
  m_Children.push_back(std::move(child));
  node.RectChanged();
  node.RefreshActive();
  return node;
}

void Node::Detach() {
  auto& siblings = m_Parent->m_Children;
  siblings.erase(siblings.begin() + GetIndex());
  m_Parent = nullptr;
}

void Node::DestroyChildren() {
  while (!m_Children.empty()) m_Children.back()->Destroy();
}

Node* Node::FindChild(std::string_view path) const {
  const size_t slash = path.find('/');
  const std::string_view name = path.substr(0, slash);
  for (const auto& child : m_Children) {
    if (child->m_Name != name) continue;
    if (slash == std::string_view::npos) return child.get();
    if (Node* found = child->FindChild(path.substr(slash + 1))) return found;
  }
  return nullptr;
}

bool Node::IsBelow(const Node& other) const {
  const Node* node = this;
  while (node && node != &other) node = node->m_Parent;
  return node;
}

void Node::OnRead() {
  for (const auto& component : m_Components) component->m_Node = this;
  for (const auto& child : m_Children) child->m_Parent = this;
}

int Node::GetDepth() const {
  int depth = 0;
  for (const Node* above = m_Parent; above; above = above->m_Parent) ++depth;
  return depth;
}

Scene* Node::GetScene() const {
  const Node* node = this;
  while (node->m_Parent) node = node->m_Parent;
  return node->m_Scene;
}

int Node::GetIndex() const {
  if (!m_Parent) return 0;
  const auto& siblings = m_Parent->m_Children;
  const auto found = std::find_if(siblings.begin(), siblings.end(),
                                  [this](const auto& sibling) { return sibling.get() == this; });
  return int(found - siblings.begin());
}

void Node::SetIndex(int index) {
  if (!m_Parent) return;
  auto& siblings = m_Parent->m_Children;
  const auto from = siblings.begin() + GetIndex();
  const auto to = siblings.begin() + std::clamp(index, 0, int(siblings.size()) - 1);
  if (from < to) {
    std::rotate(from, from + 1, to + 1);
  } else {
    std::rotate(to, from, from + 1);
  }
}

void Node::SetLast() { SetIndex(m_Parent ? int(m_Parent->m_Children.size()) - 1 : 0); }

void Node::SetActive(bool active) {
  m_Active = active;
  RefreshActive();
}

void Node::RefreshActive() {
  const bool above = m_Parent ? m_Parent->m_ActiveInTree : m_Scene != nullptr;
  const bool active = above && m_Active && !IsDestroyed();
  if (m_ActiveInTree == active) return;
  m_ActiveInTree = active;
  ForEach(m_Components, [](Component& component) { component.Refresh(); });
  ForEach(m_Children, [](Node& child) { child.RefreshActive(); });
}

void Node::AddComponent(std::shared_ptr<Component> component) {
  Component& added = *component;
  added.m_Node = this;
  m_Components.push_back(std::move(component));
  added.Refresh();
}

void Node::Release(Component& component) {
  const auto found = std::find_if(m_Components.begin(), m_Components.end(),
                                  [&](const auto& held) { return held.get() == &component; });
  if (found == m_Components.end()) return;
  FreeAtFrameEnd(std::move(*found));
  m_Components.erase(found);
}

void Node::OnDestroyed() {
  RefreshActive();
  // What is below stays in its place until it is freed: a member function of a component there may
  // still be running.
  ForEach(m_Components, [](Component& component) { component.Destroy(); });
  ForEach(m_Children, [](Node& child) { child.Destroy(); });
  if (!m_Parent || m_Parent->IsDestroyed()) return;
  FreeAtFrameEnd(shared_from_this());
  Detach();
}

}  // namespace engine
