/*
 * Switches its node on or off by comparing the player's paid flag with the wanted one, when it is
 * set up for showing and at the moment of the first payment.
 */
#include "economy/PayerBasedVisibilityWidget.h"

#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(PayerBasedVisibilityWidget) {
  fields.Add("IsVisibleForPayer", m_IsVisibleForPayer);
}

void PayerBasedVisibilityWidget::Initialize(engine::Ref<IContext> context) {
  m_ShopUserData = context->UserData().Get<ShopUserData>();
  m_ShopUserData->becamePayer.Connect(*this, &PayerBasedVisibilityWidget::Refresh);
}

void PayerBasedVisibilityWidget::DeInitialize() {
  m_ShopUserData->becamePayer.Disconnect(*this, &PayerBasedVisibilityWidget::Refresh);
}

engine::Task<> PayerBasedVisibilityWidget::OnSetupBeforeShow() {
  Refresh();
  return {};
}

void PayerBasedVisibilityWidget::Refresh() {
  // With m_IsVisibleForPayer false, the node is active as long as IsPayer is false.
  GetNode().SetActive(m_ShopUserData->IsPayer == m_IsVisibleForPayer);
}

}  // namespace velmora
