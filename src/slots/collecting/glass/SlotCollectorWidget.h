#pragma once

#include "economy/CurrencyWidget.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "slots/collecting/glass/CollectingInfoPanelWidget.h"
#include "slots/collecting/glass/CollectingProgressWidget.h"

namespace velmora {

// The meter beside the reels: how many coins it holds, what they are worth, and what the game could
// make of them. A tap explains it.
class SlotCollectorWidget final : public engine::Component {
  ENGINE_TYPE(SlotCollectorWidget)
 public:
  struct Content {
    int count = 0;
    int target = 1;
    CurrencyValue value;
    WinMultiplier maxWinMultiplier;
  };

  void RefreshElements(const Content& content);
  // A coin flies here from a place on the display. Ends when it has fallen in.
  engine::Task<> Collect(engine::Vec3 from);

  void ShowInfo();

 private:
  engine::Ref<engine::Node> TakeItem();
  engine::Tween Fly(engine::Node& item, engine::Vec3 from);
  void Arrive();
  float Fill() const {
    return static_cast<float>(m_Content.count) / static_cast<float>(m_Content.target);
  }

  engine::Ref<engine::Node> m_Item;          // what flies; a child of this node, not active
  engine::Ref<engine::Node> m_CenterObject;  // where it falls in
  float m_Radius = 30;                       // how far around that, in pixels of the layout
  float m_CurveFactor = 420;                 // how far the ways lie apart, too
  float m_ItemFloatingDuration = 0.7f;
  engine::Ease m_ItemFloatingEase = engine::Ease::InOutSine;

  engine::Ref<engine::Label> m_CollectingItemCountText;
  std::string m_CountFormat = "{0}/{1}";
  engine::Ref<CurrencyWidget> m_CollectingValue;
  engine::Ref<CurrencyWidget> m_CollectingWinUpToValue;
  engine::Ref<engine::Node> m_Amounts;    // both of them
  engine::Ref<engine::Node> m_EmptyText;  // in their place while it holds nothing
  engine::Ref<CollectingProgressWidget> m_CollectingVisualWidget;
  SimpleFullAnimationSetup m_OnCollectedAnimation;
  std::vector<AudioActionSettingsId> m_CollectedSounds;  // from the empty meter to the full one
  engine::Ref<CollectingInfoPanelWidget> m_CollectingInfoPanelWidget;

  float m_NearlyFull = 0.8f;
  engine::EventList m_OnNearlyFull;
  engine::EventList m_OnEmptied;

  Content m_Content;
  bool m_IsNearlyFull = false;
  std::vector<engine::Ref<engine::Node>> m_IdleItems;
  float m_Way = 0;  // that the last item took, from the lowest (0) to the highest (1)
};

}  // namespace velmora
