#include "engine/data/AssetStore.h"

#include "engine/data/Copy.h"
#include "engine/data/Files.h"
#include "engine/log/Log.h"
#include "engine/task/Waits.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

std::string NameOf(const std::string& path) { return path.substr(path.rfind('/') + 1); }

bool IsAsset(const fs::path& file) {
  return file.extension() == ".json" || file.extension() == ".txt";
}

// "Shop[B]" belongs to "Shop".
bool IsSubAsset(const std::string& name, const std::string& asset) {
  return name.size() > asset.size() + 1 && name.starts_with(asset) && name[asset.size()] == '[' &&
         name.back() == ']';
}

}  // namespace

// What can be made of a file without touching objects, and so on any thread.
struct AssetStore::File {
  explicit File(const fs::path& file, const std::string& source) {
    text = ReadText(file);
    if (file.extension() == ".json") {
      json = std::make_unique<JsonDocument>(std::move(text), source, JsonUse::Content);
    }
  }

  std::string text;
  std::unique_ptr<JsonDocument> json;
};

std::shared_ptr<Asset> LoadAsset(const std::string& path) {
  return AssetStore::Main().Load<Asset>(path);
}

AssetStore& AssetStore::Main() {
  static AssetStore* const store = [] {
    auto* made = new AssetStore;  // objects that outlive everything may still ask
    made->SetFolder(GameFolder() / "content");
    return made;
  }();
  return *store;
}

void AssetStore::SetFolder(fs::path folder) {
  m_Folder = std::move(folder);
  m_Loaded.clear();
  m_Bundles.clear();
  std::error_code ignored;
  for (const auto& entry : fs::directory_iterator(m_Folder, ignored)) {
    if (entry.path().extension() == ".bundle") m_Bundles.push_back(entry.path().filename());
  }
  std::sort(m_Bundles.begin(), m_Bundles.end());
}

void AssetStore::AddBundle(const std::string& name) {
  const fs::path folder = name + ".bundle";
  if (std::find(m_Bundles.begin(), m_Bundles.end(), folder) == m_Bundles.end()) {
    m_Bundles.push_back(folder);
  }
}

void AssetStore::SetLocator(std::function<std::string(const AssetLocation&)> locator) {
  m_Locator = std::move(locator);
}

std::vector<fs::path> AssetStore::Folders() const {
  std::vector<fs::path> folders = {m_Folder};
  for (const fs::path& bundle : m_Bundles) {
    folders.push_back(m_Locator ? fs::path(m_Locator({true, m_Folder / bundle}))
                                : m_Folder / bundle);
  }
  return folders;
}

// Empty: there is none.
fs::path AssetStore::FindIn(const std::vector<fs::path>& folders, const std::string& path) {
  // Remote data may name assets: it must not reach other files.
  const bool isOutside = path.starts_with('/') || path.find("..") != std::string::npos;
  if (path.empty() || isOutside) return {};
  for (const fs::path& folder : folders) {
    for (const char* extension : {".json", ".txt"}) {
      fs::path file = folder / (path + extension);
      if (fs::exists(file)) return file;
    }
  }
  return {};
}

fs::path AssetStore::FileOf(const std::string& path) const {
  const fs::path file = FindIn(Folders(), path);
  return m_Locator && !file.empty() ? fs::path(m_Locator({false, file})) : file;
}

std::string AssetStore::ReadTextOf(const std::string& path) const { return MakeTextReader()(path); }

std::function<std::string(const std::string&)> AssetStore::MakeTextReader() const {
  return [folders = Folders()](const std::string& path) {
    const fs::path file = FindIn(folders, path);
    if (file.empty()) throw FileError("There is no " + path);
    return ReadText(file);
  };
}

std::vector<std::string> AssetStore::PathsFrom(const std::string& path) const {
  std::vector<std::string> beside;
  std::vector<std::string> below;
  std::error_code ignored;
  for (const fs::path& folder : Folders()) {
    const auto pathOf = [&](const fs::path& file) {
      return fs::path(file).replace_extension().lexically_relative(folder).generic_string();
    };
    for (const auto& entry : fs::directory_iterator((folder / path).parent_path(), ignored)) {
      const std::string name = entry.path().stem();
      if (IsAsset(entry) && IsSubAsset(name, NameOf(path))) beside.push_back(pathOf(entry));
    }
    for (const auto& entry : fs::recursive_directory_iterator(folder / path, ignored)) {
      if (IsAsset(entry)) below.push_back(pathOf(entry));
    }
  }
  std::sort(beside.begin(), beside.end());
  std::sort(below.begin(), below.end());
  std::vector<std::string> all = {path};
  all.insert(all.end(), beside.begin(), beside.end());
  all.insert(all.end(), below.begin(), below.end());
  return all;
}

std::shared_ptr<Asset> AssetStore::Find(const std::string& path) const {
  const auto loaded = m_Loaded.find(path);
  return loaded == m_Loaded.end() ? nullptr : loaded->second.lock();
}

std::shared_ptr<Asset> AssetStore::LoadAny(const std::string& path) {
  if (auto loaded = Find(path)) return loaded;
  const fs::path file = FileOf(path);
  if (file.empty()) return nullptr;
  try {
    return Create(path, File(file, path));
  } catch (const std::exception& error) {
    LogWarning("{}", error.what());
    return nullptr;
  }
}

Task<std::shared_ptr<Asset>> AssetStore::LoadInBackground(std::string path) {
  if (auto loaded = Find(path)) co_return loaded;
  const fs::path place = FileOf(path);
  if (place.empty()) co_return nullptr;
  try {
    const auto file =
        co_await RunOnPool([place, path] { return std::make_shared<File>(place, path); });
    // Somebody may have been faster.
    auto loaded = Find(path);
    co_return loaded ? loaded : Create(path, *file);
  } catch (const std::exception& error) {
    LogWarning("{}", error.what());
  }
  co_return nullptr;
}

std::shared_ptr<Asset> AssetStore::Create(const std::string& path, const File& file) {
  if (file.json) return CreateObject(path, *file.json);
  auto asset = Make<TextAsset>();
  asset->text = file.text;
  asset->SetName(NameOf(path));
  m_Loaded[path] = asset;
  asset->OnEnabled();
  return asset;
}

std::shared_ptr<Asset> AssetStore::CreateObject(const std::string& path,
                                                const JsonDocument& document) {
  std::shared_ptr<Asset> asset;
  const JsonValue* className = document.Root().Find("$type");
  const std::string name = NameOf(path);
  if (className && className->GetKind() == JsonValue::Kind::Text) {
    asset = CreateByName<Asset>(className->Text());
    if (!asset)
      throw JsonError(fmt::format("{}: there is no asset class {}", path, className->Text()));
  } else if (const size_t bracket = path.rfind('['); bracket != std::string::npos) {
    if (const auto original = LoadAny(path.substr(0, bracket))) asset = CopyOf(*original);
  }
  if (!asset) throw JsonError(path + ": \"$type\" must name a class");
  asset->SetName(name);
  m_Loaded[path] = asset;  // now already, as assets may refer to each other
  // One that names no class is a copy of another and lists what differs.
  className ? PopulateFromJson(*asset, document) : PatchFromJson(*asset, document);
  asset->OnEnabled();
  return asset;
}

void AssetStore::Unload(Asset& asset) {
  std::erase_if(m_Loaded, [&asset](const auto& entry) {
    const auto loaded = entry.second.lock();
    return !loaded || loaded.get() == &asset;
  });
  asset.Destroy();
}

}  // namespace engine
