#include "services/ads/OfferwallRewardScreen.h"

#include "engine/text/Localisation.h"
#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(OfferwallRewardScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("DescriptionText", m_DescriptionText);
}
ENGINE_OPERATION(OfferwallRewardScreen, ConsumeCredits);

void OfferwallRewardScreen::Initialize(engine::Ref<IContext> context) {
  m_AdsOfferwallCreditsService = context->Services().Get<IAdsOfferwallCreditsService>();
}

engine::Task<> OfferwallRewardScreen::OnSetupBeforeShow() {
  const std::string credits = std::to_string(m_AdsOfferwallCreditsService->GetOfferwallCredits());
  m_DescriptionText->SetText(
      engine::GameTexts().Translate("Gifts/Offerwall", {{"CREDITS", credits}}).value_or(credits));
  return {};
}

void OfferwallRewardScreen::ConsumeCredits() {
  m_AdsOfferwallCreditsService->CreditsConsumed();
  CloseScreen();
}

}  // namespace velmora
