#pragma once

#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <vector>

#include "framework/userdata/DataModuleLoader.h"
#include "framework/userdata/UserDataStorage.h"

namespace velmora {

// Takes the modules of a game that is loaded later.
class IDataModuleSupplier {
 public:
  virtual ~IDataModuleSupplier() = default;
  virtual void AddModuleLoader(const std::string& id, std::shared_ptr<DataModuleLoader> loader) = 0;
};

// Holds the player's modules under their ids. A subclass names them, in the order in which they are
// loaded, initialised and written.
class DataManager : public engine::Object,
                    public IDataModuleProvider,
                    public IDataChangeListener,
                    public IDataModuleSupplier,
                    public IUserDataSave {
 public:
  void SetChangeListener(engine::Ref<IDataChangeListener> listener) {
    m_DataChangeListener = std::move(listener);
  }
  // Where modules that are added later find their last good copies.
  void SetStorage(engine::Ref<IUserDataStorage> storage) { m_Storage = std::move(storage); }

  void Load(const StoredModules& modules) override;
  void Check(const StoredModule& module) override;
  StoredModules SaveChanged(bool force) override;
  void MarkUnsaved(const StoredModules& modules) override;

  // The whole profile as one text; empty when nothing has changed and `force` is not set.
  void LoadProfile(std::string_view profile) { Load(ParseProfileText(profile)); }
  std::string SaveProfile(bool force) { return ToProfileText(SaveChanged(force)); }

  DataModule* Find(const std::type_info& type, std::string_view moduleId) override;
  void OnDataChanged(DataModule& module) override;
  // Throws, and leaves all as it is, when a newer version of the game has saved that module.
  void AddModuleLoader(const std::string& id, std::shared_ptr<DataModuleLoader> loader) override;

 protected:
  virtual void OnInitialize() = 0;
  virtual bool CompressedModules() const { return false; }
  void AddLoader(const std::string& id, std::shared_ptr<DataModuleLoader> loader);

 private:
  struct Entry {
    std::string id;
    std::shared_ptr<DataModuleLoader> loader;
  };
  Entry* FindEntry(std::string_view id);
  void EnsureInitialized();
  void TakeRecords(const StoredModules& modules);
  void LoadOrRepair(const std::string& id, DataModuleLoader& loader) const;

  bool m_Initialized = false;
  std::vector<Entry> m_Loaders;
  // Records of modules that have no loader, as they belong to a game that is loaded later or to a
  // newer version of this one: stored as they are, and handed over when a loader comes.
  std::map<std::string, ModuleRecord> m_DelayedLoaderData;
  engine::Ref<IDataChangeListener> m_DataChangeListener;
  engine::Ref<IUserDataStorage> m_Storage;
};

}  // namespace velmora
