#pragma once

#include "economy/levels/GameUnlockingService.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/ScrollView.h"
#include "engine/scene/Template.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/screens/ISeldomScreen.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Shows what opens at which level, along a path with a stone for each.
class LevelRoadScreen final : public AnimatedScreenView<LevelRoadScreen>,
                              public ISeldomScreen,
                              public IInitializeWithContext<IContext> {
  ENGINE_TYPE(LevelRoadScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  struct Milestone {
    int level = 0;
    std::string name;
    std::string slot;     // the template of its thumbnail
    std::string picture;  // or the name of one
  };

  engine::Task<> OnSetupBeforeShow() override;
  engine::Task<> OnFadeIn() override;
  void OnResized() override;

  std::vector<Milestone> FindMilestones() const;
  void PlaceStones(const std::vector<Milestone>& milestones);
  // Behind its stone, or beside the sign that ends there; tells where this one ends.
  float PlaceSign(const Milestone& milestone, float end);
  void ShowNext(const std::vector<Milestone>& milestones);
  engine::Node& Place(const engine::Template& original, engine::Vec2 place);
  engine::Task<> HopTo(int level);

  engine::Ref<engine::Node> m_World;  // as high as the picture, and scaled to the display
  engine::Ref<engine::ScrollView> m_Scroll;
  engine::Ref<engine::Node> m_Things;  // stones and signs
  engine::Ref<engine::Node> m_Badge;
  engine::Ref<engine::Label> m_BadgeLevel;
  engine::Ref<engine::Label> m_NextText;
  std::shared_ptr<engine::Template> m_DoneStone, m_AheadStone, m_DonePlinth, m_AheadPlinth;
  std::shared_ptr<engine::Template> m_SlotSign, m_PictureSign;
  std::string m_AlbumPicture, m_CityPicture;
  AudioActionSettingsId m_HopSound;

  engine::Ref<SlotUnlockSettings> m_SlotUnlocking;
  engine::Ref<LevelProgressService> m_Levels;
};

// The signpost in the lobby that leads there.
class LevelRoadIconAndNotificationBubbleWidget final : public ScreenWidget,
                                                       public IInitializeWithContext<IContext> {
  ENGINE_TYPE(LevelRoadIconAndNotificationBubbleWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void OpenLevelRoadScreen();

 private:
  engine::Ref<engine::Button> m_OpenScreenButton;
};

}  // namespace velmora
