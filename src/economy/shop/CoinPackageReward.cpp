#include "economy/shop/CoinPackageReward.h"

#include "economy/RoundingSettings.h"
#include "economy/shop/ShopProductSettings.h"
#include "framework/services/Locator.h"

namespace velmora {

void CoinPackageReward::Initialize(engine::Ref<IContext> context) {
  CurrencyValueDataReward::Initialize(context);
  m_Converter = context->Services().Get<ICurrencyConversionService>();
}

void CoinPackageReward::Evaluate() {
  const auto shop = BaseSettingsManager::Get<CoreShopSettingCollection>();
  const CurrencyValue smallest = m_Converter->GetValue(shop->SmallestPackage, -1);
  const std::int64_t coins = ScaleAmount(smallest.Value, m_Percent, 100);
  SetCurrencyValue({smallest.Currency, BaseSettingsManager::Get<RoundingSettings>()->Round(coins)});
}

ENGINE_DESCRIBE(SerializedCoinPackageReward) { fields.Add("Percent", m_Percent); }

}  // namespace velmora
