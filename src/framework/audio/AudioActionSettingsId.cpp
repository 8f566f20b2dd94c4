#include "framework/audio/AudioActionSettingsId.h"

#include "framework/audio/AudioManager.h"
#include "framework/audio/AudioSystemSettings.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

std::shared_ptr<AudioActionSettings> AudioActionSettingsId::GetSettings() const {
  const auto settings = BaseSettingsManager::Get<AudioSystemSettings>();
  return IsValid() && settings ? settings->GetAction(m_ActionId) : nullptr;
}

engine::Ref<IAudioAction> AudioActionSettingsId::PlayOnMainController() const {
  AudioManager* const manager = AudioManager::Instance();
  return manager ? manager->PlayAction(*this) : nullptr;
}

}  // namespace velmora
