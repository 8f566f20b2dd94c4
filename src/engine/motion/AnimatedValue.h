#pragma once

#include <optional>
#include <string>

#include "engine/data/ValueType.h"
#include "engine/motion/NodeValue.h"
#include "engine/object/Ref.h"

namespace engine {

// A number that data names and moves:
//
//   "Angle"             one of NodeValue
//   "Alpha"             of the node's alpha group, else of its graphic
//   "Image.FillAmount"  a described field of a component: a number or a yes or no
//   "Image.Color.r"     a part of such a field
class AnimatedValue {
 public:
  // Nothing when the node has no such number.
  static std::optional<AnimatedValue> Find(Node& node, const std::string& name);

  float Get() const;             // 0 when its owner was destroyed
  void Set(float number) const;  // then does nothing

 private:
  static std::optional<AnimatedValue> FindField(Node& node, std::string_view path);

  Ref<Object> m_Owner;  // node or component
  NodeValue m_NodeValue = NodeValue::Active;
  const ValueType* m_FieldType = nullptr;  // null: a value of the node
  void* m_Field = nullptr;
  const ClassType* m_Class = nullptr;  // of the component
};

}  // namespace engine
