#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/data/TypeOf.h"

// The classes that data can name, by their short name. ENGINE_DESCRIBE adds them.
namespace engine {

void RegisterClass(const ClassType& type);

// Null: no such class.
const ClassType* FindClass(std::string_view name);
const ClassType* FindClass(const std::type_info& type);

// The class that an object has; throws when that isn't described.
const ClassType& ClassOf(const std::type_info& type);
const ClassType& ClassOf(const OwnedType& pointer, const ObjectView& object);

// Whether a class is, derives from or implements another type.
bool IsA(const std::type_info& type, const std::type_info& base);
// The same by the short name of the other type.
bool HasNamedBase(const std::type_info& type, std::string_view name);

// Every registered class that can be created and is a `base`, by name.
std::vector<const ClassType*> FindClasses(const std::type_info& base);
template <typename T>
std::vector<const ClassType*> FindClasses() {
  return FindClasses(typeid(T));
}

// A new object of the named class; null when there is none or it is no T.
template <typename T>
std::shared_ptr<T> CreateByName(std::string_view name) {
  std::shared_ptr<T> object;
  const ClassType* type = FindClass(name);
  if (type && type->create && IsA(*type->type, typeid(T))) {
    PointTo(object, type->create(), *type);
  }
  return object;
}

struct ClassRegistration {
  explicit ClassRegistration(const ClassType& type) { RegisterClass(type); }
};

}  // namespace engine

#define ENGINE_JOIN_(a, b) a##b
#define ENGINE_JOIN(a, b) ENGINE_JOIN_(a, b)

// Registers a class that describes itself in its header, such as an alias of a class template.
#define ENGINE_REGISTER(Class)                                                        \
  static const ::engine::ClassRegistration ENGINE_JOIN(g_Registration, __COUNTER__) { \
    ::engine::TypeFor<Class>::value                                                   \
  }
