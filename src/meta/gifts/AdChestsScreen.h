#pragma once

#include "economy/PurseWidget.h"
#include "engine/canvas/Button.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/screens/ScreenWidget.h"
#include "framework/visuals/buttons/FirstTap.h"
#include "meta/gifts/AdChestsService.h"

namespace velmora {

// One chest of the row, with what it holds and the button that opens it.
class AdChestWidget final : public ScreenWidget {
  ENGINE_TYPE(AdChestWidget)
 public:
  void SetClosed(const CurrencyValue& coins, bool canOpen);
  void SetEmpty(const CurrencyValue& coins);
  // Opens now; from here on its button collects.
  void Open();

  engine::Signal<AdChestWidget&> Clicked;
  bool IsOpen() const { return m_IsOpen; }

 private:
  void OnInitialized() override;
  void OnClick() { Clicked.Emit(*this); }
  void Show(const engine::Node& picture, const engine::Node& button);

  engine::Ref<engine::Node> m_ClosedPicture;
  engine::Ref<engine::Node> m_OpenPicture;
  engine::Ref<engine::Node> m_EmptyPicture;
  engine::Ref<engine::Button> m_OpenButton;
  engine::Ref<engine::Button> m_CollectButton;
  engine::Ref<engine::Node> m_OffButton;
  engine::Ref<engine::Label> m_OffText;  // why it can't be opened
  engine::Ref<CurrencyWidget> m_Coins;
  SimpleFullAnimationSetup m_OpenAnimation;
  bool m_IsOpen = false;  // and not collected yet
};

// The free coins: a row of chests, and the vault that the last one opens.
class AdChestsScreen final : public AnimatedScreenView<AdChestsScreen>,
                             public IInitializeWithContext<IContext> {
  ENGINE_TYPE(AdChestsScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  engine::Task<> OnSetupBeforeShow() override;
  void OnUpdate(float time, bool isTopScreen) override { Refresh(); }

  void Refresh();
  void OnClicked(AdChestWidget& chest);
  void OnOpened(const OpenedAdChest& opened);
  void ShowVault(const OpenedAdChest& opened);

  std::vector<engine::Ref<AdChestWidget>> m_Chests;
  engine::Ref<engine::Label> m_Hint;
  engine::Ref<engine::Node> m_VaultDisc;
  engine::Ref<engine::Label> m_VaultText;
  engine::Ref<engine::Label> m_VaultHint;
  SimpleFullAnimationSetup m_VaultAnimation;  // when its disc has come to rest
  float m_VaultSeconds = 2.4f;
  engine::Tween m_VaultTurn;
  FirstTap m_VaultSkip;  // nobody has read yet what it gives
  engine::Ref<PurseWidget> m_Purse;

  engine::Ref<AdChestsService> m_AdChestsService;
};

// Leads to the chests, and tells when there are free ones again.
class AdChestsButton final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(AdChestsButton)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void ShowChests();

 private:
  void OnUpdate(float time, bool isTopScreen) override;

  engine::Ref<engine::Node> m_Free;
  engine::Ref<engine::Node> m_Waiting;
  engine::Ref<engine::Label> m_Countdown;
  engine::Ref<AdChestsService> m_AdChestsService;
};

}  // namespace velmora
