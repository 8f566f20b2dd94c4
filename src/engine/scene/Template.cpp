#include "engine/scene/Template.h"

#include <algorithm>
#include <map>

#include "engine/data/AssetStore.h"
#include "engine/data/Copy.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"
#include "engine/scene/TemplateText.h"
#include "engine/task/Waits.h"

namespace engine {
namespace {

std::map<std::string, std::shared_ptr<Template>>& Loaded() {
  static std::map<std::string, std::shared_ptr<Template>> templates;
  return templates;
}

// Templates build on others, whose files it finds too. For any thread.
ReadTemplate MakeReader() {
  return [read = AssetStore::Main().MakeTextReader()](const std::string& name) {
    return read("templates/" + name);
  };
}

std::shared_ptr<JsonDocument> Expand(const std::string& json, const std::string& name,
                                     const ReadTemplate& read) {
  return std::make_shared<JsonDocument>(ExpandTemplate(json, name, read), name, JsonUse::Content);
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

std::shared_ptr<Template> FromDocument(const JsonDocument& document) {
  auto original = Make<Node>();
  Resolver resolver;
  PopulateFromJson(*original, document, &resolver);
  return Make<Template>(std::move(original));
}

}  // namespace

std::shared_ptr<Template> Template::FindByName(const std::string& name) {
  const auto [entry, isNew] = Loaded().try_emplace(name);
  if (!isNew) return entry->second;
  try {
    const ReadTemplate read = MakeReader();
    entry->second = FromDocument(*Expand(read(name), name, read));
  } catch (const std::exception& error) {
    LogWarning("Template {}: {}", name, error.what());
  }
  return Loaded()[name];
}

Task<std::shared_ptr<Template>> Template::LoadInBackground(std::string name) {
  if (Loaded().contains(name)) co_return FindByName(name);
  try {
    const auto document =
        co_await RunOnPool([name, read = MakeReader()] { return Expand(read(name), name, read); });
    co_await GiveWay();
    // Somebody may have been faster.
    if (!Loaded().contains(name)) Loaded()[name] = FromDocument(*document);
    co_await GiveWay();
  } catch (const std::exception&) {
    // The next line tells it.
  }
  co_return FindByName(name);
}

Task<std::shared_ptr<Template>> ReadTreeInBackground(std::string place) {
  const auto document =
      co_await RunOnPool([place, readText = AssetStore::Main().MakeTextReader(),
                          read = MakeReader()] { return Expand(readText(place), place, read); });
  co_await GiveWay();
  co_return FromDocument(*document);
}

std::shared_ptr<Template> Template::FromJson(const std::string& json, const std::string& name) {
  return FromDocument(*Expand(json, name, MakeReader()));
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
