#pragma once

#include <optional>

#include "engine/object/Signal.h"
#include "framework/services/Lifecycle.h"
#include "framework/userdata/DataManager.h"

namespace velmora {

// Saves at once what must not be lost, such as a purchase.
class IUserDataFlush {
 public:
  virtual ~IUserDataFlush() = default;
  // The number of that save; none when it could not be written.
  virtual std::optional<int64_t> ForceSave() = 0;
  // Whether it can't get lost any more: also not by the copy of another device.
  virtual bool DoesCount(int64_t save) const = 0;
};

// Owns the player's data. Changes are saved with the next frame and at the end; what could not be
// written is tried again after a while.
class User final : public engine::Object,
                   public IDataChangeListener,
                   public IInitialize,
                   public IUpdateable,
                   public IUserDataFlush {
 public:
  User(std::shared_ptr<DataManager> dataModules, engine::Ref<IUserDataStorage> storage);

  engine::Task<> Load();
  // Deletes everything that is stored of the player. Nothing is saved any more then: the caller
  // ends the program.
  engine::Task<> ClearAllData();

  void Initialize() override {}
  void DeInitialize() override;
  void OnDataChanged(DataModule& module) override;
  void OnUpdate() override;
  std::optional<int64_t> ForceSave() override;
  bool DoesCount(int64_t save) const override {
    return m_UserDataStorage && m_UserDataStorage->DoesCount(save);
  }

  // Whether what the player does now will still be there at the next start, as far as is known.
  bool IsProgressKept() const;

  engine::Signal<DataModule&> dataModuleChanged;

 private:
  void Save(bool force);

  std::shared_ptr<DataManager> m_DataModules;
  engine::Ref<IUserDataStorage> m_UserDataStorage;
  bool m_MustSave = false;
  bool m_HasFailed = false;  // the last save
  double m_NextTry = 0;
};

}  // namespace velmora
