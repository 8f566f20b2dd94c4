#pragma once

#include <optional>

#include "engine/math/Math.h"
#include "engine/time/TimeSpan.h"
#include "framework/core/LocalizedTermId.h"
#include "framework/settings/SettingObject.h"

namespace velmora {

// A picture of the game, or a file of its content folder.
enum class BigPictureTypeSelection { None = 0, Icon = 1, StreamingAsset = 2 };

struct NotificationSetting {
  std::string NotificationId;
  bool AutoSchedule = true;     // at every start
  bool ClearOnSchedule = true;  // a new one takes the place of those before
  engine::TimeSpan TimeSpan;    // from now, unless the caller says when
  LocalizedTermId Title;
  LocalizedTermId Text;
  std::optional<engine::Color> NullableColor;
  std::string SmallIcon;
  std::string BigIcon;
  BigPictureTypeSelection BigPictureType = BigPictureTypeSelection::None;
  std::string BigPicture;

  void DescribeTo(engine::Fields& fields);
};

// What the game reminds of, and what all of these have in common.
class NotificationsSettings final : public SettingObject {
  ENGINE_TYPE(NotificationsSettings)
 public:
  std::string GameChannelId = "DefaultNotifications";
  std::string GameChannelName = "Default Notifications";
  std::string GameChannelDescription = "Game Notifications";
  bool CancelAllDeliveredOnStart = true;
  bool CancelAllScheduledOnStart = false;
  std::optional<engine::Color> NullableColor;
  std::string SmallIcon;
  std::string BigIcon;
  std::vector<NotificationSetting> GameNotifications;
};

}  // namespace velmora
