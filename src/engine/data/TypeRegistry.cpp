#include "engine/data/TypeRegistry.h"

#include <cxxabi.h>

#include <cstdlib>

#include "engine/log/Log.h"

namespace engine {
namespace {

struct TextHash {
  using is_transparent = void;
  size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

struct Registry {
  std::unordered_map<std::string, const ClassType*, TextHash, std::equal_to<>> byName;
  std::unordered_map<const std::type_info*, const ClassType*> byType;
};

// Static objects of other files fill it, in any order.
Registry& Classes() {
  static Registry registry;
  return registry;
}

// Whether the test holds for a type, or for one of its bases and interfaces.
template <typename Test>
bool AnyBase(const std::type_info& type, const Test& test) {
  if (test(type)) return true;
  // The compiler's own record of a class's bases: one of them, or a list.
  if (const auto* single = dynamic_cast<const abi::__si_class_type_info*>(&type)) {
    return AnyBase(*single->__base_type, test);
  }
  if (const auto* several = dynamic_cast<const abi::__vmi_class_type_info*>(&type)) {
    for (unsigned i = 0; i < several->__base_count; ++i) {
      if (AnyBase(*several->__base_info[i].__base_type, test)) return true;
    }
  }
  return false;
}

}  // namespace

void RegisterClass(const ClassType& type) {
  Registry& classes = Classes();
  const auto [place, added] = classes.byName.emplace(type.Name(), &type);
  if (!added && place->second != &type) {
    LogError("Two described classes are called {}; data can't tell them apart", place->first);
    std::abort();
  }
  classes.byType.emplace(type.type, &type);
}

const ClassType* FindClass(std::string_view name) {
  const auto found = Classes().byName.find(name);
  return found == Classes().byName.end() ? nullptr : found->second;
}

const ClassType* FindClass(const std::type_info& type) {
  const auto found = Classes().byType.find(&type);
  return found == Classes().byType.end() ? nullptr : found->second;
}

const ClassType& ClassOf(const std::type_info& type) {
  if (const ClassType* found = FindClass(type)) return *found;
  throw std::logic_error(ClassName(type) + " has no described fields");
}

const ClassType& ClassOf(const OwnedType& pointer, const ObjectView& object) {
  // What is declared need not be registered, such as a class template.
  if (pointer.declared && *object.type == *pointer.target) return *pointer.declared;
  return ClassOf(*object.type);
}

bool IsA(const std::type_info& type, const std::type_info& base) {
  // One program: each type has one record.
  return AnyBase(type, [&](const std::type_info& each) { return &each == &base; });
}

bool HasNamedBase(const std::type_info& type, std::string_view name) {
  return AnyBase(type, [&](const std::type_info& each) { return ClassName(each) == name; });
}

std::vector<const ClassType*> FindClasses(const std::type_info& base) {
  std::vector<const ClassType*> found;
  for (const auto& [name, type] : Classes().byName) {
    if (type->create && IsA(*type->type, base)) found.push_back(type);
  }
  std::sort(found.begin(), found.end(),
            [](const ClassType* a, const ClassType* b) { return a->Name() < b->Name(); });
  return found;
}

}  // namespace engine
