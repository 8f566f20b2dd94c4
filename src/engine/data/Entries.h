#pragma once

#include "engine/data/ValueType.h"

// The entries of sets and maps whose types are known only at run time.
namespace engine {

template <typename Visitor>
void ForEachEntry(const SetType& type, const void* set, Visitor visitor) {
  type.visit(set, &visitor,
             [](void* call, const void* entry) { (*static_cast<Visitor*>(call))(entry); });
}

template <typename Visitor>
void ForEachEntry(const MapType& type, const void* map, Visitor visitor) {
  type.visit(map, &visitor, [](void* call, std::string_view key, const void* value) {
    (*static_cast<Visitor*>(call))(key, value);
  });
}

// Gives `fill` a new entry, which is added when that returns true.
template <typename Fill>
void AddEntry(const SetType& type, void* set, Fill fill) {
  type.add(set, &fill, [](void* call, void* entry) { return (*static_cast<Fill*>(call))(entry); });
}

}  // namespace engine
