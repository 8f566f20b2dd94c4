#pragma once

#include "engine/data/TypeOf.h"
#include "engine/data/TypeRegistry.h"

namespace engine {

enum class FieldFlag {
  None,
  // Kept in assets and copies; player data and remote patches neither hold nor change it.
  NotInJson,
  // Reading fails without it.
  Required,
};

// The table of a class's stored fields, written once, in the class's .cpp. It serves settings,
// templates, player data, remote patches and copies:
//
//   class LevelCondition final : public Object, public ICondition {
//     ENGINE_TYPE(LevelCondition)
//    public: ...
//    private:
//     int m_Level = 1;
//   };
//
//   ENGINE_DESCRIBE(LevelCondition) { fields.Add("m_Level", m_Level); }
//
// A derived class begins with Base::DescribeTo(fields). A value struct and a class template have a
// plain `void DescribeTo(Fields& fields)` instead of the macros. JSON that names some members of a
// struct sets the others to their defaults; a class with ENGINE_TYPE keeps them.
//
// A field may be a bool, number, string or enum; a vector, array, set, map or optional of what may
// be a field; a described struct; a shared_ptr to a described class or to an interface; a
// shared_ptr to an asset or to a class with a static FindByName(text), such as a sprite, which data
// names; or a Ref to an object of the same template. A type with ToText() and a static Parse(text)
// that gives an optional, or throws std::invalid_argument to say more, is a text in JSON; a
// described struct with such a Parse may also be given as text.
//
// A class or struct may have `void OnRead()`: called when its fields were read or copied. A class
// may have a `static std::shared_ptr<Class> StandIn()`: what content gets in place of an object
// that can't be read, where none would mean something else.
class Fields {
 public:
  explicit Fields(void* object) : m_Object(static_cast<char*>(object)) {}

  template <typename T>
  void Add(const char* name, T& member, FieldFlag flag = FieldFlag::None) {
    Add(name, &member, TypeOf<T>(), flag);
  }

  std::vector<Field> Take() { return std::move(m_Fields); }

 private:
  void Add(const char* name, void* member, const ValueType& type, FieldFlag flag);

  char* m_Object;
  std::vector<Field> m_Fields;
};

}  // namespace engine

#define ENGINE_TYPE(Class)                   \
 public:                                     \
  using DescribedClass = Class;              \
  void DescribeTo(::engine::Fields& fields); \
                                             \
 private:                                    \
  friend struct ::engine::ClassAccess;

// Describes a class's fields and registers it, so that data can name it.
#define ENGINE_DESCRIBE(Class) \
  ENGINE_REGISTER(Class);      \
  void Class::DescribeTo([[maybe_unused]] ::engine::Fields& fields)
