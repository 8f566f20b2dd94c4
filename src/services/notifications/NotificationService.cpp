#include "services/notifications/NotificationService.h"

#include "engine/log/Log.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Notifications";

const std::string& FirstText(const std::string& a, const std::string& b, const std::string& c) {
  return !a.empty() ? a : !b.empty() ? b : c;
}

}  // namespace

void NotificationService::Initialize(engine::Ref<IContext> context) {
  m_Settings = context->Settings().Get<NotificationsSettings>();
  m_NotificationsDict.clear();
  for (const NotificationSetting& setting : m_Settings->GameNotifications) {
    if (!m_NotificationsDict.emplace(setting.NotificationId, &setting).second) {
      engine::LogError("Duplicate Notification ID in notification setup. Fix configuration!");
    }
  }
  m_Provider.Initialize(*m_Settings);
}

void NotificationService::OnStart() {
  if (m_Settings->CancelAllDeliveredOnStart) m_Provider.CancelAllDeliveredNotifications();
  if (m_Settings->CancelAllScheduledOnStart) m_Provider.CancelAllScheduledNotifications();
  for (const NotificationSetting& setting : m_Settings->GameNotifications) {
    if (setting.AutoSchedule) Send(setting, {}, {});
  }
}

void NotificationService::SendNotification(const std::string& id,
                                           std::optional<engine::TimeSpan> scheduleTime,
                                           const CustomNotification& custom) {
  const auto setting = m_NotificationsDict.find(id);
  if (setting == m_NotificationsDict.end()) {
    return engine::LogError("Notification [{}] wasn't fount in settings!", id);
  }
  Send(*setting->second, scheduleTime, custom);
}

void NotificationService::RemoveNotification(const std::string& notificationId) {
  m_Provider.RemoveNotification(notificationId);
}

void NotificationService::Send(const NotificationSetting& setting,
                               std::optional<engine::TimeSpan> scheduleTime,
                               const CustomNotification& custom) {
  if (setting.ClearOnSchedule) RemoveNotification(setting.NotificationId);
  auto color = custom.color;
  if (!color) color = setting.NullableColor;
  if (!color) color = m_Settings->NullableColor;
  m_Provider.CreateNotification(
      setting.NotificationId, scheduleTime.value_or(setting.TimeSpan),
      {.title = custom.heading ? *custom.heading : setting.Title.GetTranslation(),
       .text = custom.message ? *custom.message : setting.Text.GetTranslation(),
       .smallIcon = FirstText(custom.smallIcon, setting.SmallIcon, m_Settings->SmallIcon),
       .largeIcon = FirstText(custom.largeIcon, setting.BigIcon, m_Settings->BigIcon),
       .color = color,
       .bigPicture = setting.BigPicture},
      setting.BigPictureType);
}

void NotificationService::RegisterDebugCommands(IDebugService& debugService) {
  for (const NotificationSetting& setting : m_Settings->GameNotifications) {
    debugService.RegisterGenericKey(
        kDebugGroup, "Send in 10s:\n" + setting.NotificationId,
        [this, &setting] { Send(setting, engine::TimeSpan::FromSeconds(10), {}); });
  }
}

void NotificationService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
