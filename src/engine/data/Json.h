#pragma once

#include <span>
#include <string>
#include <string_view>

#include "engine/data/Fields.h"
#include "engine/data/JsonDocument.h"

// JSON of everything that can be a field: see Fields.h.
//
//   std::string text = ToJson(module);
//   PopulateFromJson(module, text, "dm_Shop.dat");
//   auto prices = FromJson<std::map<std::string, int>>(text, "prices.json");
//
// Populating sets the members that the text names. Unnamed ones keep their values, unknown names
// are ignored, null clears. Classes are filled in place, structs built anew, lists emptied and
// refilled; a map keeps the keys that the text doesn't name. An owned object may name its class in
// "$type", as its first or any member; a list entry whose class is unknown or doesn't fit is left
// out, with a warning. An enum may be its number or its name, a struct also a list of its fields'
// values.
namespace engine {

enum class JsonStyle {
  Compact,
  Indented,
  Ascii,  // compact; "@" and all but ASCII as \u escapes
};

// Finds the objects that Refs name by a path, once everything was read.
class IReferenceResolver {
 public:
  virtual ~IReferenceResolver() = default;
  // The Ref takes the first of these that fits its type; none: there is no such path. `owners`: who
  // holds the Ref, who owns that object, and so on.
  virtual std::vector<Object*> Find(std::string_view path, std::span<Object* const> owners) = 0;
};

void ReadJson(const ValueType& type, void* value, const JsonDocument& document,
              IReferenceResolver* resolver = nullptr, bool fillsStructs = false);
std::string WriteJson(const ValueType& type, const void* value, JsonStyle style);

template <typename T>
void PopulateFromJson(T& value, const JsonDocument& document,
                      IReferenceResolver* resolver = nullptr) {
  if constexpr (std::is_polymorphic_v<T>) {
    ReadJson(ClassOf(typeid(value)), dynamic_cast<void*>(&value), document, resolver);
  } else {
    ReadJson(TypeOf<T>(), &value, document, resolver);
  }
}

template <typename T>
void PopulateFromJson(T& value, std::string json, std::string source, JsonUse use = JsonUse::Data) {
  PopulateFromJson(value, JsonDocument(std::move(json), std::move(source), use));
}

// For a text that holds only what differs: structs are filled in place, too, also those of a map.
template <typename T>
void PatchFromJson(T& value, const JsonDocument& document) {
  ReadJson(ClassOf(typeid(value)), dynamic_cast<void*>(&value), document, nullptr, true);
}

template <typename T>
T FromJson(std::string json, std::string source, JsonUse use = JsonUse::Data) {
  T value{};
  ReadJson(TypeOf<T>(), &value, JsonDocument(std::move(json), std::move(source), use));
  return value;
}

template <typename T>
std::string ToJson(const T& value, JsonStyle style = JsonStyle::Compact) {
  if constexpr (std::is_polymorphic_v<T>) {
    return WriteJson(ClassOf(typeid(value)), dynamic_cast<const void*>(&value), style);
  } else {
    return WriteJson(TypeOf<T>(), &value, style);
  }
}

}  // namespace engine
