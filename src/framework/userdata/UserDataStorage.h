#pragma once

#include "engine/object/Ref.h"
#include "engine/task/Task.h"
#include "framework/userdata/ModuleRecord.h"

namespace velmora {

// The owner of the player's data, as storages see it.
class IUserDataSave {
 public:
  virtual ~IUserDataSave() = default;
  // Replaces the whole profile: modules that are not named start with defaults. Fails as a whole
  // when a record can't be read; then load another.
  virtual void Load(const StoredModules& modules) = 0;
  // Throws what makes a record unreadable.
  virtual void Check(const StoredModule& module) = 0;
  // Every module that can be stored, when at least one has changed or `force` is set; else nothing.
  virtual StoredModules SaveChanged(bool force) = 0;
  // Writing them failed: what was changed counts as changed again and comes with the next save.
  virtual void MarkUnsaved(const StoredModules& modules) = 0;
};

class IUserDataStorage {
 public:
  virtual ~IUserDataStorage() = default;
  virtual engine::Task<> Load(engine::Ref<IUserDataSave> userData) = 0;
  // Throws when something could not be written; that is tried again with the next call.
  virtual void Save(IUserDataSave& userData, bool force) = 0;
  // For who must know that a save can't get lost: its number, and whether the next start loads it
  // or a later one, whatever other devices have written.
  virtual int64_t LastSave() const { return 0; }
  virtual bool DoesCount(int64_t save) const { return true; }
  // The last good copy of a module whose record turned out to be damaged after Load; empty when
  // there is none. The damaged one is kept for whoever looks into it.
  virtual std::string TakeLastCopy(const std::string& moduleId) = 0;
  // Removes the stored profile. Fails when something of it may be left.
  virtual engine::Task<> Clear() = 0;
};

}  // namespace velmora
