#pragma once

#include <memory>
#include <string>

#include "engine/object/Object.h"
#include "engine/scene/Node.h"
#include "engine/task/Task.h"

namespace engine {

// A tree of nodes from a file of content/templates, read once and copied as often as needed.
//
//   {"Name": "Shop", "Anchor": "bottom-right", "Size": [300, 110],
//    "Image": "ui/button-gold", "Button": {},
//    "Children": [{"Name": "Text", "Anchor": "fill", "Margin": 20, "Label": "SHOP"}]}
//
//   std::shared_ptr<Template> m_Shop;            // a field that data fills with "widgets/shop"
//   Node& shop = Instantiate(*m_Shop, parent);
//
// docs/templates.md lists what a node may hold.
class Template final : public Object {
 public:
  // What stands in the file of that name, such as "widgets/shop". Null, with a warning, when it
  // can't be read.
  static std::shared_ptr<Template> FindByName(const std::string& name);
  // The same, with the work on its file done by another thread, so that no frame waits for it.
  static Task<std::shared_ptr<Template>> LoadInBackground(std::string name);
  // From a text, for tests and scenes; throws JsonError.
  static std::shared_ptr<Template> FromJson(const std::string& json, const std::string& name);

  explicit Template(std::shared_ptr<Node> original) : m_Original(std::move(original)) {}

  // Never active. Changes to it show in later copies.
  Node& GetOriginal() const { return *m_Original; }

 private:
  std::shared_ptr<Node> m_Original;
};

// Copies a node with all below it under a parent, as its last child. References within it lead to
// the copies. If the parent is active and the original was not switched off, its components have
// awoken before the call returns.
Node& Instantiate(const Node& original, Node& parent);
inline Node& Instantiate(const Template& original, Node& parent) {
  return Instantiate(original.GetOriginal(), parent);
}

// The same for the node of a component; returns the component's copy.
Component& InstantiateNodeOf(const Component& original, Node& parent);
template <typename T>
  requires std::is_base_of_v<Component, T>
T& Instantiate(const T& original, Node& parent) {
  return static_cast<T&>(InstantiateNodeOf(original, parent));
}

// Lets go of all templates that nobody uses.
void UnloadUnusedTemplates();

}  // namespace engine
