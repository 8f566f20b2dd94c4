#include "slots/presentation/SlotPlace.h"

#include <gtest/gtest.h>

#include "engine/draw/MadeContent.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"
#include "HasContent.h"

namespace velmora {
namespace {

using engine::Node;

TEST(SlotPlaceTest, GoesToTheFeatureAndBack) {
  if (!HasContent()) GTEST_SKIP();
  engine::LoadPicturesAndFonts();
  auto scene = engine::Make<engine::Scene>("Test");
  Node& place = Instantiate(*engine::Template::FromJson(R"({
      "SlotPlace": {"FeatureView": "slots/throne-room"}, "Children": [{"Name": "Base"}]})",
                                                        "place"),
                            scene->GetRoot());
  auto& slotPlace = *place.Find<SlotPlace>();
  const Node& base = *place.FindChild("Base");

  engine::Forget(slotPlace.ShowFeature());
  engine::Frames().Run(0.4);
  EXPECT_TRUE(base.IsActive() && slotPlace.GetFeatureView()->IsActive());
  engine::Frames().Run(0.5);
  EXPECT_FALSE(base.IsActive());

  // Back, but the feature goes on before that has ended.
  engine::Forget(slotPlace.ShowBase());
  engine::Frames().Run(0.4);
  engine::Forget(slotPlace.ShowFeature());
  engine::Frames().Run(1);
  EXPECT_FALSE(base.IsActive());
  ASSERT_TRUE(slotPlace.GetFeatureView());

  engine::Forget(slotPlace.ShowBase());
  engine::Frames().Run(1);
  EXPECT_TRUE(base.IsActive());
  EXPECT_FALSE(slotPlace.GetFeatureView());
  scene.reset();
  engine::FreeDestroyed();
}

}  // namespace
}  // namespace velmora
