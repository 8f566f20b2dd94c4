#include "economy/rewards/CurrencyValueDataReward.h"

#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

void CurrencyValueDataReward::Initialize(engine::Ref<IContext> context) {
  m_Inventory = context->Services().Get<CurrencyInventoryService>();
  m_CoinID = context->Settings().Get<CurrencySettingsCollection>()->CoinID;
}

}  // namespace velmora
