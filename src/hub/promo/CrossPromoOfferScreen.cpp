#include "hub/promo/CrossPromoOfferScreen.h"

namespace velmora {

ENGINE_DESCRIBE(CrossPromoOfferScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("OfferImage", m_OfferImage);
  fields.Add("RewardListDrawer", m_RewardListDrawer);
}
ENGINE_OPERATION(CrossPromoOfferScreen, Claim);

engine::Task<> CrossPromoOfferScreen::OnSetupBeforeShow(CrossPromoOfferScreenContext data) {
  m_IsClaimed = false;
  m_OfferImage->SetSprite(data.Picture);
  m_RewardListDrawer->SetRewards(*data.Rewards);
  return {};
}

void CrossPromoOfferScreen::Claim() {
  m_IsClaimed = true;
  CloseScreen();
}

}  // namespace velmora
