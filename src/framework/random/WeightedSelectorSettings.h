#pragma once

#include "framework/random/WeightedSelectorSetup.h"
#include "framework/settings/SettingsID.h"

namespace velmora {

// A setup in a setting of its own, so that several others can use it as a group.
template <typename T, typename TContext>
class WeightedSelectorSettings : public SettingObject {
 public:
  void DescribeTo(engine::Fields& fields) {
    SettingObject::DescribeTo(fields);
    fields.Add("Setup", Setup);
  }

  WeightedSelectorSetup<T, TContext> Setup;
};

// The group whose setup stands there.
template <typename T, typename TContext>
class WeightedSelectorSettingsItem final
    : public engine::Object,
      public BaseWeightItem,
      public virtual IConditionalWeightedSelectorItem<T, TContext>,
      public virtual IGroupSelectorItem<T, TContext> {
 public:
  void DescribeTo(engine::Fields& fields) {
    BaseWeightItem::DescribeTo(fields);
    fields.Add("Settings", Settings);
    fields.Add("m_Condition", m_Condition);
  }

  float Weight() const override { return m_Weight; }
  T GetItem() const override { return {}; }
  const ISelectorCondition<TContext>* Condition() const override { return m_Condition.get(); }
  // Null when the setting doesn't exist.
  const WeightedSelectorSetup<T, TContext>* GetSetup() const override {
    const auto* settings = Settings.GetSettings();
    return settings ? &settings->Setup : nullptr;
  }
  std::vector<T> GetItems() const override { return Settings->Setup.GetItems(); }

  SettingsID<WeightedSelectorSettings<T, TContext>> Settings;
  std::shared_ptr<ISelectorCondition<TContext>> m_Condition;
};

}  // namespace velmora
