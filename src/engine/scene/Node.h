#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Fields.h"
#include "engine/object/Object.h"
#include "engine/scene/Component.h"
#include "engine/scene/Placement.h"

namespace engine {

class Scene;

enum class Search { All, ActiveOnly };
enum class Moving { KeepLocal, KeepWorld };

// A place in the tree of a scene: a name, a rectangle (see Placement), children in drawing order
// and components. Later children are drawn on top. Nodes outside of any scene, such as the
// originals of templates, are never active.
//
//   Node& panel = parent.AddChild("Panel");
//   panel.SetSize({600, 400});
//   panel.AddComponent<Image>().SetSprite("ui/panel");
//   panel.Destroy();   // gone for everybody at once, freed at the end of the frame
class Node final : public Object, public Placement {
  ENGINE_TYPE(Node)
 public:
  explicit Node(std::string name = "Node") : m_Name(std::move(name)) {}
  ~Node() override;

  const std::string& GetName() const { return m_Name; }
  void SetName(std::string name) { m_Name = std::move(name); }

  // The topmost nodes of a scene have its root as parent.
  Node* GetParent() const { return m_Parent; }
  void SetParent(Node& parent, Moving moving = Moving::KeepLocal);
  // Changes when nodes come and go: loop over a copy if the loop does that.
  const std::vector<std::shared_ptr<Node>>& GetChildren() const { return m_Children; }
  Node& AddChild(std::string name = "Node");
  Node& AddChild(std::shared_ptr<Node> child);
  void DestroyChildren();
  // By name or path: "Panel/Title".
  Node* FindChild(std::string_view path) const;
  bool IsBelow(const Node& other) const;  // or the same
  int GetDepth() const;
  Scene* GetScene() const;

  int GetIndex() const;  // among its siblings
  void SetIndex(int index);
  void SetFirst() { SetIndex(0); }
  void SetLast();

  // The node's own flag; it is active in the tree if all above are active too.
  bool IsActive() const { return m_Active; }
  void SetActive(bool active);
  bool IsActiveInTree() const { return m_ActiveInTree; }

  const std::vector<std::shared_ptr<Component>>& GetComponents() const { return m_Components; }
  template <typename T, typename... Args>
  T& AddComponent(Args&&... args) {
    auto component = Make<T>(std::forward<Args>(args)...);
    AddComponent(std::shared_ptr<Component>(component));
    return *component;
  }
  void AddComponent(std::shared_ptr<Component> component);

  // By class or interface; null if there is none. "InChildren" and "InParents" begin with the node
  // itself; children are searched depth first.
  template <typename T>
  T* Find() const;
  template <typename T>
  std::vector<T*> FindAll() const;
  template <typename T>
  T* FindInChildren(Search search = Search::All) const;
  template <typename T>
  std::vector<T*> FindAllInChildren(Search search = Search::All) const;
  template <typename T>
  T* FindInParents() const;

 private:
  friend class Component;
  friend class Scene;

  void OnDestroyed() override;
  void OnRead();
  void Detach();
  void Release(Component& component);
  void RefreshActive();
  template <typename T>
  void Collect(Search search, std::vector<T*>& found) const;

  std::string m_Name;
  Node* m_Parent = nullptr;
  Scene* m_Scene = nullptr;  // only the root of a scene has it
  std::vector<std::shared_ptr<Node>> m_Children;
  std::vector<std::shared_ptr<Component>> m_Components;
  bool m_Active = true;
  bool m_ActiveInTree = false;
};

template <typename T>
T* Node::Find() const {
  for (const auto& component : m_Components) {
    if (T* found = dynamic_cast<T*>(component.get())) return found;
  }
  return nullptr;
}

template <typename T>
std::vector<T*> Node::FindAll() const {
  std::vector<T*> found;
  for (const auto& component : m_Components) {
    if (T* match = dynamic_cast<T*>(component.get())) found.push_back(match);
  }
  return found;
}

template <typename T>
T* Node::FindInChildren(Search search) const {
  if (search == Search::ActiveOnly && !m_ActiveInTree) return nullptr;
  if (T* found = Find<T>()) return found;
  for (const auto& child : m_Children) {
    if (T* found = child->FindInChildren<T>(search)) return found;
  }
  return nullptr;
}

template <typename T>
std::vector<T*> Node::FindAllInChildren(Search search) const {
  std::vector<T*> found;
  Collect(search, found);
  return found;
}

template <typename T>
T* Node::FindInParents() const {
  for (const Node* node = this; node; node = node->m_Parent) {
    if (T* found = node->Find<T>()) return found;
  }
  return nullptr;
}

template <typename T>
void Node::Collect(Search search, std::vector<T*>& found) const {
  if (search == Search::ActiveOnly && !m_ActiveInTree) return;
  for (const auto& component : m_Components) {
    if (T* match = dynamic_cast<T*>(component.get())) found.push_back(match);
  }
  for (const auto& child : m_Children) child->Collect(search, found);
}

}  // namespace engine
