#pragma once

#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "framework/settings/SettingsID.h"
#include "services/player/CommonUserData.h"

namespace velmora {

enum class VibrationType {
  Pop = 0,
  Peek = 1,
  Nope = 2,
  Heavy = 3,
  Medium = 4,
  Light = 5,
  Rigid = 6,
  Soft = 7,
  Error = 8,
  Success = 9,
  Warning = 10,
};

// A vibration that data describes, such as that of a big win.
class VibrationProfileSettings final : public SettingObject {
  ENGINE_TYPE(VibrationProfileSettings)
 public:
  bool UsePattern = false;
  int64_t Duration = 0;          // milliseconds
  std::vector<int64_t> Pattern;  // times off and on by turns, off first
};

class VibrationProfileSettingsCollection final
    : public SettingsCollectionOf<VibrationProfileSettings> {
  ENGINE_TYPE(VibrationProfileSettingsCollection)
};

// Shakes the device, unless the player has switched that off.
class VibrationService final : public engine::Object,
                               public IInitializeWithContext<IContext>,
                               public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  bool VibrationMuted() const { return m_CommonData->VibrationMute; }
  void MuteVibrations(bool mute);

  void Vibrate(VibrationType type) const;
  void Vibrate(const SettingsID<VibrationProfileSettings>& profile) const;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  engine::Ref<CommonUserData> m_CommonData;
};

}  // namespace velmora
