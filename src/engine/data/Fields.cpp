#include "engine/data/Fields.h"

namespace engine {
namespace {

Copying CopyingOf(const ValueType& type, const void* value) {
  if (type.isBytes) return Copying::Bytes;
  switch (type.kind) {
    case ValueKind::Owned:
    case ValueKind::Reference:
    case ValueKind::Set:
    case ValueKind::Map:
      return Copying::Deep;
    case ValueKind::Class:
      return static_cast<const ClassType&>(type).TableOf(value).copying;
    case ValueKind::List:
    case ValueKind::Array:
    case ValueKind::Optional: {
      // An entry of a described class can't be asked before there is one: the copy will look.
      const ValueType& element = *static_cast<const ContainerType&>(type).element;
      const bool known = element.isBytes || element.kind != ValueKind::Class;
      return known ? std::max(Copying::Value, CopyingOf(element, nullptr)) : Copying::Deep;
    }
    default:
      return Copying::Value;
  }
}

}  // namespace

void Fields::Add(const char* name, void* member, const ValueType& type, FieldFlag flag) {
  const auto offset = static_cast<uint32_t>(static_cast<char*>(member) - m_Object);
  const bool inJson = flag != FieldFlag::NotInJson && type.kind != ValueKind::Shared &&
                      type.kind != ValueKind::Reference;
  m_Fields.push_back(
      {name, offset, inJson, flag == FieldFlag::Required, CopyingOf(type, member), &type});
}

std::string ClassType::Name() const { return ClassName(*type); }

const FieldTable& ClassType::MakeTable(const void* object) const {
  void* described = const_cast<void*>(object);  // describing takes addresses and changes nothing
  Fields fields(described);
  describe(described, fields);
  auto made = std::make_unique<FieldTable>(FieldTable{Name(), fields.Take(), Copying::Bytes});
  for (const Field& field : made->fields) made->copying = std::max(made->copying, field.copying);
  if (!isBytes) made->copying = std::max(made->copying, Copying::Value);
  // Another thread may have been faster: its table stays.
  const FieldTable* current = nullptr;
  if (table->compare_exchange_strong(current, made.get())) current = made.release();
  return *current;
}

}  // namespace engine
