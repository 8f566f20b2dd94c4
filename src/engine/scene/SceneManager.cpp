#include "engine/scene/SceneManager.h"

#include <algorithm>

#include "engine/data/AssetStore.h"
#include "engine/data/Copy.h"
#include "engine/draw/SpriteStore.h"
#include "engine/object/Disposal.h"
#include "engine/scene/ComponentCalls.h"
#include "engine/scene/Template.h"
#include "engine/scene/TemplateText.h"
#include "engine/task/Waits.h"

namespace engine {
namespace {

std::string PlaceOf(const std::string& scene) { return "scenes/" + scene; }

void Report(const SceneManager::Progress& progress, float value) {
  if (progress) progress(value);
}

Node* FindNodeBelow(const Node& node, std::string_view name, Search search) {
  for (const auto& child : node.GetChildren()) {
    if (search == Search::ActiveOnly && !child->IsActiveInTree()) continue;
    if (child->GetName() == name) return child.get();
    if (Node* found = FindNodeBelow(*child, name, search)) return found;
  }
  return nullptr;
}

}  // namespace

SceneManager& Scenes() {
  // Never destroyed: at the end of the process what the components use may be gone already.
  static SceneManager& manager = *new SceneManager();
  return manager;
}

Scene& SceneManager::Load(const std::string& name, SceneMode mode) {
  const std::string place = PlaceOf(name);
  const auto content = Template::FromJson(AssetStore::Main().ReadTextOf(place), place);
  return Open(name, content->GetOriginal(), mode);
}

Task<Scene*> SceneManager::LoadAsync(std::string name, SceneMode mode, Progress progress) {
  Report(progress, 0);
  co_await NextFrame();
  const std::shared_ptr<Template> content = co_await ReadTreeInBackground(PlaceOf(name));
  Report(progress, 0.5f);
  co_await NextFrame();
  Scene& scene = Open(name, content->GetOriginal(), mode);
  Report(progress, 1);
  co_return &scene;
}

Scene& SceneManager::Add(const std::string& name, const Template& content, SceneMode mode) {
  return Open(name, *CopyOf(content.GetOriginal()), mode);
}

Scene& SceneManager::Open(const std::string& name, const Node& tree, SceneMode mode) {
  if (mode == SceneMode::Single) UnloadAll();
  const auto scene = Make<Scene>(name);
  Node& root = scene->GetRoot();
  // Everything is in its place before the first component awakes.
  root.SetActive(false);
  for (const auto& child : std::vector(tree.GetChildren())) root.AddChild(child);
  m_Scenes.push_back(scene);
  m_Active = scene;
  root.SetActive(true);
  loaded.Emit(*scene);
  return *scene;
}

void SceneManager::Unload(Scene& scene) {
  const auto found = std::find_if(m_Scenes.begin(), m_Scenes.end(),
                                  [&](const auto& held) { return held.get() == &scene; });
  if (found == m_Scenes.end()) return;
  const std::shared_ptr<Scene> held = *found;
  m_Scenes.erase(found);
  held->Destroy();
  if (!m_Active && !m_Scenes.empty()) m_Active = m_Scenes.back();
  unloaded.Emit(held->GetName());
}

void SceneManager::UnloadAll() {
  while (!m_Scenes.empty()) Unload(*m_Scenes.back());
}

void SceneManager::Close() {
  UnloadAll();
  m_Kept.reset();
  FreeDestroyed();
}

Task<> SceneManager::UnloadAsync(Ref<Scene> scene, Progress progress) {
  Report(progress, 0);
  co_await NextFrame();
  if (scene) Unload(*scene);
  Report(progress, 1);
}

Scene* SceneManager::Find(std::string_view name) const {
  const auto found = std::find_if(m_Scenes.begin(), m_Scenes.end(),
                                  [&](const auto& scene) { return scene->GetName() == name; });
  return found == m_Scenes.end() ? nullptr : found->get();
}

Scene& SceneManager::GetKept() {
  if (!m_Kept) m_Kept = Make<Scene>("Kept");
  return *m_Kept;
}

std::vector<Scene*> SceneManager::AllScenes() {
  std::vector<Scene*> scenes;
  for (const auto& scene : m_Scenes) scenes.push_back(scene.get());
  if (m_Kept) scenes.push_back(m_Kept.get());
  return scenes;
}

Node* SceneManager::FindNode(std::string_view name, Search search) {
  for (const Scene* scene : AllScenes()) {
    if (Node* found = FindNodeBelow(scene->GetRoot(), name, search)) return found;
  }
  return nullptr;
}

Task<> SceneManager::UnloadUnusedAssets() {
  // What is still to be freed uses its assets.
  do co_await NextFrame();
  while (HasToFree());
  UnloadUnusedTemplates();
  SpriteStore::Main().ReleaseUnused();
}

void SceneManager::TellPause(bool isPaused) {
  for (const Scene* scene : AllScenes()) ComponentCalls::TellPause(scene->GetRoot(), isPaused);
}

void SceneManager::TellFocus(bool hasFocus) {
  for (const Scene* scene : AllScenes()) ComponentCalls::TellFocus(scene->GetRoot(), hasFocus);
}

void SceneManager::TellQuit() {
  for (const Scene* scene : AllScenes()) ComponentCalls::TellQuit(scene->GetRoot());
}

}  // namespace engine
