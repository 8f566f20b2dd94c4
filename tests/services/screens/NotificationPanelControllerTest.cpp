#include "services/screens/NotificationPanelController.h"

#include <gmock/gmock.h>

#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"

namespace velmora {
namespace {

using Behaviour = NotificationPanelController::VisibleClickBehaviour;

TEST(NotificationPanelControllerTest, ShowsPanelsOneAfterAnother) {
  const auto scene = engine::Template::FromJson(R"({"Children": [{
    "NotificationPanelController": {"Panels": ["A", "B"], "HoldDuration": 2},
    "Children": [{"Name": "A", "Position": [0, 90]}, {"Name": "B", "Position": [0, 90]}]}]})",
                                                "scene");
  engine::Scenes().Add("scene", *scene, engine::SceneMode::Single);
  auto& panels = *engine::Scenes().FindComponent<NotificationPanelController>();
  const auto seen = [&] {
    std::string names;
    for (const auto& panel : panels.GetNode().GetChildren()) {
      if (panel->IsActive()) names += panel->GetName();
    }
    return names;
  };
  std::string calls;
  const auto show = [&](size_t panel, Behaviour behaviour) {
    const std::string name(1, char('A' + panel));
    panels.ShowPanel(
        panel, behaviour, [&calls, name] { calls += "+" + name; },
        [&calls, name] { calls += "-" + name; });
  };

  show(0, Behaviour::DoNothing);
  show(1, Behaviour::DoNothing);
  show(1, Behaviour::DoNothing);  // it waits already
  engine::Frames().Run(1.5);
  EXPECT_EQ(seen(), "A");
  EXPECT_EQ(panels.GetNode().FindChild("A")->GetAnchoredPosition().y, 0);
  show(0, Behaviour::ExtendShowTime);
  engine::Frames().Run(1.5);
  EXPECT_EQ(seen(), "A");
  engine::Frames().Run(1);
  EXPECT_EQ(seen(), "B");
  show(1, Behaviour::AutoHide);
  engine::Frames().Run(1);
  EXPECT_EQ(seen(), "");
  EXPECT_EQ(calls, "+A-A+B-B");

  // The player leaves the scene while one shows.
  show(0, Behaviour::DoNothing);
  engine::Frames().Run(1);
  panels.GetNode().SetActive(false);
  EXPECT_EQ(calls, "+A-A+B-B+A-A");
  panels.GetNode().SetActive(true);
  engine::Frames().Run(1);
  EXPECT_EQ(seen(), "");

  engine::Scenes().UnloadAll();
  engine::EndAllWaits();
  engine::FreeDestroyed();
}

}  // namespace
}  // namespace velmora
