#include "slots/screens/SlotCanvas.h"

#include <gtest/gtest.h>

#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "framework/services/Locator.h"
#include "services/ads/SlotsApplovinAdsService.h"

namespace velmora {
namespace {

class PlaceNote final : public engine::Component, public ISlotResizeListener {
  ENGINE_TYPE(PlaceNote)
 public:
  void RefreshSize() override { y = GetNode().ToWorld({}).y; }
  float y = 0;
};
ENGINE_DESCRIBE(PlaceNote) {}

TEST(SlotCanvasTest, LeavesRoomForTheAdBanner) {
  const auto context = engine::Make<AppContext>();
  const auto services = engine::Make<DependencyLocator>(nullptr);
  services->Register(engine::Make<SlotsApplovinAdsService>());
  context->SetServiceLocator(services);
  const auto stage = engine::Template::FromJson(
      R"({"Canvas": {}, "SlotCanvas": {"SlotLayoutTransform": "Layout"}, "Children": [
        {"Name": "Layout", "Anchor": "fill", "Children": [{"Anchor": "bottom", "PlaceNote": {}}]}]})",
      "stage");
  auto scene = engine::Make<engine::Scene>("Test");
  engine::Node& node = engine::Instantiate(*stage, scene->GetRoot());
  auto& canvas = *node.Find<SlotCanvas>();
  const auto& note = *node.FindInChildren<PlaceNote>();
  canvas.Initialize(engine::Ref<IContext>(context));
  const float before = note.y;
  canvas.ProcessBannerHeight(90);
  EXPECT_NEAR(note.y - before, 90, 0.1);
  canvas.DeInitialize();
  scene.reset();
  engine::FreeDestroyed();
}

}  // namespace
}  // namespace velmora
