#pragma once

#include <string_view>
#include <typeinfo>

#include "engine/data/Fields.h"
#include "engine/object/Ref.h"

namespace velmora {

class DataModule;

class IDataChangeListener {
 public:
  virtual ~IDataChangeListener() = default;
  virtual void OnDataChanged(DataModule& module) = 0;
};

// The player's data as services see it:
//
//   const auto shop = context->UserData().Get<ShopUserData>();
class IDataModuleProvider {
 public:
  virtual ~IDataModuleProvider() = default;

  // The id is needed only where several modules have one class. Nothing found is logged.
  template <typename T>
  engine::Ref<T> Get(std::string_view moduleId = "") {
    return engine::Ref<T>(static_cast<T*>(Find(typeid(T), moduleId)));
  }
  virtual DataModule* Find(const std::type_info& type, std::string_view moduleId) = 0;
};

// One area of the player's progress: described fields that are saved as JSON. After a change call
// MarkAsDirty; nothing else saves it.
class DataModule : public engine::Object {
 public:
  void MarkAsDirty(bool silent = false);
  void Saved() { m_Dirty = false; }
  bool IsDirty() const { return m_Dirty; }

  // Called when all modules are loaded. An override may look up others and calls this one.
  virtual void Initialize(IDataModuleProvider& dataModuleProvider,
                          engine::Ref<IDataChangeListener> changeListener);

 private:
  engine::Ref<IDataChangeListener> m_ChangeListener;
  bool m_Dirty = false;
};

// Every module class of version 2 or later takes over the data of the version before.
class IDataMigration {
 public:
  virtual ~IDataMigration() = default;
  virtual void MigrateData(DataModule& oldData) = 0;
};

}  // namespace velmora
