#include "framework/audio/AudioSystemSettings.h"

#include "engine/log/Log.h"
#include "engine/sound/Mixer.h"

namespace velmora {

ENGINE_DESCRIBE(AudioSystemSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("m_Actions", m_Actions);
  fields.Add("MusicVolumes", MusicVolumes.Parameters);
  fields.Add("SFXVolumes", SFXVolumes.Parameters);
}

void MixerGroupParametersList::SetValues(float decibels) const {
  for (const std::string& name : Parameters) {
    if (!engine::Mixer::Main().SetParameter(name, decibels)) {
      engine::LogWarning("The audio settings name a volume that no sound group has: {}", name);
    }
  }
}

float MixerGroupParametersList::GetValue() const {
  return Parameters.empty() ? 0 : engine::Mixer::Main().GetParameter(Parameters.front());
}

void AudioSystemSettings::Initialize(const std::string& path, SettingContext& settingContext) {
  SettingObject::Initialize(path, settingContext);
  m_ActionsLookUpTable.clear();
  for (const auto& action : m_Actions) {
    if (!m_ActionsLookUpTable.emplace(action->ID, action).second) {
      engine::LogError("{}: there are two sounds \"{}\"", path, action->ID);
    }
  }
  if (SFXVolumes.Parameters.empty()) {
    engine::LogError(
        "YOU NEED TO SETUP AUDIO SETTINGS - Music And SFX Volume AudioGroups are newly Lists of "
        "exposed parameters - to support multiple AudioMixerGroups for Muting. Please set it up "
        "correctly!");
  }
}

std::shared_ptr<AudioActionSettings> AudioSystemSettings::GetAction(const std::string& id) const {
  const auto found = m_ActionsLookUpTable.find(id);
  if (found != m_ActionsLookUpTable.end()) return found->second;
  engine::LogError("Missing AudioActionSettings ID: {}", id);
  return nullptr;
}

}  // namespace velmora
