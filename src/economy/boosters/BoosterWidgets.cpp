#include "economy/boosters/BoosterWidgets.h"

#include "economy/boosters/BoosterUtils.h"
#include "engine/text/Localisation.h"
#include "engine/time/Clock.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {
namespace {

constexpr double kRefreshSeconds = 0.5;

}  // namespace

void BoosterStateWidget::DescribeTo(engine::Fields& fields) {
  fields.Add("BoosterType", m_BoosterType);
}

void BoosterStateWidget::Initialize(engine::Ref<IContext> context) {
  m_BoosterService = context->Services().Get<BoosterService>();
}

void BoosterStateWidget::OnShow(bool) {
  m_BoosterService->OnBoosterStateChanged.Connect(*this,
                                                  &BoosterStateWidget::OnBoosterStateChanged);
  SetBoosterActive(m_BoosterService->IsBoosterActive(m_BoosterType), true);
}

void BoosterStateWidget::StopListening() {
  if (!m_BoosterService) return;
  m_BoosterService->OnBoosterStateChanged.Disconnect(*this,
                                                     &BoosterStateWidget::OnBoosterStateChanged);
}

void BoosterStateWidget::OnBoosterStateChanged(BoosterType type, bool isActive) {
  if (type == m_BoosterType) SetBoosterActive(isActive, false);
}

ENGINE_DESCRIBE(ActivateWithBooster) {
  BoosterStateWidget::DescribeTo(fields);
  fields.Add("Target", m_Target);
}

ENGINE_DESCRIBE(ActiveBoosterWidget) {
  BoosterStateWidget::DescribeTo(fields);
  fields.Add("ContentRoot", m_ContentRoot);
  fields.Add("TypeText", m_TypeText);
  fields.Add("ExpirationText", m_ExpirationText);
  fields.Add("PercentText", m_PercentText);
  fields.Add("ShowAnimation", m_ShowAnimation);
  fields.Add("HideAnimation", m_HideAnimation);
  fields.Add("ScrollToInfoAnimation", m_ScrollToInfoAnimation);
  fields.Add("ScrollToExpirationAnimation", m_ScrollToExpirationAnimation);
}

void ActiveBoosterWidget::Initialize(engine::Ref<IContext> context) {
  BoosterStateWidget::Initialize(context);
  m_Settings = context->Settings().Get<BoostersSettings>();
  m_ContentRoot->SetActive(false);
}

void ActiveBoosterWidget::OnHide(bool stayOnStack, bool isOnTop) {
  BoosterStateWidget::OnHide(stayOnStack, isOnTop);
  SetBoosterActive(false, true);
}

void ActiveBoosterWidget::SetBoosterActive(bool isActive, bool isInstant) {
  m_IsActive = isActive;
  m_ShowsInfo = false;
  m_NextRefresh = 0;
  m_NextScroll = engine::GameClock().Now() + m_Settings->ScrollDelay.TotalSeconds();
  if (isActive) ShowContent();
  Play(isActive ? m_ShowAnimation : m_HideAnimation);
  if (isInstant) m_Animation->ForceComplete();
  if (isActive) return;
  m_Animation->OnComplete([self = engine::Ref(*this)] {
    if (self && !self->m_IsActive) self->m_ContentRoot->SetActive(false);
  });
}

void ActiveBoosterWidget::ShowContent() {
  const BoosterTypeSettings& type = *m_BoosterService->GetBoosterTypeSettings(m_BoosterType);
  m_ContentRoot->SetActive(true);
  m_TypeText->SetText(type.BonusTypeTerm.GetTranslation());
  const std::string bonus = FormatBonus(type.AdditiveMultiplier);
  m_PercentText->SetText(engine::GameTexts()
                             .Translate(type.BonusPercentTerm.GetTerm(), {{"PERCENT", bonus}})
                             .value_or(bonus));
}

void ActiveBoosterWidget::Play(const SimpleFullAnimationSetup& animation) {
  if (m_Animation) m_Animation->ForceComplete();
  m_Animation = animation.Play();
}

void ActiveBoosterWidget::OnUpdate(float, bool) {
  if (!m_IsActive) return;
  const double now = engine::GameClock().Now();
  if (now >= m_NextRefresh) {
    m_NextRefresh = now + kRefreshSeconds;
    m_ExpirationText->SetText(
        FormatExpirationForActive(m_BoosterService->GetBoosterExpirationIn(m_BoosterType)));
  }
  if (now < m_NextScroll) return;
  m_NextScroll = now + m_Settings->ScrollDelay.TotalSeconds();
  m_ShowsInfo = !m_ShowsInfo;
  Play(m_ShowsInfo ? m_ScrollToInfoAnimation : m_ScrollToExpirationAnimation);
}

ENGINE_DESCRIBE(BoosterIcon) {
  fields.Add("BoosterType", m_BoosterType);
  fields.Add("Bonus", m_Bonus);
  fields.Add("Expiration", m_Expiration);
}

void BoosterIcon::SetFromPack(const BoosterPack& pack) {
  m_Bonus->SetText(FormatBonus(pack.BoosterTypeID->AdditiveMultiplier));
  m_Expiration->SetText(FormatExpiration(pack.Expiration));
}

}  // namespace velmora
