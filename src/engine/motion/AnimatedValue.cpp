/*
 * Binds a name to a number in a node or component, so that it can be read and written as a float
 * without another search. Find tries the node's own values first, then walks the described fields
 * from the component down to a float or bool. The result holds a bare address into the component,
 * so Get and Set first ask the reference whether the owner still exists.
 */
#include "engine/motion/AnimatedValue.h"

#include "engine/data/TypeRegistry.h"
#include "engine/scene/Node.h"

namespace engine {
namespace {

Component* FindComponent(Node& node, std::string_view className) {
  const ClassType* wanted = FindClass(className);
  if (!wanted) return nullptr;
  for (const auto& each : node.GetComponents()) {
    Component& component = *each;
    if (IsA(typeid(component), *wanted->type)) return &component;
  }
  return nullptr;
}

// Up to the next point, which goes too.
std::string_view TakeName(std::string_view& path) {
  const std::string_view name = path.substr(0, path.find('.'));
  // "Image.Color.r" gives "Image" and leaves "Color.r"; the last name has no point after it, hence
  // the limit.
  path.remove_prefix(std::min(name.size() + 1, path.size()));
  return name;
}

}  // namespace

std::optional<AnimatedValue> AnimatedValue::Find(Node& node, const std::string& name) {
  if (const auto value = EnumFromName<NodeValue>(name)) {
    AnimatedValue result;
    result.m_Owner = node;
    result.m_NodeValue = *value;
    return result;
  }
  if (name != "Alpha") return FindField(node, name);
  auto group = FindField(node, "AlphaGroup.Alpha");
  return group ? group : FindField(node, "Graphic.Color.a");
}

std::optional<AnimatedValue> AnimatedValue::FindField(Node& node, std::string_view path) {
  Component* component = FindComponent(node, TakeName(path));
  const ClassType* type = component ? FindClass(typeid(*component)) : nullptr;
  if (!type) return std::nullopt;

  AnimatedValue result;
  result.m_Owner = component;
  result.m_Class = type;
  result.m_FieldType = type;
  // Field offsets count from the start of the whole object, which need not be where its Component
  // part lies.
  result.m_Field = dynamic_cast<void*>(component);
  while (!path.empty()) {
    // Only a class has fields to step into, so a name that goes on after a plain number finds
    // nothing.
    if (result.m_FieldType->kind != ValueKind::Class) return std::nullopt;
    const auto& fields =
        static_cast<const ClassType*>(result.m_FieldType)->FieldsOf(result.m_Field);
    const auto field = std::ranges::find(fields, TakeName(path), &Field::name);
    if (field == fields.end()) return std::nullopt;
    result.m_FieldType = field->type;
    result.m_Field = static_cast<char*>(result.m_Field) + field->offset;
  }
  // Get and Set access the field as a float, so a real of another size must be refused.
  const bool isFloat =
      result.m_FieldType->kind == ValueKind::Real && result.m_FieldType->size == sizeof(float);
  if (!isFloat && result.m_FieldType->kind != ValueKind::Bool) return std::nullopt;
  return result;
}

float AnimatedValue::Get() const {
  const Object* owner = m_Owner.Get();
  if (!owner) return 0;
  // Without a field type the owner is the node that Find stored, which makes the cast valid.
  if (!m_FieldType) return GetValue(static_cast<const Node&>(*owner), m_NodeValue);
  if (m_FieldType->kind == ValueKind::Bool) return *static_cast<const bool*>(m_Field) ? 1 : 0;
  return *static_cast<const float*>(m_Field);
}

void AnimatedValue::Set(float number) const {
  Object* owner = m_Owner.Get();
  if (!owner) return;
  if (!m_FieldType) return SetValue(static_cast<Node&>(*owner), m_NodeValue, number);
  if (m_FieldType->kind == ValueKind::Bool) {
    *static_cast<bool*>(m_Field) = number >= 0.5f;
  } else {
    *static_cast<float*>(m_Field) = number;
  }
  // Runs after the write, so that the component can update what it derives from its fields, just
  // as after reading them.
  if (m_Class->onRead) m_Class->onRead(dynamic_cast<void*>(owner));
}

}  // namespace engine
