#include "services/notifications/NotificationsSettings.h"

namespace velmora {

void NotificationSetting::DescribeTo(engine::Fields& fields) {
  fields.Add("NotificationId", NotificationId);
  fields.Add("AutoSchedule", AutoSchedule);
  fields.Add("ClearOnSchedule", ClearOnSchedule);
  fields.Add("TimeSpan", TimeSpan);
  fields.Add("Title", Title);
  fields.Add("Text", Text);
  fields.Add("NullableColor", NullableColor);
  fields.Add("SmallIcon", SmallIcon);
  fields.Add("BigIcon", BigIcon);
  fields.Add("BigPictureType", BigPictureType);
  fields.Add("BigPicture", BigPicture);
}

ENGINE_DESCRIBE(NotificationsSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("GameChannelId", GameChannelId);
  fields.Add("GameChannelName", GameChannelName);
  fields.Add("GameChannelDescription", GameChannelDescription);
  fields.Add("CancelAllDeliveredOnStart", CancelAllDeliveredOnStart);
  fields.Add("CancelAllScheduledOnStart", CancelAllScheduledOnStart);
  fields.Add("NullableColor", NullableColor);
  fields.Add("SmallIcon", SmallIcon);
  fields.Add("BigIcon", BigIcon);
  fields.Add("GameNotifications", GameNotifications);
}

}  // namespace velmora
