#include "engine/scene/Template.h"

#include <algorithm>
#include <map>

#include "engine/data/AssetStore.h"
#include "engine/data/Copy.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"
#include "engine/scene/TemplateText.h"

namespace engine {
namespace {

std::map<std::string, std::shared_ptr<Template>>& Loaded() {
  static std::map<std::string, std::shared_ptr<Template>> templates;
  return templates;
}

std::string ReadTemplateFile(const std::string& name) {
  return AssetStore::Main().ReadTextOf("templates/" + name);
}

Node* FindBelow(Node& node, std::string_view name) {
  if (Node* child = node.FindChild(name)) return child;
  for (const auto& child : node.GetChildren()) {
    if (Node* found = FindBelow(*child, name)) return found;
  }
  return nullptr;
}

// "Panel/Title" leads from the node whose component holds the reference, or from any above it: the
// nearest that has such a path below it. "." is the node itself.
class Resolver final : public IReferenceResolver {
 public:
  std::vector<Object*> Find(std::string_view path, std::span<Object* const> owners) override {
    const auto owner = std::find_if(owners.begin(), owners.end(), [](Object* object) {
      return dynamic_cast<Node*>(object) != nullptr;
    });
    if (owner == owners.end()) return {};
    Node* const place = static_cast<Node*>(*owner);
    Node* found = path == "." ? place : nullptr;
    for (Node* from = place; from && !found; from = from->GetParent()) {
      found = from->GetName() == path ? from : FindBelow(*from, path);
    }
    if (!found) return {};
    std::vector<Object*> candidates = {found};
    for (const auto& component : found->GetComponents()) candidates.push_back(component.get());
    return candidates;
  }
};

}  // namespace

std::shared_ptr<Template> Template::FindByName(const std::string& name) {
  const auto [entry, isNew] = Loaded().try_emplace(name);
  if (!isNew) return entry->second;
  try {
    entry->second = FromJson(ReadTemplateFile(name), name);
  } catch (const std::exception& error) {
    LogWarning("Template {}: {}", name, error.what());
  }
  return Loaded()[name];
}

std::shared_ptr<Template> Template::FromJson(const std::string& json, const std::string& name) {
  auto original = Make<Node>();
  Resolver resolver;
  const JsonDocument document(ExpandTemplate(json, name, &ReadTemplateFile), name,
                              JsonUse::Content);
  PopulateFromJson(*original, document, &resolver);
  return Make<Template>(std::move(original));
}

void UnloadUnusedTemplates() {
  std::erase_if(Loaded(), [](const auto& entry) { return entry.second.use_count() <= 1; });
}

Node& Instantiate(const Node& original, Node& parent) { return parent.AddChild(CopyOf(original)); }

Component& InstantiateNodeOf(const Component& original, Node& parent) {
  const auto& components = original.GetNode().GetComponents();
  size_t place = 0;
  while (components[place].get() != &original) ++place;
  const std::shared_ptr<Node> copy = CopyOf(original.GetNode());
  // Taken before it awakes: that may change its components.
  Component& component = *copy->GetComponents()[place];
  parent.AddChild(copy);
  return component;
}

}  // namespace engine
