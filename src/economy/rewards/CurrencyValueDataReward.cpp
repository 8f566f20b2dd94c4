#include "economy/rewards/CurrencyValueDataReward.h"

#include "framework/services/Locator.h"

namespace velmora {

void CurrencyValueDataReward::Initialize(engine::Ref<IContext> context) {
  m_Inventory = context->Services().Get<CurrencyInventoryService>();
}

}  // namespace velmora
