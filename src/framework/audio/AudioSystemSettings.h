#pragma once

#include <map>

#include "framework/audio/AudioActionSettings.h"
#include "framework/settings/SettingObject.h"

namespace velmora {

// Parameters of the mixer that are set together: the volumes of all groups that belong to music,
// for instance.
struct MixerGroupParametersList {
  std::vector<std::string> Parameters;

  void SetValues(float decibels) const;
  float GetValue() const;  // of the first
};

// All sounds of the game: Settings/Music.
class AudioSystemSettings final : public SettingObject {
  ENGINE_TYPE(AudioSystemSettings)
 public:
  void Initialize(const std::string& path, SettingContext& settingContext) override;

  // Null, and an error in the log, when there is none.
  std::shared_ptr<AudioActionSettings> GetAction(const std::string& id) const;
  const std::vector<std::shared_ptr<AudioActionSettings>>& GetAllActions() const {
    return m_Actions;
  }

  MixerGroupParametersList MusicVolumes;
  MixerGroupParametersList SFXVolumes;

 private:
  std::vector<std::shared_ptr<AudioActionSettings>> m_Actions;
  std::map<std::string, std::shared_ptr<AudioActionSettings>> m_ActionsLookUpTable;
};

}  // namespace velmora
