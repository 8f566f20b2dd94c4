#include "services/VibrationService.h"

#include "engine/data/EnumNames.h"
#include "engine/log/Log.h"
#include "platform/IVibrator.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Vibration";

}  // namespace

ENGINE_DESCRIBE(VibrationProfileSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("UsePattern", UsePattern);
  fields.Add("Duration", Duration);
  fields.Add("Pattern", Pattern);
}

ENGINE_DESCRIBE(VibrationProfileSettingsCollection) { BaseSettingsCollection::DescribeTo(fields); }

void VibrationService::Initialize(engine::Ref<IContext> context) {
  m_CommonData = context->UserData().Get<CommonUserData>();
}

void VibrationService::MuteVibrations(bool mute) {
  m_CommonData->VibrationMute = mute;
  m_CommonData->MarkAsDirty();
}

void VibrationService::Vibrate(VibrationType type) const {
  if (VibrationMuted()) return;
  engine::LogInfo("Vibrating with type: {}", engine::EnumName(type));
  switch (type) {
    case VibrationType::Pop:
    case VibrationType::Light:
    case VibrationType::Soft:
      return Vibrator()->Vibrate(50);
    case VibrationType::Peek:
    case VibrationType::Medium:
    case VibrationType::Rigid:
      return Vibrator()->Vibrate(100);
    case VibrationType::Heavy:
      return Vibrator()->Vibrate(200);
    case VibrationType::Nope:
      return Vibrator()->Vibrate({0, 50, 50, 50});
    case VibrationType::Error:
      return Vibrator()->Vibrate({0, 100, 100, 100});
    case VibrationType::Success:
      return Vibrator()->Vibrate({0, 100, 0, 100});
    case VibrationType::Warning:
      return Vibrator()->Vibrate({0, 100, 100});
  }
  Vibrator()->VibrateByDefault();
}

void VibrationService::Vibrate(const SettingsID<VibrationProfileSettings>& profile) const {
  if (VibrationMuted() || !profile.IsValid()) return;
  engine::LogInfo("Vibrating with profile: {}", profile->GetName());
  if (profile->UsePattern) {
    Vibrator()->Vibrate(profile->Pattern);
  } else {
    Vibrator()->Vibrate(profile->Duration);
  }
}

void VibrationService::RegisterDebugCommands(IDebugService& debugService) {
  using enum VibrationType;
  for (const auto type :
       {Pop, Peek, Nope, Light, Medium, Heavy, Rigid, Soft, Success, Warning, Error}) {
    debugService.RegisterGenericKey(kDebugGroup, std::string(engine::EnumName(type)),
                                    [this, type] { Vibrate(type); });
  }
}

void VibrationService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
