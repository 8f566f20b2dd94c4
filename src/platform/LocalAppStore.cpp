#include "platform/LocalAppStore.h"

#include <algorithm>
#include <vector>

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/draw/SpriteStore.h"
#include "engine/log/Log.h"
#include "platform/IInstalledApps.h"
#include "platform/StoreSheet.h"

namespace velmora {
namespace {

using Packages = std::vector<std::string>;

std::filesystem::path ListFile() { return engine::DataFolder() / "Platform/InstalledApps.json"; }

Packages ReadList() {
  if (!std::filesystem::exists(ListFile())) return {};
  try {
    return engine::FromJson<Packages>(engine::ReadText(ListFile()), ListFile().string());
  } catch (const std::exception& error) {
    engine::LogError("Nothing is known of other apps: {}", error.what());
    return {};
  }
}

void Install(const std::string& packageName) {
  Packages packages = ReadList();
  if (std::ranges::count(packages, packageName)) return;
  packages.push_back(packageName);
  try {
    engine::WriteFile(ListFile(), engine::ToJson(packages, engine::JsonStyle::Indented));
  } catch (const engine::FileError& error) {
    engine::LogError("{} isn't installed: {}", packageName, error.what());
  }
}

std::string PictureOf(const std::string& packageName) {
  const std::string picture = "promo/" + packageName.substr(packageName.rfind('.') + 1);
  return engine::SpriteStore::Main().Has(picture) ? picture : "promo/default";
}

class LocalInstalledApps final : public IInstalledApps {
 public:
  bool Has(const std::string& packageName) const override {
    return std::ranges::count(ReadList(), packageName) > 0;
  }
};

}  // namespace

void OpenLocalAppStore(const std::string& packageName) {
  StoreSheet::ShowApp(PictureOf(packageName), [packageName](bool isInstalled) {
    if (isInstalled) Install(packageName);
  });
}

PlatformService<IInstalledApps>& InstalledApps() {
  static PlatformService<IInstalledApps> service(std::make_shared<LocalInstalledApps>());
  return service;
}

}  // namespace velmora
