#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/object/Ref.h"

namespace velmora {

class AudioActionSettings;
class IAudioAction;

// Names a sound of the audio settings (content/Settings/Music.json). Components and settings hold
// it; data gives the name alone: "m_WinSound": "win-hit".
//
//   m_WinSound.PlayOnMainController();
//   AudioActionSettingsId("coin").PlayOnMainController();
class AudioActionSettingsId {
 public:
  AudioActionSettingsId() = default;
  explicit AudioActionSettingsId(std::string id) : m_ActionId(std::move(id)) {}

  bool IsValid() const { return !m_ActionId.empty(); }
  // Null when it names nothing, and with an error in the log when there is no such sound.
  std::shared_ptr<AudioActionSettings> GetSettings() const;
  // The sound, which is empty once it is over. Also empty when the settings keep it from playing.
  engine::Ref<IAudioAction> PlayOnMainController() const;

  static std::optional<AudioActionSettingsId> Parse(std::string_view id) {
    return AudioActionSettingsId(std::string(id));
  }
  const std::string& ToText() const { return m_ActionId; }
  auto operator<=>(const AudioActionSettingsId&) const = default;

 private:
  std::string m_ActionId;
};

}  // namespace velmora
