#include "app/SettingsManager.h"

#include "economy/CurrencySettings.h"
#include "framework/audio/AudioSystemSettings.h"
#include "hub/HubGameModuleSettingsCollection.h"
#include "slots/outcome/GeneralSlotSettings.h"

namespace velmora {

ENGINE_DESCRIBE(SettingsManager) { BaseSettingsManager::DescribeTo(fields); }

void SettingsManager::OnInitialize() {
  ConstructSettings<GeneralSlotSettings>("GeneralSlotSettings");
  ConstructSettings<CurrencySettingsCollection>("CurrencySettings");
  ConstructSettings<AudioSystemSettings>("Music");
  ConstructSettings<HubGameModuleSettingsCollection>("HubGames");
}

}  // namespace velmora
