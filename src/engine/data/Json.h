#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/data/Fields.h"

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

// Names the source, the member and what is wrong: "shop.json: Prices[3].Amount: expected ...".
// Members that were set before it stay set.
class JsonError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

enum class JsonStyle {
  Compact,
  Indented,
  Ascii,  // compact; "@" and all but ASCII as \u escapes
};

enum class JsonUse {
  Data,   // player data and remote patches: without the fields that are not for JSON; faults throw
  Asset,  // all fields; a member that doesn't fit keeps its value, with a warning
};

// Finds the objects that Refs name by a path, once everything was read.
class IReferenceResolver {
 public:
  virtual ~IReferenceResolver() = default;
  // `owner` holds the Ref. Null: there is none.
  virtual Object* Find(std::string_view path, Object* owner) = 0;
};

void ReadJson(const ValueType& type, void* value, std::string_view json, std::string_view source,
              JsonUse use, IReferenceResolver* resolver = nullptr);
std::string WriteJson(const ValueType& type, const void* value, JsonStyle style);

// The class that an object really has; throws when that isn't described.
const ClassType& ClassOf(const std::type_info& type);

template <typename T>
void PopulateFromJson(T& value, std::string_view json, std::string_view source,
                      JsonUse use = JsonUse::Data, IReferenceResolver* resolver = nullptr) {
  if constexpr (std::is_polymorphic_v<T>) {
    ReadJson(ClassOf(typeid(value)), dynamic_cast<void*>(&value), json, source, use, resolver);
  } else {
    ReadJson(TypeOf<T>(), &value, json, source, use, resolver);
  }
}

template <typename T>
T FromJson(std::string_view json, std::string_view source, JsonUse use = JsonUse::Data) {
  T value{};
  ReadJson(TypeOf<T>(), &value, json, source, use);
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
