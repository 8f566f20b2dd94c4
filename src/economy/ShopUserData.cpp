/*
 * Describes the shop's part of the user data and changes it through methods that also mark it as
 * dirty.
 */
#include "economy/ShopUserData.h"

namespace velmora {

void OngoingPurchase::DescribeTo(engine::Fields& fields) {
  fields.Add("ProductId", ProductId);
  fields.Add("ImpressionId", ImpressionId);
  fields.Add("OfferId", OfferId);
  fields.Add("Placement", Placement);
}

ENGINE_DESCRIBE(ShopUserData) {
  fields.Add("IsPayer", IsPayer);
  fields.Add("SpecialOfferSeen", SpecialOfferSeen);
  fields.Add("HotDealOfferSeen", HotDealOfferSeen);
  fields.Add("OngoingPurchases", OngoingPurchases);
  fields.Add("GrantedTransactions", GrantedTransactions);
  fields.Add("m_LastShopProductValuesUserLevel", m_LastShopProductValuesUserLevel);
  fields.Add("m_ShopUpdateStatus", m_ShopUpdateStatus);
}

void ShopUserData::SetLastShopProductValuesUserLevel(int level) {
  m_LastShopProductValuesUserLevel = level;
  MarkAsDirty();
}

void ShopUserData::SetShopUpdateStatus(velmora::ShopUpdateStatus status) {
  m_ShopUpdateStatus = status;
  MarkAsDirty();
}

void ShopUserData::SetPayingUser() {
  // The flag's old value decides, so a second payment ends here without a signal.
  if (std::exchange(IsPayer, true)) return;
  MarkAsDirty();
  // After IsPayer is set, as listeners such as PayerBasedVisibilityWidget read it. They are
  // dropped next because this method won't emit again while the flag stands.
  becamePayer.Emit();
  becamePayer.DisconnectAll();
}

}  // namespace velmora
