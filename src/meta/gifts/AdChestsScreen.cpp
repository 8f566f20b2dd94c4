#include "meta/gifts/AdChestsScreen.h"

#include "engine/motion/NodeTweens.h"
#include "engine/text/Localisation.h"
#include "framework/core/ReadableTime.h"
#include "framework/services/Locator.h"

namespace velmora {
namespace {

std::string Translate(const char* term, const engine::Localisation::Parameters& parameters = {}) {
  return engine::GameTexts().Translate(term, parameters).value_or(term);
}

}  // namespace

ENGINE_DESCRIBE(AdChestWidget) {
  fields.Add("ClosedPicture", m_ClosedPicture);
  fields.Add("OpenPicture", m_OpenPicture);
  fields.Add("EmptyPicture", m_EmptyPicture);
  fields.Add("OpenButton", m_OpenButton);
  fields.Add("CollectButton", m_CollectButton);
  fields.Add("OffButton", m_OffButton);
  fields.Add("OffText", m_OffText);
  fields.Add("Coins", m_Coins);
  fields.Add("OpenAnimation", m_OpenAnimation);
}

void AdChestWidget::OnInitialized() {
  m_OpenButton->clicked.Connect(*this, &AdChestWidget::OnClick);
  m_CollectButton->clicked.Connect(*this, &AdChestWidget::OnClick);
}

void AdChestWidget::SetClosed(const CurrencyValue& coins, bool canOpen) {
  m_IsOpen = false;
  m_Coins->SetAmount(coins);
  m_OffText->SetText(Translate("Gifts/NoAd"));
  Show(*m_ClosedPicture, canOpen ? m_OpenButton->GetNode() : *m_OffButton);
}

void AdChestWidget::SetEmpty(const CurrencyValue& coins) {
  m_IsOpen = false;
  m_Coins->SetAmount(coins);
  m_OffText->SetText(Translate("Gifts/Empty"));
  Show(*m_EmptyPicture, *m_OffButton);
}

void AdChestWidget::Open() {
  m_IsOpen = true;
  Show(*m_OpenPicture, m_CollectButton->GetNode());
  m_OpenAnimation.Play();
}

void AdChestWidget::Show(const engine::Node& picture, const engine::Node& button) {
  for (const auto& each : {m_ClosedPicture, m_OpenPicture, m_EmptyPicture}) {
    each->SetActive(each.Get() == &picture);
  }
  for (engine::Node* each :
       {&m_OpenButton->GetNode(), &m_CollectButton->GetNode(), &*m_OffButton}) {
    each->SetActive(each == &button);
  }
}

ENGINE_DESCRIBE(AdChestsScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Chests", m_Chests);
  fields.Add("Hint", m_Hint);
  fields.Add("VaultDisc", m_VaultDisc);
  fields.Add("VaultText", m_VaultText);
  fields.Add("VaultHint", m_VaultHint);
  fields.Add("VaultAnimation", m_VaultAnimation);
  fields.Add("VaultSeconds", m_VaultSeconds);
  fields.Add("Purse", m_Purse);
}

void AdChestsScreen::Initialize(engine::Ref<IContext> context) {
  m_AdChestsService = context->Services().Get<AdChestsService>();
  for (const auto& chest : m_Chests) chest->Clicked.Connect(*this, &AdChestsScreen::OnClicked);
}

engine::Task<> AdChestsScreen::OnSetupBeforeShow() {
  for (int i = 0; const auto& chest : m_Chests) {
    chest->SetClosed(m_AdChestsService->GetCoins(i), m_AdChestsService->CanOpen(i));
    ++i;
  }
  m_VaultTurn.Stop();
  m_VaultDisc->SetAngle(0);
  int highest = 0;
  for (const VaultMultiplier& each : m_AdChestsService->VaultMultipliers()) {
    highest = std::max(highest, each.Multiplier);
  }
  m_VaultText->SetText(
      Translate("Gifts/UpTo", {{"COINS", m_AdChestsService->GetVaultCoins(highest).ToText()}}));
  m_VaultHint->SetText(Translate("Gifts/VaultHint"));
  Refresh();
  return {};
}

// Ads come and go, and a new row may begin while the player looks at this one.
void AdChestsScreen::Refresh() {
  for (int i = 0; const auto& chest : m_Chests) {
    const CurrencyValue coins = m_AdChestsService->GetCoins(i);
    if (!m_AdChestsService->IsOpened(i)) {
      chest->SetClosed(coins, m_AdChestsService->CanOpen(i));
    } else if (!chest->IsOpen()) {
      chest->SetEmpty(coins);
    }
    ++i;
  }
  const engine::TimeSpan wait = m_AdChestsService->GetTimeToFreeCoins();
  m_Hint->SetText(wait > engine::TimeSpan()
                      ? Translate("Gifts/NextChest", {{"TIME", ToCountdownText(wait, 2)}})
                      : Translate("Gifts/FirstChest"));
}

void AdChestsScreen::OnClicked(AdChestWidget& chest) {
  if (m_VaultTurn.IsAlive()) {
    m_VaultSkip.Note();
    return m_VaultTurn.Complete();
  }
  if (m_VaultSkip.WasJustNow()) return;
  if (chest.IsOpen()) return CloseScreen();
  const auto index = std::ranges::find(m_Chests, engine::Ref(chest)) - m_Chests.begin();
  m_AdChestsService->Open(static_cast<int>(index),
                          [screen = engine::Ref(*this)](const OpenedAdChest& opened) {
                            if (screen) screen->OnOpened(opened);
                          });
}

void AdChestsScreen::OnOpened(const OpenedAdChest& opened) {
  for (const auto& chest : m_Chests) {
    if (chest->IsOpen()) chest->SetEmpty(opened.Coins);  // collected by going on
  }
  m_Purse->Expect(opened.Coins);
  if (opened.VaultMultiplier > 0) m_Purse->Expect(opened.VaultCoins);  // once its disc has stopped
  m_Chests.at(opened.Chest)->Open();
  Refresh();
  if (opened.VaultMultiplier > 0) ShowVault(opened);
}

void AdChestsScreen::ShowVault(const OpenedAdChest& opened) {
  const auto& slices = m_AdChestsService->VaultMultipliers();
  const auto slice =
      std::ranges::find(slices, opened.VaultMultiplier, &VaultMultiplier::Multiplier);
  const float place =
      (static_cast<float>(slice - slices.begin()) + 0.5f) / static_cast<float>(slices.size());
  constexpr float kTurns = 3;
  m_VaultTurn = engine::TweenAngle(*m_VaultDisc, 360 * (kTurns + place),
                                   {.duration = m_VaultSeconds, .ease = engine::Ease::OutCubic});
  m_VaultTurn.OnEnd([this, opened] {
    m_VaultText->SetText(opened.VaultCoins.ToText());
    m_VaultHint->SetText(fmt::format("{} × {}", m_AdChestsService->GetVaultCoins(1).ToText(),
                                     opened.VaultMultiplier));
    m_VaultAnimation.Play();
  });
}

ENGINE_DESCRIBE(AdChestsButton) {
  fields.Add("Free", m_Free);
  fields.Add("Waiting", m_Waiting);
  fields.Add("Countdown", m_Countdown);
}
ENGINE_OPERATION(AdChestsButton, ShowChests);

void AdChestsButton::Initialize(engine::Ref<IContext> context) {
  m_AdChestsService = context->Services().Get<AdChestsService>();
}

void AdChestsButton::ShowChests() {
  GetWidgetProvider()->GetScreenHolder()->Show(AdChestsScreen::ID);
}

void AdChestsButton::OnUpdate(float, bool) {
  const engine::TimeSpan wait = m_AdChestsService->GetTimeToFreeCoins();
  const bool isFree = wait <= engine::TimeSpan();
  m_Free->SetActive(isFree);
  m_Waiting->SetActive(!isFree);
  if (!isFree) m_Countdown->SetText(ToCountdownText(wait, 2));
}

}  // namespace velmora
