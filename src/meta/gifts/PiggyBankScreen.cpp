#include "meta/gifts/PiggyBankScreen.h"

#include <cmath>

#include "engine/motion/Sequence.h"
#include "engine/text/Localisation.h"
#include "framework/services/Locator.h"
#include "services/ChannelId.h"

namespace velmora {
namespace {

constexpr const char* kOfferId = "piggy_bank";
constexpr const char* kLobbyPlacement = "lobby";
constexpr float kEmptySeconds = 0.8f;
constexpr int kHeaps = 10;  // pictures of ever more coins

}  // namespace

ENGINE_DESCRIBE(PiggyBankInfoScreen) { AnimatedScreenView::DescribeTo(fields); }

ENGINE_DESCRIBE(PiggyBankScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Pig", m_Pig);
  fields.Add("Savings", m_Savings);
  fields.Add("Coins", m_Coins);
  fields.Add("FullText", m_FullText);
  fields.Add("Bar", m_Bar);
  fields.Add("FullGlow", m_FullGlow);
  fields.Add("Card", m_Card);
  fields.Add("BuyButton", m_BuyButton);
  fields.Add("AdButton", m_AdButton);
  fields.Add("EmptyHint", m_EmptyHint);
  fields.Add("FullAnimation", m_FullAnimation);
  fields.Add("BurstAnimation", m_BurstAnimation);
  fields.Add("BurstSeconds", m_BurstSeconds);
  fields.Add("Purse", m_Purse);
}
ENGINE_OPERATION(PiggyBankScreen, ShowInfo);

void PiggyBankScreen::Initialize(engine::Ref<IContext> context) {
  m_PiggyBank = context->Services().Get<PiggyBankService>();
  m_BuyButton->clicked.Connect([this] { m_PiggyBank->Promise(); });
  m_AdButton->clicked.Connect(*this, &PiggyBankScreen::BreakForAd);
}

engine::Task<> PiggyBankScreen::OnSetupBeforeShow(PiggyBankScreenData data) {
  m_IsBroken = m_IsAdRunning = false;
  const OfferImpressionEventData impression{.ImpressionId = ImpressionId::New(),
                                            .OfferId = kOfferId,
                                            .Placement = std::move(data.Placement),
                                            .Products = {m_PiggyBank->Product()}};
  m_Card->SetProduct(m_PiggyBank->Product(), impression);
  Messages().Publish(ChannelId::Analytics::PRODUCT_IMPRESSION_ANALYTICS, impression);

  const float fullness = m_PiggyBank->Fullness();
  const bool isEmpty = m_PiggyBank->Coins().Value == 0;
  m_Pig->SetActive(true);
  m_Savings->GetNode().SetActive(!isEmpty);
  m_Savings->SetSprite(
      fmt::format("piggy/savings-{}", std::max(std::lround(fullness * kHeaps), 1l)));
  m_Coins->SetActive(!isEmpty);
  m_Bar->SetFillAmount(fullness);
  m_FullGlow->SetActive(m_PiggyBank->IsFull());
  m_FullText->SetText(engine::GameTexts()
                          .Translate(m_PiggyBank->IsFull() ? "Piggy/Full" : "Piggy/FullAt",
                                     {{"COINS", m_PiggyBank->MaxCoins().ToText()}})
                          .value_or(""));
  if (m_PiggyBank->IsFull()) {
    m_PiggyBank->SetShownFull();
    engine::Forget(m_FullAnimation.PlayTask());
  }
  return {};
}

void PiggyBankScreen::OnUpdate(float, bool) {
  const bool isEmpty = m_PiggyBank->Coins().Value == 0;
  const bool isForAd = m_IsAdRunning || m_PiggyBank->CanBreakForAd();
  m_AdButton->GetNode().SetActive(!m_IsBroken && isForAd);
  m_AdButton->SetInteractable(!m_IsAdRunning);
  m_BuyButton->GetNode().SetActive(!m_IsBroken && !isForAd && !isEmpty);
  m_EmptyHint->SetActive(!m_IsBroken && isEmpty);
}

void PiggyBankScreen::BreakForAd() {
  m_IsAdRunning = true;
  const engine::Ref screen(*this);
  m_PiggyBank->BreakForAd(
      [screen](const CurrencyValue& coins) {
        if (screen) screen->Burst(coins);
      },
      [screen] {
        if (screen) screen->m_IsAdRunning = false;
      });
}

void PiggyBankScreen::Burst(const CurrencyValue& coins) {
  m_IsBroken = true;
  m_Purse->Expect(coins);
  m_Bar->AnimateFill(0, kEmptySeconds);
  m_FullGlow->SetActive(false);
  m_FullText->SetText("");
  engine::Forget(m_BurstAnimation.PlayTask());
  engine::Sequence(GetNode()).Wait(m_BurstSeconds).Chain([this] { CloseScreen(); });
}

ENGINE_DESCRIBE(PiggyBankButton) {
  fields.Add("Percent", m_Percent);
  fields.Add("Full", m_Full);
  fields.Add("NotFull", m_NotFull);
}
ENGINE_OPERATION(PiggyBankButton, ShowPiggyBank);

void PiggyBankButton::Initialize(engine::Ref<IContext> context) {
  m_PiggyBank = context->Services().Get<PiggyBankService>();
}

void PiggyBankButton::OnUpdate(float, bool) {
  GetNode().SetActive(m_PiggyBank->IsEnabled());
  m_Full->SetActive(m_PiggyBank->IsFull());
  m_NotFull->SetActive(!m_PiggyBank->IsFull());
  // It is only full when it is.
  m_Percent->SetText(fmt::format("{}%", static_cast<int>(m_PiggyBank->Fullness() * 100)));
}

void PiggyBankButton::ShowPiggyBank() {
  GetWidgetProvider()->GetScreenHolder()->Show(PiggyBankScreen::ID, {kLobbyPlacement});
}

}  // namespace velmora
