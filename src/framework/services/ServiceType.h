#pragma once

#include <cstddef>
#include <string>

#include "engine/object/Object.h"

namespace velmora {

// A class or an interface as a value: what a locator is asked for.
class ServiceType {
 public:
  template <typename T>
  static const ServiceType& Of() {
    static const ServiceType type(
        [](engine::Object& object) -> void* { return dynamic_cast<T*>(&object); }, typeid(T));
    return type;
  }

  // The object as this type, null if it is none.
  void* Cast(engine::Object& object) const { return m_Cast(object); }
  // Numbers are small and dense: a look-up by type is an index into a list.
  size_t Number() const { return m_Number; }
  std::string Name() const { return engine::ClassName(m_Type); }

 private:
  using CastFunction = void* (*)(engine::Object&);
  ServiceType(CastFunction cast, const std::type_info& type)
      : m_Cast(cast), m_Type(type), m_Number(NextNumber()) {}
  static size_t NextNumber();

  CastFunction m_Cast;
  const std::type_info& m_Type;
  size_t m_Number;
};

}  // namespace velmora
