#pragma once

#include <functional>
#include <stdexcept>

#include "framework/userdata/UserDataStorage.h"

namespace velmora {

// Holds what the last save has written, as a disk does when the game is killed.
class MemoryStorage final : public engine::Object, public IUserDataStorage {
 public:
  engine::Task<> Load(engine::Ref<IUserDataSave> userData) override {
    userData->Load(saved);
    return {};
  }
  void Save(IUserDataSave& userData, bool force) override {
    if (isCut) return;
    const StoredModules modules = userData.SaveChanged(force);
    if (isFull) {
      userData.MarkUnsaved(modules);
      throw std::runtime_error("disk full");
    }
    if (modules.empty()) return;
    saved = modules;
    onSave();
  }
  std::string TakeLastCopy(const std::string&) override { return ""; }
  engine::Task<> Clear() override { return {}; }

  StoredModules saved;
  std::function<void()> onSave = [] {};
  bool isFull = false;
  bool isCut = false;  // the game was killed
};

}  // namespace velmora
