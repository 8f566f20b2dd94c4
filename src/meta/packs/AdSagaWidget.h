#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "framework/screens/ProgressBarWidget.h"
#include "meta/packs/AdSagaService.h"

namespace velmora {

// A rung of the ladder. The active one has a button, each later one a tag that says what it takes.
class AdSagaPackWidget final : public engine::Component {
  ENGINE_TYPE(AdSagaPackWidget)
 public:
  void SetPack(const AdSagaPack& pack);
  const AdSagaPack& GetPack() const { return m_Pack; }
  void SetAdReady(bool isReady) { m_AdClaimButton->SetInteractable(isReady); }

  engine::Signal<const AdSagaPack&> PackClaimClick;

 private:
  void OnAwake() override;
  void OnClaimClicked() { PackClaimClick.Emit(m_Pack); }

  engine::Ref<engine::Image> m_PackImage;
  engine::Ref<engine::Label> m_PackCountText;
  engine::Ref<engine::Node> m_ActiveLook;
  engine::Ref<engine::Node> m_ClaimSign;
  engine::Ref<engine::Node> m_FreeTag;
  engine::Ref<engine::Node> m_PriceTag;
  engine::Ref<engine::Button> m_FreeClaimButton;
  engine::Ref<engine::Button> m_AdClaimButton;
  AdSagaPack m_Pack;
};

// The daily ladder of a game, in the shop. Without a service it does nothing.
class AdSagaWidget final : public ScreenWidget {
  ENGINE_TYPE(AdSagaWidget)
 public:
  void SetService(engine::Ref<AdSagaService> service);

 private:
  void OnShow(bool isOnTop) override { Refresh(); }
  void OnUpdate(float time, bool isTopScreen) override;
  void Refresh();
  void Claim(const AdSagaPack& pack);
  engine::Task<> ShowClaimed(std::shared_ptr<ProcessedRewards> packs);

  std::vector<engine::Ref<AdSagaPackWidget>> m_PackWidgets;
  std::vector<engine::Ref<engine::Image>> m_Dividers;  // arrows between them
  engine::Color m_PassedColor = {1, 0.81f, 0.3f, 1};
  engine::Color m_ComingColor = {0.5f, 0.45f, 0.68f, 1};
  engine::Ref<engine::Label> m_DailyResetTimer;  // with a place for the time

  std::string m_TimerPattern;
  engine::Ref<AdSagaService> m_AdSagaService;
};

}  // namespace velmora
