#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace engine {

class EnumNames;
class Fields;
class Object;
struct ClassType;

// The run-time description of a field's type: what one piece of code needs to read, write and copy
// any value without knowing its C++ type. TypeOf<T>() makes them; see TypeOf.h.
enum class ValueKind : uint8_t {
  // Without parts:
  Bool,
  Integer,
  Real,
  String,
  Enum,
  Text,
  // Others:
  List,
  Array,
  Set,
  Map,
  Optional,
  Class,
  Owned,
  Shared,
  Variant,
  Reference,
};

struct ValueType {
  ValueKind kind;
  bool isBytes;  // copying its bytes copies it
  uint32_t size;
  // Both are null for what can't be assigned, such as an Object held by value.
  void (*copy)(void* to, const void* from);
  void (*reset)(void* value);  // to what a new value holds
};

struct IntegerType : ValueType {
  bool isSigned;
};

struct EnumType : IntegerType {
  const EnumNames& (*names)();
};

// A value that is one text in JSON: it has Parse and ToText.
struct TextType : ValueType {
  std::string (*toText)(const void* value);
  bool (*fromText)(void* value, std::string_view text);  // false: malformed
};

struct ContainerType : ValueType {
  const ValueType* element;
};

// Entries lie one after another, each of element->size bytes. An array ignores resize.
struct ListType : ContainerType {
  size_t (*count)(const void* list);
  void* (*first)(void* list);
  void (*resize)(void* list, size_t count);
};

struct SetType : ContainerType {
  // Gives `fill` a new entry, which is added when that returns true.
  void (*add)(void* set, void* context, bool (*fill)(void* context, void* entry));
  void (*visit)(const void* set, void* context, void (*visitor)(void* context, const void* entry));
};

// Keys are texts, whole numbers, enums, or have Parse and ToText.
struct MapType : ContainerType {
  void* (*insert)(void* map, std::string_view key);  // or the one it has; null: malformed key
  void (*erase)(void* map, std::string_view key);
  void (*visit)(const void* map, void* context,
                void (*visitor)(void* context, std::string_view key, const void* value));
};

struct OptionalType : ContainerType {
  const void* (*get)(const void* optional);  // null: empty
  void* (*emplace)(void* optional);
};

// How a copy of an object takes over a field.
enum class Copying : uint8_t {
  Bytes,  // numbers and the like
  Value,  // by the value's own copy
  Deep,   // by its entries or fields, as there may be owned objects or references among them
};

struct Field {
  std::string_view name;
  uint32_t offset;
  bool inJson;
  bool required;
  Copying copying;
  const ValueType* type;
};

struct FieldTable {
  std::string className;
  std::vector<Field> fields;
  Copying copying;  // of the whole: the deepest of its fields
};

// A class or struct with described fields.
struct ClassType : ValueType {
  const std::type_info* type = nullptr;
  std::atomic<const FieldTable*>* table = nullptr;  // made when first asked for
  bool filledInPlace = false;                       // by JSON; a plain struct is built anew
  void (*describe)(void* object, Fields& fields) = nullptr;
  // Each may be null:
  std::shared_ptr<void> (*create)() = nullptr;
  Object* (*asObject)(void* object) = nullptr;
  void (*onRead)(void* object) = nullptr;
  bool (*fromText)(void* value, std::string_view text) = nullptr;  // false: malformed

  std::string Name() const;
  // The table is made from the first object that is asked about.
  const FieldTable& TableOf(const void* object) const {
    const FieldTable* made = table->load(std::memory_order_acquire);
    return made ? *made : MakeTable(object);
  }
  const std::vector<Field>& FieldsOf(const void* object) const { return TableOf(object).fields; }
  const FieldTable& MakeTable(const void* object) const;
};

// An object with the class that it really has.
struct ObjectView {
  void* object = nullptr;
  const std::type_info* type = nullptr;
  ptrdiff_t part = 0;  // where in it the part lies that the pointer points to, such as an interface
};

// shared_ptr to a described class, or to an interface that registered classes implement.
struct OwnedType : ValueType {
  const std::type_info* target;
  const ClassType* declared;  // null: an interface or another class without fields
  ObjectView (*get)(const void* pointer);
  // False when the object is no `target`; the pointer then stays as it is.
  bool (*set)(void* pointer, std::shared_ptr<void> object, const ClassType& type);
  void (*setPart)(void* pointer, std::shared_ptr<void> object, ptrdiff_t part);
  void (*setStandIn)(void* pointer);  // null: there is none for what can't be read
};

// shared_ptr to something that has a name and many users, such as a sprite or an asset. Copies
// share it.
struct SharedType : ValueType {
  const std::type_info* target;
  bool (*find)(void* pointer, const std::string& name);  // false: there is none
};

// Ref to an object of the same template.
struct ReferenceType : ValueType {
  bool (*set)(void* reference, Object* target);  // false: of another type
  ObjectView (*get)(const void* reference);
  void (*setPart)(void* reference, void* object, ptrdiff_t part);
};

}  // namespace engine
