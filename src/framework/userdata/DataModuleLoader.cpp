#include "framework/userdata/DataModuleLoader.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/data/Json.h"

namespace velmora {
namespace {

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
