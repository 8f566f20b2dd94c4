#include "engine/scene/SceneManager.h"

#include <gmock/gmock.h>

#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

using testing::ElementsAre;

std::vector<std::string> g_Calls;

class Listener final : public Component {
  ENGINE_TYPE(Listener)

  void Note(std::string_view call) { g_Calls.push_back(fmt::format("{} {}", m_Name, call)); }
  void OnAwake() override {
    // Everything of the scene is there before anybody awakes.
    Note(GetNode().GetScene()->GetRoot().FindChild("Last") ? "awake" : "too early");
  }
  void OnRemoved() override { Note("removed"); }
  void OnPause(bool isPaused) override { Note(isPaused ? "paused" : "goes on"); }

  std::string m_Name;
};
ENGINE_DESCRIBE(Listener) { fields.Add("Name", m_Name); }

TEST(SceneManagerTest, ScenesComeAndGoWithAllTheirObjects) {
  SceneManager scenes;
  g_Calls.clear();
  scenes.loaded.Connect([](Scene& scene) { g_Calls.push_back(scene.GetName() + " loaded"); });
  scenes.unloaded.Connect([](const std::string& name) { g_Calls.push_back(name + " unloaded"); });
  const auto content = [](const char* name) {
    return Template::FromJson(fmt::format(R"({{"Children": [
        {{"Name": "First", "Listener": {{"Name": "{}"}}, "Children": [{{"Name": "Deep"}}]}},
        {{"Name": "Last"}}]}})",
                                          name),
                              name);
  };
  const auto hub = content("hub"), slot = content("slot");
  const auto before = LivingObjects();

  scenes.Add("hub", *hub, SceneMode::Single);
  Scene& second = scenes.Add("slot", *slot, SceneMode::Additive);
  EXPECT_THAT(std::exchange(g_Calls, {}),
              ElementsAre("hub awake", "hub loaded", "slot awake", "slot loaded"));
  EXPECT_EQ(scenes.GetActive(), &second);
  EXPECT_EQ(scenes.FindNode("Deep")->GetScene(), scenes.Find("hub"));
  scenes.Find("hub")->GetRoot().SetActive(false);
  EXPECT_EQ(scenes.FindNode("Deep")->GetScene(), &second);

  scenes.TellPause(true);
  scenes.Keep(*scenes.FindNode("Deep"));
  Forget(scenes.UnloadAsync(second));
  Frames().Step(1.0 / 60);
  scenes.TellPause(false);
  scenes.Add("hub", *hub, SceneMode::Single);
  EXPECT_THAT(std::exchange(g_Calls, {}),
              ElementsAre("slot paused", "slot removed", "slot unloaded", "hub removed",
                          "hub unloaded", "hub awake", "hub loaded"));
  EXPECT_EQ(scenes.GetKept().GetRoot().GetChildren().size(), 1u);

  scenes.Close();
  EXPECT_EQ(LivingObjects(), before);
  EXPECT_THROW(scenes.Load("no-such-scene"), std::runtime_error);
}

}  // namespace
}  // namespace engine
