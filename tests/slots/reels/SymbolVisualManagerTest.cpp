#include "slots/reels/SymbolVisualManager.h"

#include "engine/scene/Node.h"
#include "slots/reels/ReelsTest.h"

namespace velmora {
namespace {

TEST_F(ReelsTest, GiveTheirPicturesToWidgets) {
  const TestReels reels = Orchard(R"(, "Symbols/Cherry.SymbolVisualManager": {
      "SymbolImage": "Picture", "SymbolVisual": [{"Type": "Base", "Sprite": "golden-orchard/cherry"}]},
    "Symbols/Cherry.Children": [{"Name": "Picture", "Image": "golden-orchard/lemon"}])");
  const auto cherry = reels.widget->GetSymbolVisual(Setting<SlotSymbolSettings>("Cherry"));
  auto& visuals = *cherry->GetNode().Find<SymbolVisualManager>();
  const engine::Image& image = *cherry->GetNode().FindChild("Picture")->Find<engine::Image>();
  const auto shows = [&image](const char* picture) {
    return image.GetSprite() == engine::Sprite::FindByName(picture);
  };
  visuals.SetSymbolVisual(VisualType::SpinBlurred);
  EXPECT_TRUE(shows("golden-orchard/cherry-blurred"));
  visuals.SetSymbolVisual(VisualType::RadialBlurred);
  EXPECT_TRUE(shows("golden-orchard/cherry-blurred")) << "there is no other";
  reels.widget->ReturnSymbolVisual(*cherry);
  EXPECT_TRUE(shows("golden-orchard/cherry"));
  visuals.SetSymbolVisual({VisualType::Base, engine::Sprite::FindByName("golden-orchard/bell")});
  visuals.SetBaseVisual();
  EXPECT_TRUE(shows("golden-orchard/bell"));
}

}  // namespace
}  // namespace velmora
