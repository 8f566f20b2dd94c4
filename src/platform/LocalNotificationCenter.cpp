#include <algorithm>

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"
#include "engine/time/DateTime.h"
#include "platform/INotificationCenter.h"

namespace velmora {

void LocalNotification::DescribeTo(engine::Fields& fields) {
  fields.Add("ChannelId", channelId);
  fields.Add("Title", title);
  fields.Add("Text", text);
  fields.Add("SmallIcon", smallIcon);
  fields.Add("LargeIcon", largeIcon);
  fields.Add("Color", color);
  fields.Add("BigPicture", bigPicture);
}

namespace {

using engine::DateTime;
using engine::TimeSpan;

struct Entry {
  std::int32_t id = 0;
  DateTime time;  // UTC
  LocalNotification notification;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("Id", id);
    fields.Add("Time", time);
    fields.Add("Notification", notification);
  }
};

struct Book {
  std::int32_t lastId = 0;
  std::vector<Entry> entries;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("LastId", lastId);
    fields.Add("Entries", entries);
  }
};

class LocalNotificationCenter final : public INotificationCenter {
 public:
  void Initialize(const NotificationChannel&) override { m_Book = Read(); }
  void RequestPermission() override {}

  int Send(const LocalNotification& notification, TimeSpan delay) override {
    m_Book.entries.push_back({++m_Book.lastId, DateTime::DeviceUtcNow() + delay, notification});
    Write();
    return m_Book.lastId;
  }

  void Cancel(int id) override {
    Erase([id](const Entry& entry) { return entry.id == id; });
  }
  void CancelAllDisplayed() override {
    Erase([now = DateTime::DeviceUtcNow()](const Entry& entry) { return entry.time <= now; });
  }
  void CancelAllScheduled() override {
    Erase([now = DateTime::DeviceUtcNow()](const Entry& entry) { return entry.time > now; });
  }

  std::optional<Displayed> FirstDisplayed() override {
    const auto first = std::ranges::min_element(m_Book.entries, {}, &Entry::time);
    const bool isDue = first != m_Book.entries.end() && first->time <= DateTime::DeviceUtcNow();
    return isDue ? std::optional(Displayed{first->id, first->notification}) : std::nullopt;
  }

 private:
  static std::filesystem::path File() {
    return engine::DataFolder() / "Platform/Notifications.json";
  }
  static Book Read() {
    if (!std::filesystem::exists(File())) return {};
    try {
      return engine::FromJson<Book>(engine::ReadText(File()), File().string());
    } catch (const std::exception& error) {
      engine::LogWarning("All notifications are lost. {}", error.what());
      return {};
    }
  }
  void Write() const {
    try {
      engine::WriteFile(File(), engine::ToJson(m_Book, engine::JsonStyle::Indented),
                        engine::Survives::EndOfProgram);
    } catch (const engine::FileError& error) {
      engine::LogWarning("{}", error.what());
    }
  }
  template <typename Test>
  void Erase(Test test) {
    if (std::erase_if(m_Book.entries, test) > 0) Write();
  }

  Book m_Book;
};

}  // namespace

PlatformService<INotificationCenter>& NotificationCenter() {
  static PlatformService<INotificationCenter> service(std::make_shared<LocalNotificationCenter>());
  return service;
}

}  // namespace velmora
