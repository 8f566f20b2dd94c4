#include "economy/shop/PurchaseScreens.h"

#include "engine/data/EnumNames.h"
#include "engine/text/Localisation.h"

namespace velmora {

ENGINE_DESCRIBE(SlotsPurchaseFailedScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Text", m_Text);
}

engine::Task<> SlotsPurchaseFailedScreen::OnSetupBeforeShow(PurchaseStatus status) {
  const std::string term = "Purchase/" + engine::EnumName(status);
  const auto reason = engine::GameTexts().Translate(term);
  m_Text->SetText(reason.value_or(engine::GameTexts().Translate("Purchase/Failed").value_or(term)));
  return {};
}

ENGINE_DESCRIBE(PurchasePendingScreen) { AnimatedScreenView::DescribeTo(fields); }

}  // namespace velmora
