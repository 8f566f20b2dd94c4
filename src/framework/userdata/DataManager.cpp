#include "framework/userdata/DataManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/log/Log.h"

namespace velmora {
namespace {

// Ids from outside: these signs separate the parts of a profile's text, and what is too long can't
// be the name of a file.
bool CanBeStored(std::string_view id) {
  return id.find_first_of("#@\r\n") == std::string_view::npos && ToStorageName(id).size() < 200;
}

}  // namespace

DataManager::Entry* DataManager::FindEntry(std::string_view id) {
  const auto found = std::find_if(m_Loaders.begin(), m_Loaders.end(),
                                  [&](const Entry& entry) { return entry.id == id; });
  return found == m_Loaders.end() ? nullptr : &*found;
}

void DataManager::AddLoader(const std::string& id, std::shared_ptr<DataModuleLoader> loader) {
  if (id.find_first_of("#@") != std::string::npos) {
    throw std::invalid_argument("Do NOT use '#' or '@' in id name ID: " + id);
  }
  if (FindEntry(id)) throw std::invalid_argument("Duplicated loader with ID: " + id);
  m_Loaders.push_back({id, std::move(loader)});
}

void DataManager::EnsureInitialized() {
  if (std::exchange(m_Initialized, true)) return;
  OnInitialize();
}

void DataManager::TakeRecords(const StoredModules& modules) {
  EnsureInitialized();
  for (Entry& entry : m_Loaders) entry.loader->SetRecord({});
  m_DelayedLoaderData.clear();
  for (const StoredModule& module : modules) {
    ModuleRecord record = ModuleRecord::Parse(module.record);
    if (Entry* entry = FindEntry(module.id)) {
      entry->loader->SetRecord(std::move(record));
    } else if (CanBeStored(module.id)) {
      m_DelayedLoaderData[module.id] = std::move(record);
    }
  }
}

void DataManager::Load(const StoredModules& modules) {
  try {
    TakeRecords(modules);
    for (Entry& entry : m_Loaders) entry.loader->Load();
    for (Entry& entry : m_Loaders) entry.loader->CurrentData()->Initialize(*this, this);
  } catch (const std::exception& error) {
    throw CorruptedDataException(std::string("Unexpected error loading UserData! ") + error.what());
  }
}

void DataManager::Check(const StoredModule& module) {
  EnsureInitialized();
  const ModuleRecord record = ModuleRecord::Parse(module.record);
  if (Entry* entry = FindEntry(module.id)) entry->loader->Check(record);
}

StoredModules DataManager::SaveChanged(bool force) {
  const auto mustSave = [&](const Entry& entry) {
    const auto& module = entry.loader->CurrentData();
    return module && (force || module->IsDirty());
  };
  if (std::none_of(m_Loaders.begin(), m_Loaders.end(), mustSave)) return {};
  StoredModules modules;
  for (Entry& entry : m_Loaders) {
    const bool isChanged = entry.loader->Save(force, CompressedModules());
    if (!entry.loader->IsSerializable()) continue;
    modules.push_back({entry.id, entry.loader->Record().ToText(), isChanged});
  }
  for (const auto& [id, record] : m_DelayedLoaderData) {
    modules.push_back({id, record.ToText(), force});
  }
  return modules;
}

void DataManager::MarkUnsaved(const StoredModules& modules) {
  for (const StoredModule& module : modules) {
    const Entry* entry = module.isChanged ? FindEntry(module.id) : nullptr;
    if (entry && entry->loader->CurrentData()) entry->loader->CurrentData()->MarkAsDirty(true);
  }
}

DataModule* DataManager::Find(const std::type_info& type, std::string_view moduleId) {
  DataModule* found = nullptr;
  DataModule* named = nullptr;
  int count = 0;
  for (const Entry& entry : m_Loaders) {
    DataModule* module = entry.loader->CurrentData().get();
    if (!module || typeid(*module) != type) continue;
    if (count++ == 0) found = module;
    if (entry.id == moduleId) named = module;
  }
  if (count == 1) return found;
  if (named) return named;
  const std::string name = engine::ClassName(type);
  if (count == 0) {
    engine::LogError("Missing data of type: {}", name);
  } else if (moduleId.empty()) {
    engine::LogError(
        "Trying to get data of type without identification for multiple modules registered: {}",
        name);
  } else {
    engine::LogError("Missing data of type: {} id {}", name, moduleId);
  }
  return nullptr;
}

void DataManager::OnDataChanged(DataModule& module) {
  if (m_DataChangeListener) m_DataChangeListener->OnDataChanged(module);
}

void DataManager::AddModuleLoader(const std::string& id, std::shared_ptr<DataModuleLoader> loader) {
  if (FindEntry(id)) return;
  LoadOrRepair(id, *loader);
  loader->CurrentData()->Initialize(*this, this);
  AddLoader(id, std::move(loader));
  m_DelayedLoaderData.erase(id);
}

void DataManager::LoadOrRepair(const std::string& id, DataModuleLoader& loader) const {
  const auto kept = m_DelayedLoaderData.find(id);
  if (kept != m_DelayedLoaderData.end()) loader.SetRecord(kept->second);
  try {
    return loader.Load();
  } catch (const NewerDataException&) {
    throw;
  } catch (const std::exception& error) {
    engine::LogError("Module {} is damaged: {}", id, error.what());
  }
  try {
    loader.SetRecord(ModuleRecord::Parse(m_Storage ? m_Storage->TakeLastCopy(id) : ""));
    loader.Load();
    engine::LogWarning("Module {} goes on from its last good copy", id);
  } catch (const std::exception& error) {
    engine::LogError("Module {} starts anew: {}", id, error.what());
    loader.SetRecord({});
    loader.Load();
  }
}

}  // namespace velmora
