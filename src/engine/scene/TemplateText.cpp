#include "engine/scene/TemplateText.h"

#include <algorithm>
#include <stdexcept>

#include "engine/data/Json.h"
#include "engine/data/TypeRegistry.h"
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

// One number for all, or a list of up to `Count`, which keeps the rest as it is.
template <size_t Count>
std::array<double, Count> Numbers(const Variant& node, std::string_view name,
                                  std::array<double, Count> numbers, const std::string& place) {
  const Variant& value = node[name];
  if (value.IsNull()) return numbers;
  const auto isNumber = [](const Variant& v) { return v.If<int64_t>() || v.If<double>(); };
  if (isNumber(value)) {
    numbers.fill(value.ToReal());
    return numbers;
  }
  const List* list = value.If<List>();
  if (!list || list->size() > Count || !std::all_of(list->begin(), list->end(), isNumber)) {
    throw std::runtime_error(
        fmt::format("{}: \"{}\" must be a number or a list of up to {}", place, name, Count));
  }
  for (size_t i = 0; i < list->size(); ++i) numbers[i] = (*list)[i].ToReal();
  return numbers;
}

Anchoring ReadAnchoring(const Variant& node, const std::string& place) {
  const Variant& value = node["Anchor"];
  if (value.If<List>()) {
    const auto ends = Numbers<4>(node, "Anchor", {}, place);
    const Vec2 min = {float(ends[0]), float(ends[1])};
    const bool isPoint = value.If<List>()->size() == 2;
    return {"", min, isPoint ? min : Vec2(float(ends[2]), float(ends[3]))};
  }
  const std::string name = value.ToText("center");
  for (const Anchoring& anchoring : kAnchorings) {
    if (anchoring.name == name) return anchoring;
  }
  throw std::runtime_error(fmt::format("{}: there is no anchor \"{}\"", place, name));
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

void AddPlacement(const Variant& from, Variant& to, const std::string& place) {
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

  to["AnchorMin"] = ToList<2>({min.x, min.y});
  to["AnchorMax"] = ToList<2>({max.x, max.y});
  to["Pivot"] = ToList(pivot);
  to["Position"] = ToList(position);
  to["SizeDelta"] = ToList(size);
  to["Z"] = Numbers<1>(from, "Z", {}, place)[0];
  to["Rotation"] = ToList<4>({turn.x, turn.y, turn.z, turn.w});
  to["Scale"] = ToList(Numbers<3>(from, "Scale", {1, 1, 1}, place));
}

void AddComponent(const std::string& type, const Variant& from, Variant& node,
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
  node["Components"].Append(std::move(component));
}

Variant ToPlainNode(const Variant& from, const std::string& place) {
  static constexpr std::string_view kPlacement[] = {"Anchor", "Pivot",    "Position", "Size",
                                                    "Width",  "Height",   "Margin",   "Z",
                                                    "Angle",  "Rotation", "Scale"};
  Variant node;
  AddPlacement(from, node, place);
  for (const auto& [name, value] : *from.If<Map>()) {
    if (name == "Name" || name == "Active") {
      node[name] = value;
    } else if (name == "Children") {
      for (const Variant& child : *value.If<List>()) {
        node[name].Append(ToPlainNode(child, PlaceOfChild(child, place)));
      }
    } else if (name == "Components" && value.If<List>()) {
      // For two of one class.
      for (const Variant& component : *value.If<List>()) node[name].Append(component);
    } else if (std::ranges::find(kPlacement, name) == std::end(kPlacement)) {
      AddComponent(name, value, node, place);
    }
  }
  return node;
}

}  // namespace

std::string ExpandTemplate(const std::string& json, const std::string& name,
                           const ReadTemplate& readTemplate) {
  const Variant root = FromJson<Variant>(json, name, JsonUse::Content);
  return ToJson(ToPlainNode(FillInTemplates(root, name, readTemplate), name));
}

}  // namespace engine
