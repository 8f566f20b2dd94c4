#pragma once

#include <string>
#include <vector>

#include "engine/object/Ref.h"
#include "framework/screens/ScreenId.h"

namespace engine {
class Node;
}

namespace velmora {

class Screen;

// Settings that name the templates of screens implement this.
class IScreenSettingsAssetBundleLoader {
 public:
  virtual ~IScreenSettingsAssetBundleLoader() = default;
  // The name of the screen's template. Empty when these settings don't know the screen: then the
  // next ones are asked.
  virtual std::string GetScreenAsset(ScreenType type, const std::string& prefabKey) = 0;
};

// Makes screens from their templates. It asks its sources in the order in which they came.
class ScreenLoader final : public engine::Object {
 public:
  using Source = engine::Ref<IScreenSettingsAssetBundleLoader>;
  explicit ScreenLoader(std::vector<Source> sources) : m_Sources(std::move(sources)) {}

  void RegisterLoader(Source source) { m_Sources.push_back(std::move(source)); }
  void UnRegisterLoader(const Source& source) { std::erase(m_Sources, source); }

  // A new, inactive screen under the parent. Throws when no source knows it, and when its template
  // has no such screen, or one derived from it, on its top node.
  Screen& LoadScreen(ScreenType type, const std::string& prefabKey, engine::Node& parent) const;

 private:
  std::string GetTemplateName(ScreenType type, const std::string& prefabKey) const;

  std::vector<Source> m_Sources;
};

}  // namespace velmora
