#pragma once

#include <array>
#include <memory>

#include "framework/userdata/DataModule.h"
#include "framework/userdata/ModuleRecord.h"

namespace velmora {

// Owns the stored record of one module id and the live module read from it. Old records are read by
// the class of their own version and migrated step by step to the newest.
class DataModuleLoader : public engine::Object {
 public:
  const ModuleRecord& Record() const { return m_Record; }
  void SetRecord(ModuleRecord record) { m_Record = std::move(record); }

  // A module that lives only while the game runs is never written.
  virtual bool IsSerializable() const { return true; }

  // Builds the live module from the record. Throws when that can't be read.
  void Load();
  // Throws what Load would throw with this record, and changes nothing.
  void Check(const ModuleRecord& record) const { Build(record); }

  const std::shared_ptr<DataModule>& CurrentData() const { return m_CurrentData; }
  // Refreshes the record from the live module if that has changed or `force` is set; whether it
  // did.
  bool Save(bool force, bool compressed);

 protected:
  // A new module of that version; null when there is none.
  virtual std::shared_ptr<DataModule> GetDataModule(int version) const = 0;

 private:
  struct Built {
    std::shared_ptr<DataModule> module;
    int version;
  };
  Built Build(const ModuleRecord& record) const;

  ModuleRecord m_Record;
  std::shared_ptr<DataModule> m_CurrentData;
  int m_CurrentVersion = 0;
};

// A loader for the given module classes, version 1 first.
template <typename... Versions>
class VersionedLoader : public DataModuleLoader {
 protected:
  std::shared_ptr<DataModule> GetDataModule(int version) const override {
    using Make = std::shared_ptr<DataModule> (*)();
    static constexpr std::array<Make, sizeof...(Versions)> kMakers = {
        [] { return std::shared_ptr<DataModule>(engine::Make<Versions>()); }...};
    const size_t index = static_cast<size_t>(version) - 1;
    return index < kMakers.size() ? kMakers[index]() : nullptr;
  }
};

}  // namespace velmora
