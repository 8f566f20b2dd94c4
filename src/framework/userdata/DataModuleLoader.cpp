#include "framework/userdata/DataModuleLoader.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

#include "engine/data/Entries.h"
#include "engine/data/Json.h"

namespace velmora {
namespace {

template <typename T>
void KeepCountable(void* number) {
  using Limits = std::numeric_limits<T>;
  T& value = *static_cast<T*>(number);
  value = std::clamp<T>(value, Limits::min() / 2, Limits::max() / 2);
}

// A damaged file may hold the largest number there is, and whoever adds to it would overflow.
// Nobody gets half as far by playing.
void KeepCountable(const engine::ValueType& type, void* value) {
  using engine::ValueKind;
  const auto keepFields = [](const engine::ClassType& described, void* object) {
    for (const engine::Field& field : described.FieldsOf(object)) {
      KeepCountable(*field.type, static_cast<char*>(object) + field.offset);
    }
  };
  if (type.kind == ValueKind::Integer && static_cast<const engine::IntegerType&>(type).isSigned) {
    if (type.size == sizeof(std::int32_t)) KeepCountable<std::int32_t>(value);
    if (type.size == sizeof(std::int64_t)) KeepCountable<std::int64_t>(value);
  } else if (type.kind == ValueKind::List || type.kind == ValueKind::Array) {
    const auto& list = static_cast<const engine::ListType&>(type);
    auto* entry = static_cast<char*>(list.first(value));
    for (size_t left = list.count(value); left > 0; --left, entry += list.element->size) {
      KeepCountable(*list.element, entry);
    }
  } else if (type.kind == ValueKind::Map) {
    const auto& map = static_cast<const engine::MapType&>(type);
    engine::ForEachEntry(map, value, [&](std::string_view, const void* entry) {
      KeepCountable(*map.element, const_cast<void*>(entry));
    });
  } else if (type.kind == ValueKind::Class) {
    keepFields(static_cast<const engine::ClassType&>(type), value);
  } else if (type.kind == ValueKind::Owned) {
    const auto& owned = static_cast<const engine::OwnedType&>(type);
    const engine::ObjectView held = owned.get(value);
    if (held.object) keepFields(engine::ClassOf(owned, held), held.object);
  }
}

void Read(DataModule& module, const ModuleRecord& record) {
  const engine::JsonDocument json(record.Json(), engine::ClassName(module));
  const auto members = json.Root().Entries();
  const auto& fields = engine::ClassOf(typeid(module)).FieldsOf(dynamic_cast<void*>(&module));
  const auto isField = [&](const engine::JsonValue& member) {
    return std::ranges::find(fields, member.Key(), &engine::Field::name) != fields.end();
  };
  // Unknown names are ignored, so that another module's data would pass for that of a new player.
  if (!members.empty() && std::ranges::none_of(members, isField)) {
    throw CorruptedDataException("It is not the data of a " + engine::ClassName(module));
  }
  engine::PopulateFromJson(module, json);
  KeepCountable(engine::ClassOf(typeid(module)), dynamic_cast<void*>(&module));
}

}  // namespace

DataModuleLoader::Built DataModuleLoader::Build(const ModuleRecord& record) const {
  int version = record.version == 0 ? 1 : record.version;
  std::shared_ptr<DataModule> module = GetDataModule(version);
  if (!module) {
    throw NewerDataException(
        fmt::format("Missing DataModule for version {}, {}", version, engine::ClassName(*this)));
  }
  if (record.version > 0 && !record.data.empty()) Read(*module, record);
  while (const std::shared_ptr<DataModule> next = GetDataModule(version + 1)) {
    auto* migration = dynamic_cast<IDataMigration*>(next.get());
    if (!migration) {
      throw std::logic_error(
          "DataModule is missing migration! Every 2nd+ DataModule has to have it! " +
          engine::ClassName(*next));
    }
    migration->MigrateData(*module);
    module = next;
    ++version;
  }
  return {std::move(module), version};
}

void DataModuleLoader::Load() {
  if (m_Record.version == 0) m_Record = {.version = 1};
  Built built = Build(m_Record);
  if (m_CurrentData) m_CurrentData->Destroy();
  m_CurrentData = std::move(built.module);
  m_CurrentVersion = built.version;
}

bool DataModuleLoader::Save(bool force, bool compressed) {
  if (!m_CurrentData || !(force || m_CurrentData->IsDirty())) return false;
  // "@" separates the parts of a record, and some copies are kept as ASCII.
  m_Record.SetJson(engine::ToJson(*m_CurrentData, engine::JsonStyle::Ascii), compressed);
  m_Record.version = m_CurrentVersion;
  m_CurrentData->Saved();
  return true;
}

}  // namespace velmora
