#pragma once

#include <optional>
#include <string>

#include "engine/math/Math.h"
#include "engine/time/TimeSpan.h"
#include "platform/PlatformService.h"

namespace velmora {

// All of a game's notifications of one kind: the user can silence them together.
struct NotificationChannel {
  std::string id, name, description;
};

struct LocalNotification {
  std::string channelId;
  std::string title;
  std::string text;
  std::string smallIcon;  // these name pictures of the game
  std::string largeIcon;
  std::optional<engine::Color> color;
  std::string bigPicture;  // a picture of the game, or a file; empty: none

  void DescribeTo(engine::Fields& fields);
};

// The system's notifications: it displays them when they are due, whether the game runs or not.
class INotificationCenter {
 public:
  virtual ~INotificationCenter() = default;
  virtual void Initialize(const NotificationChannel& channel) = 0;
  virtual void RequestPermission() = 0;
  // Gives it an id that no other one has had.
  virtual int Send(const LocalNotification& notification, engine::TimeSpan delay) = 0;
  // Also when it is displayed already.
  virtual void Cancel(int id) = 0;
  virtual void CancelAllDisplayed() = 0;
  virtual void CancelAllScheduled() = 0;

  struct Displayed {
    int id;
    LocalNotification notification;
  };
  // The one that has been displayed longest. A desktop shows none while a game covers it: the game
  // does that itself, and then cancels it.
  virtual std::optional<Displayed> FirstDisplayed() = 0;
};

// The stand-in keeps them in Platform/Notifications.json in the player's data folder.
PlatformService<INotificationCenter>& NotificationCenter();

}  // namespace velmora
