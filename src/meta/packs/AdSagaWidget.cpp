#include "meta/packs/AdSagaWidget.h"

#include "economy/rewards/RewardClaimScreen.h"
#include "engine/text/Format.h"

namespace velmora {

namespace {
constexpr engine::Color kClaimedTint{0.5f, 0.5f, 0.5f, 1};
}

ENGINE_DESCRIBE(AdSagaPackWidget) {
  fields.Add("PackImage", m_PackImage);
  fields.Add("PackCountText", m_PackCountText);
  fields.Add("ActiveLook", m_ActiveLook);
  fields.Add("ClaimSign", m_ClaimSign);
  fields.Add("FreeTag", m_FreeTag);
  fields.Add("PriceTag", m_PriceTag);
  fields.Add("FreeClaimButton", m_FreeClaimButton);
  fields.Add("AdClaimButton", m_AdClaimButton);
}

void AdSagaPackWidget::OnAwake() {
  m_FreeClaimButton->clicked.Connect(*this, &AdSagaPackWidget::OnClaimClicked);
  m_AdClaimButton->clicked.Connect(*this, &AdSagaPackWidget::OnClaimClicked);
}

void AdSagaPackWidget::SetPack(const AdSagaPack& pack) {
  m_Pack = pack;
  m_PackImage->SetSprite(pack.SettingsId->Image);
  m_PackImage->SetColor(pack.Claimed ? kClaimedTint : engine::Color());
  m_PackCountText->SetText(fmt::format("×{}", pack.Count));
  m_PackCountText->GetNode().SetActive(pack.Count > 1);
  m_ActiveLook->SetActive(pack.IsActive);
  m_ClaimSign->SetActive(pack.Claimed);
  const bool isComing = !pack.Claimed && !pack.IsActive;
  m_FreeTag->SetActive(isComing && pack.IsForFree);
  m_PriceTag->SetActive(isComing && !pack.IsForFree);
  m_FreeClaimButton->GetNode().SetActive(pack.IsActive && pack.IsForFree);
  m_AdClaimButton->GetNode().SetActive(pack.IsActive && !pack.IsForFree);
}

ENGINE_DESCRIBE(AdSagaWidget) {
  fields.Add("PackWidgets", m_PackWidgets);
  fields.Add("Dividers", m_Dividers);
  fields.Add("PassedColor", m_PassedColor);
  fields.Add("ComingColor", m_ComingColor);
  fields.Add("DailyResetTimer", m_DailyResetTimer);
}

void AdSagaWidget::SetService(engine::Ref<AdSagaService> service) {
  m_AdSagaService = std::move(service);
  if (m_AdSagaService) m_AdSagaService->Restarted.Connect(*this, &AdSagaWidget::Refresh);
  m_TimerPattern = m_DailyResetTimer->GetText();
  for (const auto& widget : m_PackWidgets) {
    widget->PackClaimClick.Connect(*this, &AdSagaWidget::Claim);
  }
}

void AdSagaWidget::Refresh() {
  if (!m_AdSagaService) return;
  const std::vector<AdSagaPack> packs = m_AdSagaService->GetAdSagaPacks();
  for (std::size_t i = 0; i < packs.size(); ++i) {
    m_PackWidgets[i]->SetPack(packs[i]);
    if (i < m_Dividers.size()) {
      m_Dividers[i]->SetColor(packs[i].Claimed ? m_PassedColor : m_ComingColor);
    }
  }
}

void AdSagaWidget::OnUpdate(float, bool) {
  if (!m_AdSagaService || !GetNode().IsActiveInTree()) return;
  const auto seconds = std::int64_t(m_AdSagaService->TimeToNextDailyReset().TotalSeconds());
  m_DailyResetTimer->SetText(engine::FormatText(
      m_TimerPattern,
      fmt::format("{:02}:{:02}:{:02}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60)));
  for (const auto& widget : m_PackWidgets) {
    widget->SetAdReady(m_AdSagaService->CanClaim(widget->GetPack()));
  }
}

void AdSagaWidget::Claim(const AdSagaPack& pack) {
  m_AdSagaService->Claim(pack, [this, life = LifeToken()](std::shared_ptr<ProcessedRewards> packs) {
    if (!life.expired()) engine::Forget(ShowClaimed(std::move(packs)));
  });
}

engine::Task<> AdSagaWidget::ShowClaimed(std::shared_ptr<ProcessedRewards> packs) {
  const auto holder = GetWidgetProvider()->GetScreenHolder();
  co_await holder->Show(RewardClaimScreen::ID, {.Rewards = std::move(packs)}).WaitForHide();
  Refresh();
}

}  // namespace velmora
