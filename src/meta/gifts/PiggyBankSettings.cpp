#include "meta/gifts/PiggyBankSettings.h"

#include "engine/log/Log.h"

namespace velmora {

void PiggyBankSize::DescribeTo(engine::Fields& fields) {
  fields.Add("Percent", Percent);
  fields.Add("Product", Product);
}

ENGINE_DESCRIBE(PiggyBankSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("OpenWhenFull", OpenWhenFull);
  fields.Add("SpinsToFull", SpinsToFull);
  fields.Add("Sizes", Sizes);
  fields.Add("ShrinkTime", ShrinkTime);
  fields.Add("PigsForAd", PigsForAd);
}

void PiggyBankSettings::OnLoaded() {
  const auto products = BaseSettingsManager::Get<ShopProductSettingsCollection>();
  std::erase_if(Sizes, [&](const PiggyBankSize& size) {
    if (size.Percent > 0 && products->Find(size.Product)) return false;
    engine::LogError("{}, Sizes: one has no coins or no product that is sold", Path());
    return true;
  });
  if (SpinsToFull > 0) return;
  engine::LogError("{}, SpinsToFull: must be above 0", Path());
  SpinsToFull = 1000;
}

}  // namespace velmora
