#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "engine/task/Task.h"

namespace engine {

class JsonDocument;

// What the store is about to read from.
struct AssetLocation {
  bool isBundle = false;  // a folder NAME.bundle of assets that are delivered together
  std::string id;         // its path in the game's own folder
};

// The assets in the files of a folder, by their path without extension: "Settings/Shop". A .json
// names its class in "$type", a .txt is a TextAsset. A sub-asset stands beside its asset, with an
// addition in brackets: "Settings/Shop[B]"; it names no class if it differs from the asset only in
// what it lists.
//
//   auto shop = AssetStore::Main().Load<ShopSettings>("Settings/Shop");
//
// The store keeps nothing alive: who loads an asset holds it. While somebody does, everybody gets
// the same one.
class AssetStore {
 public:
  // Where the game's own assets are: its folder `content`, unless the program says otherwise.
  static AssetStore& Main();

  // Forgets what was loaded.
  void SetFolder(std::filesystem::path folder);
  const std::filesystem::path& Folder() const { return m_Folder; }
  // A bundle that the folder doesn't have: the locator knows where it is, once it was delivered.
  void AddBundle(const std::string& name);
  // Answers with the path to read a location from. Asked each time.
  void SetLocator(std::function<std::string(const AssetLocation&)> locator);

  // Null when there is none or when it is no T.
  template <typename T>
  std::shared_ptr<T> Load(const std::string& path) {
    return std::dynamic_pointer_cast<T>(LoadAny(path));
  }
  // The asset, its sub-assets and all assets below the path, as far as they are T.
  template <typename T>
  std::vector<std::shared_ptr<T>> LoadAll(const std::string& path) {
    std::vector<std::shared_ptr<T>> found;
    for (const std::string& each : PathsFrom(path)) {
      if (auto asset = Load<T>(each)) found.push_back(std::move(asset));
    }
    return found;
  }
  // Reads the file on another thread.
  Task<std::shared_ptr<Asset>> LoadInBackground(std::string path);

  // The text of a file that is no asset, such as a scene, by its path without extension. Throws
  // when there is none.
  std::string ReadTextOf(const std::string& path) const;
  // Does the same on any thread, with the bundles that are there now.
  std::function<std::string(const std::string& path)> MakeTextReader() const;

  // Ends the asset for everybody; the next load reads its file again.
  void Unload(Asset& asset);

 private:
  struct File;

  std::shared_ptr<Asset> LoadAny(const std::string& path);
  std::shared_ptr<Asset> Find(const std::string& path) const;
  std::shared_ptr<Asset> Create(const std::string& path, const File& file);
  std::shared_ptr<Asset> CreateObject(const std::string& path, const JsonDocument& document);
  std::vector<std::filesystem::path> Folders() const;
  static std::filesystem::path FindIn(const std::vector<std::filesystem::path>& folders,
                                      const std::string& path);
  std::filesystem::path FileOf(const std::string& path) const;
  std::vector<std::string> PathsFrom(const std::string& path) const;

  std::filesystem::path m_Folder;
  std::vector<std::filesystem::path> m_Bundles;
  std::function<std::string(const AssetLocation&)> m_Locator;
  std::map<std::string, std::weak_ptr<Asset>> m_Loaded;
};

}  // namespace engine
