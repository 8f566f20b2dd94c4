#pragma once

#include "economy/boosters/BoosterService.h"
#include "engine/canvas/Label.h"
#include "engine/scene/Node.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Follows one type of booster while its screen is shown.
class BoosterStateWidget : public ScreenWidget, public IInitializeWithContext<IContext> {
 public:
  void DescribeTo(engine::Fields& fields);
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override { StopListening(); }

 protected:
  void OnShow(bool isOnTop) override;
  void OnHide(bool, bool) override { StopListening(); }
  virtual void SetBoosterActive(bool isActive, bool isInstant) = 0;

  BoosterType m_BoosterType = BoosterType::Coins;
  engine::Ref<BoosterService> m_BoosterService;

 private:
  void OnBoosterStateChanged(BoosterType type, bool isActive);
  void StopListening();
};

// Shows a node while the booster runs.
class ActivateWithBooster final : public BoosterStateWidget {
  ENGINE_TYPE(ActivateWithBooster)
 private:
  void SetBoosterActive(bool isActive, bool) override { m_Target->SetActive(isActive); }

  engine::Ref<engine::Node> m_Target;
};

// The booster in the bar of boosters: what it brings and how long it still runs, in turn.
class ActiveBoosterWidget final : public BoosterStateWidget {
  ENGINE_TYPE(ActiveBoosterWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;

 private:
  void OnUpdate(float time, bool isTopScreen) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;
  void SetBoosterActive(bool isActive, bool isInstant) override;
  void Play(const SimpleFullAnimationSetup& animation);
  void ShowContent();

  engine::Ref<engine::Node> m_ContentRoot;
  engine::Ref<engine::Label> m_TypeText;
  engine::Ref<engine::Label> m_ExpirationText;
  engine::Ref<engine::Label> m_PercentText;
  SimpleFullAnimationSetup m_ShowAnimation;
  SimpleFullAnimationSetup m_HideAnimation;
  SimpleFullAnimationSetup m_ScrollToInfoAnimation;
  SimpleFullAnimationSetup m_ScrollToExpirationAnimation;

  engine::Ref<BoostersSettings> m_Settings;
  std::shared_ptr<IAnimationTask> m_Animation;
  bool m_IsActive = false;
  bool m_ShowsInfo = false;
  double m_NextRefresh = 0;
  double m_NextScroll = 0;
};

// A booster as a reward shows it.
class BoosterIcon final : public engine::Component {
  ENGINE_TYPE(BoosterIcon)
 public:
  BoosterType Type() const { return m_BoosterType; }
  void SetFromPack(const BoosterPack& pack);

 private:
  BoosterType m_BoosterType = BoosterType::Coins;
  engine::Ref<engine::Label> m_Bonus;
  engine::Ref<engine::Label> m_Expiration;
};

}  // namespace velmora
