#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "economy/ICurrencyBalances.h"
#include "economy/ILevelProgress.h"
#include "framework/services/Locator.h"
#include "slots/outcome/GeneralSlotSettings.h"

namespace velmora {

// A player whose level and coins a test sets.
class TestPlayer final : public engine::Object,
                         public ILevelProgress,
                         public ICurrencyBalances,
                         public ICurrencySegmentationProvider {
 public:
  int GetLevel() const override { return level; }
  engine::Signal<>& LevelChanged() override { return levelChanged; }
  std::int64_t GetValue(const SettingsID<CurrencySettings>&) const override { return coins; }
  double GetCurrencyMultiplierForLevel(int) const override { return segmentation; }

  int level = 1;
  std::int64_t coins = 0;
  double segmentation = 1;
  engine::Signal<> levelChanged;
};

// With the game's own settings, which a test may change: they are loaded anew for each.
class GameSettingsTest : public testing::Test {
 protected:
  GameSettingsTest() {
    context->SetSettings(BaseSettingsManager::LoadSetting());
    const auto services = engine::Make<DependencyLocator>(nullptr);
    const auto converter = engine::Make<CurrencyLevelConverter>();
    services->Register(player);
    services->Register(converter);
    context->SetServiceLocator(services);
    converter->Initialize(context);
  }
  ~GameSettingsTest() override { BaseSettingsManager::Unload(); }

  GeneralSlotSettings& General() { return *BaseSettingsManager::Get<GeneralSlotSettings>(); }
  template <typename T>
  T& Setting(std::string_view name) {
    for (const auto& setting : BaseSettingsManager::GetAll<T>()) {
      if (setting->GetName() == name) return *setting;
    }
    throw std::invalid_argument("no setting is named " + std::string(name));
  }

  std::shared_ptr<TestPlayer> player = engine::Make<TestPlayer>();
  std::shared_ptr<AppContext> context = engine::Make<AppContext>();
};

}  // namespace velmora
