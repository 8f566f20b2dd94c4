#pragma once

#include <memory>

#include "engine/data/Json.h"

namespace engine {

// A new object of the same class with the same described fields, and new copies of all it owns.
// Refs between the copied objects point to the copies; other Refs, and what is shared by name,
// stay. What isn't described is as in a new object.
//
//   std::shared_ptr<Node> panel = CopyOf(*panelTemplate);
std::shared_ptr<void> CopyObject(const ClassType& type, const void* object);

template <typename T>
std::shared_ptr<T> CopyOf(const T& original) {
  std::shared_ptr<T> copy;
  if constexpr (std::is_polymorphic_v<T>) {
    const ClassType& type = ClassOf(typeid(original));
    PointTo(copy, CopyObject(type, dynamic_cast<const void*>(&original)), type);
  } else {
    copy = std::static_pointer_cast<T>(CopyObject(TypeFor<T>::value, &original));
  }
  return copy;
}

}  // namespace engine
