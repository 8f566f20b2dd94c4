#include "engine/scene/TemplateText.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

#include "engine/data/Json.h"
#include "engine/data/TypeRegistry.h"
#include "engine/data/Variant.h"
#include "engine/log/Log.h"
#include "engine/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {
namespace {

using List = Variant::List;
using Map = Variant::Map;

// How a node hangs on its parent: the pivot is put where the anchors are.
struct Anchoring {
  std::string_view name;
  Vec2 min, max;
};
constexpr Anchoring kAnchorings[] = {
    {"center", {0.5f, 0.5f}, {0.5f, 0.5f}}, {"left", {0, 0.5f}, {0, 0.5f}},
    {"right", {1, 0.5f}, {1, 0.5f}},        {"top", {0.5f, 1}, {0.5f, 1}},
    {"bottom", {0.5f, 0}, {0.5f, 0}},       {"top-left", {0, 1}, {0, 1}},
    {"top-right", {1, 1}, {1, 1}},          {"bottom-left", {0, 0}, {0, 0}},
    {"bottom-right", {1, 0}, {1, 0}},       {"fill", {0, 0}, {1, 1}},
    {"fill-top", {0, 1}, {1, 1}},           {"fill-bottom", {0, 0}, {1, 0}},
    {"fill-left", {0, 0}, {0, 1}},          {"fill-right", {1, 0}, {1, 1}},
    {"fill-width", {0, 0.5f}, {1, 0.5f}},   {"fill-height", {0.5f, 0}, {0.5f, 1}},
};

// What a component gets when a template gives it a single text.
constexpr std::pair<std::string_view, std::string_view> kMainFields[] = {
    {"Image", "Sprite"},
    {"Label", "Text"},
};

[[noreturn]] void Fail(const std::string& place, std::string_view fault) {
  throw std::runtime_error(fmt::format("{}: {}", place, fault));
}

template <typename MapType>
auto* Find(MapType& map, std::string_view key) {
  const auto found =
      std::find_if(map.begin(), map.end(), [=](const auto& member) { return member.first == key; });
  return found == map.end() ? nullptr : &found->second;
}

Variant& Member(Map& map, std::string_view key) {
  Variant* present = Find(map, key);
  return present ? *present : map.emplace_back(key, Variant()).second;
}

// What a map or list holds; empty when it is none.
template <typename T>
T Held(const Variant* value) {
  const T* held = value ? value->If<T>() : nullptr;
  return held ? *held : T();
}

std::string NameOf(const Map& node) {
  const Variant* name = Find(node, "Name");
  return name ? name->ToText("?") : "?";
}

// "Image": "ui/panel" stands for "Image": {"Sprite": "ui/panel"}.
Variant WithMainField(std::string_view name, const Variant& value) {
  const auto* main = std::find_if(std::begin(kMainFields), std::end(kMainFields),
                                  [=](const auto& entry) { return entry.first == name; });
  if (main == std::end(kMainFields) || !value.If<std::string>()) return value;
  return Map{{std::string(main->second), value}};
}

// ---- Templates that build on others

void Merge(Variant& into, const Variant& value) {
  const Map* members = value.If<Map>();
  if (!members || !into.If<Map>()) {
    into = value;
    return;
  }
  Map merged = *into.If<Map>();
  for (const auto& [key, member] : *members) Merge(Member(merged, key), member);
  into = std::move(merged);
}

// At a path such as "Image.Color" or "TweenAnimator.Tweens.0.duration".
void MergeAt(Variant& into, std::string_view path, const Variant& value, const std::string& place) {
  const size_t end = std::min(path.find('.'), path.size());
  const std::string_view name = path.substr(0, end);
  const auto mergeInto = [&](Variant& part) {
    if (end == path.size()) {
      Merge(part, WithMainField(name, value));
    } else {
      MergeAt(part, path.substr(end + 1), value, place);
    }
  };
  if (into.If<List>()) {
    List entries = *into.If<List>();
    size_t index = 0;
    std::from_chars(name.data(), name.data() + name.size(), index);
    if (index >= entries.size()) Fail(place, fmt::format("the list has no entry {}", name));
    mergeInto(entries[index]);
    into = std::move(entries);
  } else {
    Map members = Held<Map>(&into);
    mergeInto(Member(members, name));
    into = std::move(members);
  }
}

// The child's path comes first: "Panel/Title.Label.Size".
void MergeIntoChild(Map& node, std::string_view path, const Variant& value,
                    const std::string& place) {
  const size_t end = path.find_first_of("/.");
  const std::string_view name = path.substr(0, end);
  List children = Held<List>(Find(node, "Children"));
  const auto child = std::find_if(children.begin(), children.end(), [=](const Variant& entry) {
    return entry["Name"].ToText() == name;
  });
  if (child == children.end()) Fail(place, fmt::format("the template has no child \"{}\"", name));
  if (path[end] == '.') {
    MergeAt(*child, path.substr(end + 1), value, place);
  } else {
    Map members = Held<Map>(&*child);
    MergeIntoChild(members, path.substr(end + 1), value, place);
    *child = std::move(members);
  }
  Member(node, "Children") = std::move(children);
}

Map BuildOn(const Map& base, const Map& own, const std::string& place) {
  Variant result = base;
  for (const auto& [name, value] : own) {
    if (name == "Template") continue;
    if (name == "Children") {
      for (const Variant& child : Held<List>(&value)) result[name].Append(child);
    } else if (name.find('.') != std::string::npos && !FindClass(name.substr(0, name.find('.')))) {
      Map members = *result.If<Map>();
      MergeIntoChild(members, name, value, place);
      result = std::move(members);
    } else {
      MergeAt(result, name, value, place);
    }
  }
  return *result.If<Map>();
}

using ReadTemplate = std::function<std::string(const std::string&)>;

// The node with every "Template", here and below, replaced by what stands there.
Map Complete(Map node, const std::string& place, const ReadTemplate& read, int depth) {
  List children;
  for (const Variant& child : Held<List>(Find(node, "Children"))) {
    if (!child.If<Map>()) Fail(place, "a child must be an object");
    const Map& members = *child.If<Map>();
    children.push_back(Complete(members, place + "/" + NameOf(members), read, depth));
  }
  if (!children.empty()) Member(node, "Children") = std::move(children);
  for (auto& [name, value] : node) value = WithMainField(name, value);
  const Variant* base = Find(node, "Template");
  if (!base) return node;
  const std::string name = base->ToText();
  if (depth > 20) Fail(place, "the template builds on itself");
  const Variant root = FromJson<Variant>(read(name), name, JsonUse::Content);
  return BuildOn(Complete(Held<Map>(&root), name, read, depth + 1), node, place);
}

// ---- Short forms

// One number for all, or a list of up to `Count`, which keeps the rest as it is.
template <size_t Count>
std::array<double, Count> Numbers(const Map& from, std::string_view name,
                                  std::array<double, Count> numbers, const std::string& place) {
  const Variant* value = Find(from, name);
  if (!value) return numbers;
  const auto isNumber = [](const Variant& v) { return v.If<int64_t>() || v.If<double>(); };
  if (isNumber(*value)) {
    numbers.fill(value->ToReal());
    return numbers;
  }
  const List* list = value->If<List>();
  if (!list || list->size() > Count || !std::all_of(list->begin(), list->end(), isNumber)) {
    Fail(place, fmt::format("\"{}\" must be a number or a list of up to {}", name, Count));
  }
  for (size_t i = 0; i < list->size(); ++i) numbers[i] = (*list)[i].ToReal();
  return numbers;
}

Anchoring ReadAnchoring(const Map& from, const std::string& place) {
  const Variant* value = Find(from, "Anchor");
  if (!value) return kAnchorings[0];
  if (const auto* name = value->If<std::string>()) {
    for (const Anchoring& anchoring : kAnchorings) {
      if (anchoring.name == *name) return anchoring;
    }
    Fail(place, fmt::format("there is no anchor \"{}\"", *name));
  }
  const auto ends = Numbers<4>(from, "Anchor", {}, place);
  const Vec2 min = {float(ends[0]), float(ends[1])};
  return {"", min, Held<List>(value).size() == 4 ? Vec2(float(ends[2]), float(ends[3])) : min};
}

// Along one axis: where a margin puts a node that hangs on `min` to `max` of its parent.
void AddMargin(float min, float max, double pivot, double low, double high, double& position,
               double& size) {
  if (min != max) {
    size -= low + high;
    position += low - (low + high) * pivot;
  } else if (min == 0) {
    position += low;
  } else if (min == 1) {
    position -= high;
  }
}

template <size_t Count>
Variant ToList(const std::array<double, Count>& numbers) {
  return List(numbers.begin(), numbers.end());
}

void AddPlacement(const Map& from, Map& to, const std::string& place) {
  const auto [name, min, max] = ReadAnchoring(from, place);
  const Vec2 middle = (min + max) / 2;
  const auto pivot = Numbers<2>(from, "Pivot", {middle.x, middle.y}, place);
  auto position = Numbers<2>(from, "Position", {}, place);
  auto size = Numbers<2>(from, "Size", {}, place);
  size[0] = Numbers<1>(from, "Width", {size[0]}, place)[0];
  size[1] = Numbers<1>(from, "Height", {size[1]}, place)[0];
  const auto margin = Numbers<4>(from, "Margin", {}, place);  // left, bottom, right, top
  AddMargin(min.x, max.x, pivot[0], margin[0], margin[2], position[0], size[0]);
  AddMargin(min.y, max.y, pivot[1], margin[1], margin[3], position[1], size[1]);
  const auto euler = Numbers<3>(from, "Rotation", {}, place);
  const double angle = Numbers<1>(from, "Angle", {euler[2]}, place)[0];
  const Quat turn = Quat::FromEuler({float(euler[0]), float(euler[1]), float(angle)});

  Member(to, "AnchorMin") = ToList<2>({min.x, min.y});
  Member(to, "AnchorMax") = ToList<2>({max.x, max.y});
  Member(to, "Pivot") = ToList(pivot);
  Member(to, "Position") = ToList(position);
  Member(to, "SizeDelta") = ToList(size);
  Member(to, "Z") = Numbers<1>(from, "Z", {}, place)[0];
  Member(to, "Rotation") = ToList<4>({turn.x, turn.y, turn.z, turn.w});
  Member(to, "Scale") = ToList(Numbers<3>(from, "Scale", {1, 1, 1}, place));
}

void AddComponent(const std::string& type, const Variant& from, List& components,
                  const std::string& place) {
  // Null takes away what the template below has.
  if (from.IsNull()) return;
  const ClassType* found = FindClass(type);
  if (!found || !IsA(*found->type, typeid(Component))) {
    return LogWarning("{}: there is no member or component \"{}\"", place, type);
  }
  Map component = {{"$type", type}};
  if (const Map* members = from.If<Map>()) {
    component.insert(component.end(), members->begin(), members->end());
  } else {
    LogWarning("{}: {} must be an object", place, type);
  }
  components.push_back(std::move(component));
}

Map ToPlainNode(const Map& from, const std::string& place) {
  static constexpr std::string_view kPlacement[] = {"Anchor", "Pivot",    "Position", "Size",
                                                    "Width",  "Height",   "Margin",   "Z",
                                                    "Angle",  "Rotation", "Scale"};
  Map node;
  AddPlacement(from, node, place);
  // "Components" serves two of one class.
  List components = Held<List>(Find(from, "Components"));
  List children;
  for (const auto& [name, value] : from) {
    if (name == "Name" || name == "Active") {
      node.emplace_back(name, value);
    } else if (name == "Children") {
      for (const Variant& child : Held<List>(&value)) {
        const Map members = Held<Map>(&child);
        children.push_back(ToPlainNode(members, place + "/" + NameOf(members)));
      }
    } else if (name != "Components" && std::find(std::begin(kPlacement), std::end(kPlacement),
                                                 name) == std::end(kPlacement)) {
      AddComponent(name, value, components, place);
    }
  }
  node.emplace_back("Components", std::move(components));
  node.emplace_back("Children", std::move(children));
  return node;
}

}  // namespace

std::string ExpandTemplate(const std::string& json, const std::string& name,
                           const ReadTemplate& readTemplate) {
  const Variant root = FromJson<Variant>(json, name, JsonUse::Content);
  if (!root.If<Map>()) Fail(name, "expected an object");
  return ToJson(Variant(ToPlainNode(Complete(*root.If<Map>(), name, readTemplate, 0), name)));
}

}  // namespace engine
