#pragma once

#include "economy/PurseWidget.h"
#include "economy/shop/ShopProductWidget.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/screens/ISeldomScreen.h"
#include "framework/screens/ProgressBarWidget.h"
#include "meta/gifts/PiggyBankService.h"

namespace velmora {

// How the piggy bank works.
class PiggyBankInfoScreen final : public AnimatedScreenView<PiggyBankInfoScreen> {
  ENGINE_TYPE(PiggyBankInfoScreen)
};

struct PiggyBankScreenData {
  std::string Placement;
};

// The piggy bank, which can be broken for its price, or the first one for an ad.
class PiggyBankScreen final : public AnimatedScreenView<PiggyBankScreen, PiggyBankScreenData>,
                              public ISeldomScreen,
                              public IInitializeWithContext<IContext> {
  ENGINE_TYPE(PiggyBankScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // It was emptied and paid before. Closes by itself when the coins have arrived.
  void Burst(const CurrencyValue& coins);
  void ShowInfo() { GetScreenHolder()->Show(PiggyBankInfoScreen::ID); }

 private:
  engine::Task<> OnSetupBeforeShow(PiggyBankScreenData data) override;
  void OnUpdate(float time, bool isTopScreen) override;
  void BreakForAd();

  engine::Ref<engine::Node> m_Pig;
  engine::Ref<engine::Image> m_Savings;
  engine::Ref<engine::Node> m_Coins;  // that fall into it
  engine::Ref<engine::Label> m_FullText;
  engine::Ref<ProgressBarWidget> m_Bar;
  engine::Ref<engine::Node> m_FullGlow;
  engine::Ref<ShopProductWidget> m_Card;
  engine::Ref<engine::Button> m_BuyButton;
  engine::Ref<engine::Button> m_AdButton;
  engine::Ref<engine::Node> m_EmptyHint;  // in place of the buttons
  SimpleFullAnimationSetup m_FullAnimation;
  SimpleFullAnimationSetup m_BurstAnimation;
  float m_BurstSeconds = 3;
  engine::Ref<PurseWidget> m_Purse;

  bool m_IsBroken = false;
  bool m_IsAdRunning = false;
  engine::Ref<PiggyBankService> m_PiggyBank;
};

// Leads to it from the lobby, and tells how full it is.
class PiggyBankButton final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(PiggyBankButton)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void ShowPiggyBank();

 private:
  void OnUpdate(float time, bool isTopScreen) override;

  engine::Ref<engine::Label> m_Percent;
  engine::Ref<engine::Node> m_Full;  // shown with a pig that is
  engine::Ref<engine::Node> m_NotFull;
  engine::Ref<PiggyBankService> m_PiggyBank;
};

}  // namespace velmora
