#include "engine/scene/TemplateBase.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

#include "engine/data/Json.h"
#include "engine/data/TypeRegistry.h"
#include "engine/scene/Component.h"

namespace engine {
namespace {

using List = Variant::List;
using Map = Variant::Map;

constexpr int kMostLevels = 20;

// What a component gets when a template gives it a single text.
constexpr std::pair<std::string_view, std::string_view> kMainFields[] = {
    {"Image", "Sprite"},
    {"Label", "Text"},
    {"ParticleSystem", "Effect"},
    {"SoundSource", "Clip"},
};

// "Image": "ui/panel" stands for "Image": {"Sprite": "ui/panel"}.
Variant WithMainField(std::string_view name, const Variant& value) {
  for (const auto& [component, field] : kMainFields) {
    if (component == name && value.If<std::string>()) return Map{{std::string(field), value}};
  }
  return value;
}

void Merge(Variant& into, const Variant& value) {
  const Map* members = value.If<Map>();
  if (!members || !into.If<Map>()) {
    into = value;
  } else {
    for (const auto& [key, member] : *members) Merge(into[key], member);
  }
}

// At a path such as "Image.Color" or "TweenAnimator.Tweens.0.duration".
void MergeAt(Variant& into, std::string_view path, const Variant& value, const std::string& place) {
  const size_t end = path.find('.');
  const std::string_view name = path.substr(0, end);
  Variant* part = nullptr;
  if (List* entries = into.If<List>()) {
    size_t index = entries->size();
    std::from_chars(name.data(), name.data() + name.size(), index);
    if (index >= entries->size()) {
      throw std::runtime_error(fmt::format("{}: the list has no entry {}", place, name));
    }
    part = &(*entries)[index];
  } else {
    part = &into[name];
  }
  if (name == "Children" && end == std::string_view::npos) {
    for (const Variant& child : *value.If<List>()) part->Append(child);
  } else if (end == std::string_view::npos) {
    Merge(*part, WithMainField(name, value));
  } else {
    MergeAt(*part, path.substr(end + 1), value, place);
  }
}

// The child's path comes first: "Panel/Title.Label.Size".
void MergeIntoChild(Variant& node, std::string_view path, const Variant& value,
                    const std::string& place) {
  const size_t end = path.find_first_of("/.");
  const std::string_view name = path.substr(0, end);
  if (List* children = node["Children"].If<List>()) {
    for (Variant& child : *children) {
      if (std::as_const(child)["Name"].ToText() != name) continue;
      return path[end] == '.' ? MergeAt(child, path.substr(end + 1), value, place)
                              : MergeIntoChild(child, path.substr(end + 1), value, place);
    }
  }
  throw std::runtime_error(fmt::format("{}: the template has no child \"{}\"", place, name));
}

// Children may be called like other classes.
bool IsComponent(std::string_view name) {
  const ClassType* found = FindClass(name);
  return found && IsA(*found->type, typeid(Component));
}

Variant BuildOn(Variant base, const Map& own, const std::string& place) {
  for (const auto& [name, value] : own) {
    const size_t dot = name.find('.');
    if (name == "Template") continue;
    if (dot != std::string::npos && !IsComponent(name.substr(0, dot))) {
      MergeIntoChild(base, name, value, place);
    } else {
      MergeAt(base, name, value, place);
    }
  }
  return base;
}

Variant FillIn(Variant node, const std::string& place, const ReadTemplate& read, int level) {
  Map* members = node.If<Map>();
  if (!members) throw std::runtime_error(place + ": a node must be an object");
  for (auto& [name, value] : *members) {
    value = WithMainField(name, value);
    if (name != "Children" && !name.ends_with(".Children")) continue;
    List* children = value.If<List>();
    if (!children) throw std::runtime_error(place + ": \"Children\" must be a list");
    for (Variant& child : *children) child = FillIn(child, PlaceOfChild(child, place), read, level);
  }
  const std::string base = std::as_const(node)["Template"].ToText();
  if (base.empty()) return node;
  if (level > kMostLevels) throw std::runtime_error(place + ": the template builds on itself");
  const Variant original = FromJson<Variant>(read(base), base, JsonUse::Content);
  return BuildOn(FillIn(original, base, read, level + 1), *members, place);
}

}  // namespace

std::string PlaceOfChild(const Variant& child, const std::string& place) {
  return place + "/" + child["Name"].ToText("?");
}

Variant FillInTemplates(Variant node, const std::string& place, const ReadTemplate& read) {
  return FillIn(std::move(node), place, read, 0);
}

}  // namespace engine
