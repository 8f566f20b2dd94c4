#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/object/Signal.h"
#include "engine/scene/Scene.h"
#include "engine/task/Task.h"

namespace engine {

class Template;

enum class SceneMode {
  Single,    // in place of all others
  Additive,  // beside them
};

// The loaded scenes, in the order in which they came. Each is a template of content/scenes whose
// children become its topmost nodes.
//
//   Scene* hub = co_await Scenes().LoadAsync("hub", SceneMode::Additive);
class SceneManager {
 public:
  using Progress = std::function<void(float)>;  // gets 0 to 1

  // Throw when there is no such scene or it can't be read; nothing has changed then.
  Scene& Load(const std::string& name, SceneMode mode = SceneMode::Single);
  Scene& Add(const std::string& name, const Template& content, SceneMode mode);
  Task<Scene*> LoadAsync(std::string name, SceneMode mode = SceneMode::Single,
                         Progress progress = {});
  void Unload(Scene& scene);
  Task<> UnloadAsync(Ref<Scene> scene, Progress progress = {});
  void UnloadAll();

  Signal<Scene&> loaded;                // its components have awoken
  Signal<const std::string&> unloaded;  // by name: it is gone

  const std::vector<std::shared_ptr<Scene>>& GetScenes() const { return m_Scenes; }
  Scene* Find(std::string_view name) const;
  // The one that was loaded last, until another is chosen.
  Scene* GetActive() const { return m_Active.Get(); }
  void SetActive(Scene& scene) { m_Active = scene; }

  // A scene that no load ends, for what outlives the others: Keep(node) moves it there.
  Scene& GetKept();
  void Keep(Node& node) { node.SetParent(GetKept().GetRoot(), Moving::KeepWorld); }

  // In all scenes and among the kept nodes; null if there is none.
  template <typename T>
  T* FindComponent(Search search = Search::ActiveOnly);
  Node* FindNode(std::string_view name, Search search = Search::ActiveOnly);

  // Lets go of templates that nobody uses; finished when that is done.
  Task<> UnloadUnusedAssets();

  // The program's: tell all active components.
  void TellPause(bool isPaused);
  void TellFocus(bool hasFocus);
  void TellQuit();
  // Ends everything, kept nodes too: before the program or a test ends.
  void Close();

 private:
  // Takes all that is below the node.
  Scene& Open(const std::string& name, const Node& tree, SceneMode mode);
  std::vector<Scene*> AllScenes();

  std::vector<std::shared_ptr<Scene>> m_Scenes;
  std::shared_ptr<Scene> m_Kept;
  Ref<Scene> m_Active;
};

SceneManager& Scenes();

template <typename T>
T* SceneManager::FindComponent(Search search) {
  for (const Scene* scene : AllScenes()) {
    if (T* found = scene->GetRoot().FindInChildren<T>(search)) return found;
  }
  return nullptr;
}

}  // namespace engine
