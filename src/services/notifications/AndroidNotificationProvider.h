#pragma once

#include <map>

#include "platform/INotificationCenter.h"
#include "services/notifications/NotificationsSettings.h"

namespace velmora {

// Hands notifications to the system, and remembers which it has sent for each setting, so that they
// can be taken back after a restart, too.
class AndroidNotificationProvider {
 public:
  void Initialize(const NotificationsSettings& settings);
  void CancelAllDeliveredNotifications() { NotificationCenter()->CancelAllDisplayed(); }
  void CancelAllScheduledNotifications();

  // Between one second and 365 days from now.
  void CreateNotification(const std::string& settingId, engine::TimeSpan scheduleTime,
                          LocalNotification notification, BigPictureTypeSelection bigPictureType);
  void RemoveNotification(const std::string& settingId);

  // Writes what has changed since the last call.
  void OnUpdate();

 private:
  struct SentNotification {
    std::string SettingsID;
    std::vector<std::int32_t> AndroidIDs;
    void DescribeTo(engine::Fields& fields);
  };
  struct AndroidSentNotificationsStorage {
    std::vector<SentNotification> m_Notifications;
    void DescribeTo(engine::Fields& fields);
  };
  SentNotification& Sent(const std::string& settingId);

  std::string m_ChannelId;
  AndroidSentNotificationsStorage m_Storage;
  bool m_DataChanged = false;
};

}  // namespace velmora
