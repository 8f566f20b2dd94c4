#include "economy/boosters/BoosterSettings.h"

namespace velmora {

ENGINE_DESCRIBE(BoosterTypeSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("BoosterType", BoosterType);
  fields.Add("AdditiveMultiplier", AdditiveMultiplier);
  fields.Add("Icon", Icon);
  fields.Add("BonusTypeTerm", BonusTypeTerm);
  fields.Add("BonusPercentTerm", BonusPercentTerm);
}

ENGINE_DESCRIBE(BoosterTypeCollectionSettings) { BaseSettingsCollection::DescribeTo(fields); }

const BoosterTypeSettings* BoosterTypeCollectionSettings::GetBoosterTypeSettings(
    BoosterType type) const {
  for (const auto& child : GetChildren()) {
    const auto* settings = dynamic_cast<const BoosterTypeSettings*>(child.get());
    if (settings && settings->BoosterType == type) return settings;
  }
  return nullptr;
}

ENGINE_DESCRIBE(BoostersSettings) {
  SettingsCollection::DescribeTo(fields);
  fields.Add("ScrollDelay", ScrollDelay);
}

void BoostersSettings::OnInitialize() {
  BoosterTypeCollection = ConstructSettings<BoosterTypeCollectionSettings>("BoosterType");
}

void BoosterPack::DescribeTo(engine::Fields& fields) {
  fields.Add("BoosterTypeID", BoosterTypeID);
  fields.Add("Expiration", Expiration);
}

}  // namespace velmora
