#pragma once

#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "slots/outcome/GameSettingsTest.h"
#include "TestFolder.h"

namespace velmora {

// With a copy of the game's settings whose files a test may change before it loads them.
class ChangedSettingsTest : public GameSettingsTest {
 protected:
  ChangedSettingsTest() {
    BaseSettingsManager::Unload();
    Restore();
    engine::AssetStore::Main().SetFolder(m_Folder.Path());
  }
  ~ChangedSettingsTest() override {
    BaseSettingsManager::Unload();
    engine::AssetStore::Main().SetFolder(engine::GameFolder() / "content");
  }

  void Load() { context->SetSettings(BaseSettingsManager::LoadSetting()); }
  void Restore() {
    const auto content = engine::GameFolder() / "content";
    const auto options = std::filesystem::copy_options::recursive |
                         std::filesystem::copy_options::overwrite_existing;
    std::filesystem::copy(content / "Settings", m_Folder / "Settings", options);
    std::filesystem::copy(content / "SettingsManager.json", m_Folder.Path(), options);
  }
  // The file by its path in Settings, without extension.
  std::filesystem::path File(std::string_view setting) const {
    return m_Folder / "Settings" / fmt::format("{}.json", setting);
  }

 private:
  TestFolder m_Folder;
};

}  // namespace velmora
