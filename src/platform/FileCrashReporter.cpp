#include <deque>
#include <fstream>
#include <map>

#include "engine/data/Files.h"
#include "engine/log/Log.h"
#include "engine/object/Object.h"
#include "engine/time/DateTime.h"
#include "platform/ICrashReporter.h"
#include "platform/IDevice.h"

namespace velmora {
namespace {

constexpr size_t kBreadcrumbs = 50;
constexpr size_t kLongestFile = 1 << 20;

std::string Now(std::string_view pattern) {
  return engine::DateTime::DeviceUtcNow().ToText(pattern);
}

class FileCrashReporter final : public ICrashReporter {
 public:
  bool IsEnabled() const override { return m_IsEnabled; }
  void SetEnabled(bool isEnabled) override { m_IsEnabled = isEnabled; }
  void SetUserId(std::string_view id) override { m_UserId = id; }
  void SetKey(std::string_view key, std::string_view value) override {
    m_Keys.insert_or_assign(std::string(key), std::string(value));
  }

  void AddBreadcrumb(std::string_view text) override {
    m_Breadcrumbs.push_back(fmt::format("{} {}", Now("HH:mm:ss"), text));
    if (m_Breadcrumbs.size() > kBreadcrumbs) m_Breadcrumbs.pop_front();
  }

  void Record(const std::exception& error) override {
    if (!m_IsEnabled) return;
    const auto file = engine::DataFolder() / "Platform/CrashReports.txt";
    std::error_code ignored;
    std::filesystem::create_directories(file.parent_path(), ignored);
    // A failure that comes back every frame must not fill the disk.
    const bool isFull = std::filesystem::file_size(file, ignored) > kLongestFile && !ignored;
    std::ofstream output(file, isFull ? std::ios::trunc : std::ios::app);
    output << Report(error) << std::flush;
    if (!output) engine::LogWarning("Can't write the crash report to {}", file.string());
  }

 private:
  std::string Report(const std::exception& error) const {
    std::string text =
        fmt::format("{} UTC {}: {}\n  version: {} ({})\n  user: {}\n", Now("yyyy-MM-dd HH:mm:ss"),
                    engine::ClassName(error), error.what(), Device()->AppVersion(),
                    Device()->BuildNumber(), m_UserId);
    for (const auto& [key, value] : m_Keys) text += fmt::format("  {}: {}\n", key, value);
    for (const std::string& breadcrumb : m_Breadcrumbs) text += fmt::format("  - {}\n", breadcrumb);
    return text + "\n";
  }

  bool m_IsEnabled = true;
  std::string m_UserId;
  std::map<std::string, std::string> m_Keys;
  std::deque<std::string> m_Breadcrumbs;
};

}  // namespace

PlatformService<ICrashReporter>& CrashReporter() {
  static PlatformService<ICrashReporter> service(std::make_shared<FileCrashReporter>());
  return service;
}

}  // namespace velmora
