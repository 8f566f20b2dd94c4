#include "meta/gifts/RateUsScreen.h"

#include "engine/log/Log.h"
#include "engine/motion/Sequence.h"
#include "framework/messages/Messages.h"
#include "services/ChannelId.h"

namespace velmora {

ENGINE_DESCRIBE(SlotsRateUsScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Stars", m_Stars);
  fields.Add("LitStars", m_LitStars);
  fields.Add("RateButton", m_RateButton);
  fields.Add("LaterButton", m_LaterButton);
  fields.Add("Question", m_Question);
  fields.Add("Thanks", m_Thanks);
  fields.Add("ThanksSeconds", m_ThanksSeconds);
}

void SlotsRateUsScreen::Initialize(engine::Ref<IContext> context) {
  m_UserData = context->UserData().Get<CommonUserData>();
  for (int stars = 0; const auto& star : m_Stars) {
    star->clicked.Connect([this, stars = ++stars] { Choose(stars); });
  }
  m_RateButton->clicked.Connect(*this, &SlotsRateUsScreen::Rate);
  m_LaterButton->clicked.Connect(*this, &SlotsRateUsScreen::Later);
}

engine::Task<> SlotsRateUsScreen::OnSetupBeforeShow() {
  m_IsAnswered = false;
  m_Question->SetActive(true);
  m_Thanks->SetActive(false);
  Choose(0);
  ++m_UserData->RateUsDialogShowCount;
  m_UserData->MarkAsDirty();
  return {};
}

void SlotsRateUsScreen::Choose(int stars) {
  m_Chosen = stars;
  for (int i = 0; const auto& lit : m_LitStars) lit->SetActive(i++ < stars);
  m_RateButton->SetInteractable(stars > 0);
}

void SlotsRateUsScreen::Rate() {
  if (std::exchange(m_IsAnswered, true)) return;
  ++m_UserData->RateUsDialogRated;
  m_UserData->MarkAsDirty();
  engine::LogInfo("The player gives {} of 5 stars", m_Chosen);
  Messages().Publish(ChannelId::Analytics::ON_RATE_US_CLOSED, true, m_Chosen);
  m_Question->SetActive(false);
  m_Thanks->SetActive(true);
  engine::Sequence(GetNode()).Wait(m_ThanksSeconds).Chain([this] { CloseScreen(); });
}

void SlotsRateUsScreen::Later() {
  if (std::exchange(m_IsAnswered, true)) return;
  Messages().Publish(ChannelId::Analytics::ON_RATE_US_CLOSED, false, m_Chosen);
  CloseScreen();
}

}  // namespace velmora
