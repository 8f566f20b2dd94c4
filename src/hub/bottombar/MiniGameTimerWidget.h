#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/core/LocalizedTermId.h"
#include "framework/screens/ProgressBarWidget.h"
#include "framework/screens/ScreenWidget.h"
#include "framework/visuals/material/DynamicMaterial.h"
#include "meta/minigames/MiniGamesService.h"
#include "services/ads/AdsSettings.h"

namespace velmora {

// A game of the rotation, which fills while the player waits for it.
class MiniGameTimerItemWidget final : public ScreenWidget {
  ENGINE_TYPE(MiniGameTimerItemWidget)
 public:
  void SetFill(float fillAmount);
  void SetFullFill() { SetFill(1); }
  void SetEmptyFill() { SetFill(0); }

 private:
  engine::Ref<ProgressBarWidget> m_ProgressBarWidget;
  engine::Ref<DynamicMaterial> m_DynamicMaterial;  // on while it is full; may be missing
  engine::Ref<engine::Graphic> m_Icon;
  engine::Color m_EmptyColor;  // of its icon, before it fills
};

// The picture of a mini game, which is copied.
struct MiniGameTimerSetup {
  MiniGameSettingsId MiniGameId;
  engine::Ref<MiniGameTimerItemWidget> TimerWidget;

  void DescribeTo(engine::Fields& fields);
};

// How long the next mini game takes. A tap offers the last one again, for an ad.
class MiniGameTimerWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(MiniGameTimerWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  engine::Task<> OnSetupBeforeShow() override;
  void OnUpdate(float time, bool isTopScreen) override;

  void CreateMiniGameTimers();
  void UpdateMiniGameTimers();
  void OnButtonClick();

  engine::Ref<engine::Label> m_TimeToNextMiniGame;
  LocalizedTermId m_MiniGameTimerTermId;
  std::vector<MiniGameTimerSetup> m_TimerSetups;
  engine::Ref<engine::Node> m_LayoutGroup;
  engine::Ref<engine::Button> m_Button;

  std::vector<engine::Ref<MiniGameTimerItemWidget>> m_MiniGameTimers;  // as in the rotation
  engine::Ref<MiniGamesService> m_MiniGamesService;
  engine::Ref<AdsSettings> m_AdsSettings;
};

}  // namespace velmora
