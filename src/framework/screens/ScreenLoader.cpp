/*
 * Finds the template name of a screen, copies that template and hangs the copy under the parent,
 * where it stays inactive until it is shown.
 */
#include "framework/screens/ScreenLoader.h"

#include <fmt/format.h>

#include "engine/data/Copy.h"
#include "engine/scene/Template.h"
#include "framework/screens/Screen.h"

namespace velmora {

// The first source with a non-empty answer wins: if the first two both know the screen, the second
// isn't asked. A null source counts as one that doesn't know it.
std::string ScreenLoader::GetTemplateName(ScreenType type, const std::string& prefabKey) const {
  for (const Source& source : m_Sources) {
    std::string name = source ? source->GetScreenAsset(type, prefabKey) : std::string();
    if (!name.empty()) return name;
  }
  throw std::runtime_error(fmt::format("No settings name a template for {}{}", type.Name(),
                                       prefabKey.empty() ? "" : " \"" + prefabKey + "\""));
}

Screen& ScreenLoader::LoadScreen(ScreenType type, const std::string& prefabKey,
                                 engine::Node& parent) const {
  const std::string name = GetTemplateName(type, prefabKey);
  const auto original = engine::Template::FindByName(name);
  if (!original) throw std::runtime_error(fmt::format("{} has no template {}", type.Name(), name));

  const std::shared_ptr<engine::Node> node = engine::CopyOf(original->GetOriginal());
  auto* const screen = node->Find<Screen>();
  // The copy has no parent yet, so throwing here leaves the scene's nodes as they were.
  if (!screen || !type.Fits(*screen)) {
    throw std::runtime_error(
        fmt::format("The template {} has no {} on its top node", name, type.Name()));
  }
  // Before it joins the scene: nothing on it awakes until it is shown.
  node->SetActive(false);
  parent.AddChild(node);
  return *screen;
}

}  // namespace velmora
