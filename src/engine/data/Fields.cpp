#include "engine/data/Fields.h"

#include "engine/log/Log.h"

namespace engine {

void Fields::Add(const char* name, void* member, const ValueType& type, FieldFlag flag) {
  const auto offset = static_cast<uint32_t>(static_cast<char*>(member) - m_Object);
  m_Fields.push_back(
      {name, offset, flag != FieldFlag::NotInJson, flag == FieldFlag::Required, &type});
}

std::string ClassType::Name() const { return ClassName(*type); }

const std::vector<Field>& ClassType::BuildFields(const void* object) const {
  void* described = const_cast<void*>(object);  // describing takes addresses and changes nothing
  Fields fields(described);
  describe(described, fields);
  auto built = std::make_unique<const std::vector<Field>>(fields.Take());
  // Another thread may have been faster: its table stays.
  const std::vector<Field>* current = nullptr;
  if (table->compare_exchange_strong(current, built.get())) current = built.release();
  return *current;
}

}  // namespace engine
