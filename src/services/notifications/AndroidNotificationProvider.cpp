/*
 * Schedules notifications with the system and keeps the IDs it returns, grouped by setting, in
 * local storage. Initialize has to come first: it sets the channel that every notification gets
 * and replaces m_Storage with what was saved. Changes only set m_DataChanged, and OnUpdate does
 * the writing. Creating a notification calls it at once, while removing and cancelling leave it to
 * the next OnUpdate.
 */
#include "services/notifications/AndroidNotificationProvider.h"

#include <algorithm>

#include "engine/data/Files.h"
#include "engine/log/Log.h"
#include "framework/userdata/LocalStorage.h"

namespace velmora {

using engine::TimeSpan;

namespace {

constexpr const char* kStorage = "AndroidNotifications";
constexpr const char* kDefaultChannel = "DefaultNotifications";
constexpr const char* kDefaultTitle = "Orvendale";
constexpr const char* kDefaultText = "Let's play!";

// The system reads files only where the player's data lies.
std::string CopyToData(const std::string& picture) {
  // Only the file name counts: "art/offer.png" is read from "content/offer.png", and pictures of
  // the same name share one copy.
  const auto name = std::filesystem::path(picture).filename();
  const auto copy = engine::DataFolder() / name;
  std::error_code error;
  // With an error code the copy doesn't throw. A copy that is there already is kept and is no
  // error; a failure is logged, and the path is returned all the same.
  std::filesystem::copy_file(engine::GameFolder() / "content" / name, copy,
                             std::filesystem::copy_options::skip_existing, error);
  if (error)
    engine::LogWarning("A notification lacks its picture {}: {}", picture, error.message());
  return copy.string();
}

}  // namespace

void AndroidNotificationProvider::SentNotification::DescribeTo(engine::Fields& fields) {
  fields.Add("SettingsID", SettingsID);
  fields.Add("AndroidIDs", AndroidIDs);
}

void AndroidNotificationProvider::AndroidSentNotificationsStorage::DescribeTo(
    engine::Fields& fields) {
  fields.Add("m_Notifications", m_Notifications);
}

void AndroidNotificationProvider::Initialize(const NotificationsSettings& settings) {
  m_ChannelId = settings.GameChannelId.empty() ? kDefaultChannel : settings.GameChannelId;
  NotificationCenter()->Initialize(
      {m_ChannelId, settings.GameChannelName, settings.GameChannelDescription});
  NotificationCenter()->RequestPermission();
  m_Storage = LocalStorage::Load<AndroidSentNotificationsStorage>(kStorage);
}

void AndroidNotificationProvider::CancelAllScheduledNotifications() {
  NotificationCenter()->CancelAllScheduled();
  m_Storage.m_Notifications.clear();
  m_DataChanged = true;
}

AndroidNotificationProvider::SentNotification& AndroidNotificationProvider::Sent(
    const std::string& settingId) {
  auto& all = m_Storage.m_Notifications;
  const auto found = std::ranges::find(all, settingId, &SentNotification::SettingsID);
  // The reference points into the vector, so it holds only until another entry is added. Use it at
  // once and don't keep it.
  return found == all.end() ? all.emplace_back(settingId) : *found;
}

void AndroidNotificationProvider::CreateNotification(const std::string& settingId,
                                                     TimeSpan scheduleTime,
                                                     LocalNotification notification,
                                                     BigPictureTypeSelection bigPictureType) {
  // Both limits are allowed: exactly one second and exactly 365 days pass. Anything else is
  // logged, and nothing is sent or remembered.
  if (scheduleTime > TimeSpan::FromDays(365) || scheduleTime < TimeSpan::FromSeconds(1)) {
    return engine::LogError("Notification schedule time is too long or too short for {}. {}",
                            settingId, notification.text);
  }
  notification.channelId = m_ChannelId;
  if (notification.title.empty()) notification.title = kDefaultTitle;
  if (notification.text.empty()) notification.text = kDefaultText;
  if (bigPictureType == BigPictureTypeSelection::None) notification.bigPicture.clear();
  // Only these pictures are copied. Other types, apart from None, keep their path as it was given.
  if (bigPictureType == BigPictureTypeSelection::StreamingAsset) {
    notification.bigPicture = CopyToData(notification.bigPicture);
  }
  // One setting can have several notifications under way, so the new ID is added to the others and
  // replaces none.
  Sent(settingId).AndroidIDs.push_back(NotificationCenter()->Send(notification, scheduleTime));
  m_DataChanged = true;
  OnUpdate();  // a game that is killed in this frame would send it again
}

void AndroidNotificationProvider::RemoveNotification(const std::string& settingId) {
  // Empties the list but leaves the entry for the next notification of this setting. A setting
  // that never sent anything gives an empty list and causes no write.
  const std::vector<std::int32_t> ids = std::exchange(Sent(settingId).AndroidIDs, {});
  if (ids.empty()) return;
  for (const int id : ids) NotificationCenter()->Cancel(id);
  m_DataChanged = true;
}

void AndroidNotificationProvider::OnUpdate() {
  // Clears the flag as it reads it, so calls without a change in between write nothing.
  if (std::exchange(m_DataChanged, false)) LocalStorage::Save(kStorage, m_Storage);
}

}  // namespace velmora
