#pragma once

#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "services/notifications/AndroidNotificationProvider.h"

namespace velmora {

// In place of what the settings say.
struct CustomNotification {
  std::optional<std::string> heading, message;
  std::string smallIcon, largeIcon;
  std::optional<engine::Color> color;
};

// Reminds the player of what waits for them, also while the game is closed. Which reminders there
// are stands in content/Settings/NotificationSettings.json. Where nobody is to be reminded there is
// no such service: test what a locator gives.
class NotificationService final : public engine::Object,
                                  public IInitializeWithContext<IContext>,
                                  public IStarteable,
                                  public IUpdateable,
                                  public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override { m_Provider.OnUpdate(); }
  void OnStart() override;
  void OnUpdate() override { m_Provider.OnUpdate(); }

  void SendNotification(const std::string& id, std::optional<engine::TimeSpan> scheduleTime = {},
                        const CustomNotification& custom = {});
  // All that were sent for this id, and the one that is on display.
  void RemoveNotification(const std::string& notificationId);

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  void Send(const NotificationSetting& setting, std::optional<engine::TimeSpan> scheduleTime,
            const CustomNotification& custom);

  engine::Ref<NotificationsSettings> m_Settings;
  std::map<std::string, const NotificationSetting*> m_NotificationsDict;
  AndroidNotificationProvider m_Provider;
};

}  // namespace velmora
