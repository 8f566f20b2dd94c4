#include <map>
#include <vector>

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "platform/IAssetPacks.h"

namespace velmora {
namespace {

namespace fs = std::filesystem;
using engine::Task;
using StateListener = std::function<void(const AssetPackState&)>;

constexpr double kBytesPerSecond = 8e6;

// How a download goes.
struct Course {
  AssetPackStatus status = AssetPackStatus::Completed;
  AssetPackError error = AssetPackError::NoError;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("Status", status);
    fields.Add("Error", error);
  }
};

fs::path SourceOf(const std::string& name) { return engine::GameFolder() / "delivered" / name; }
fs::path PlaceOf(const std::string& name) {
  return engine::DataFolder() / "Platform/AssetPacks" / name;
}

// Settings name the packs, and those can be changed from afar: a name must not lead elsewhere.
bool IsName(const std::string& name) {
  return !name.empty() && !name.starts_with('.') && name.find('/') == name.npos;
}

uint64_t SizeOf(const fs::path& folder) {
  uint64_t size = 0;
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    if (entry.is_regular_file()) size += entry.file_size();
  }
  return size;
}

// A link in place of a copy: who edits a pack sees the change at once.
void Install(const std::string& name) {
  const fs::path place = PlaceOf(name);
  fs::create_directories(place.parent_path());
  fs::remove(place);
  fs::create_directory_symlink(SourceOf(name), place);
}

using Courses = std::map<std::string, std::vector<Course>>;

Courses ReadCourses(const fs::path& file) {
  if (!fs::exists(file)) return {};
  try {
    return engine::FromJson<Courses>(engine::ReadText(file), file.string());
  } catch (const std::exception& error) {
    engine::LogError("Downloads come as usual: {}", error.what());
    return {};
  }
}

// The first one that is listed for the pack goes off the list.
Course TakeCourse(const std::string& name) {
  const fs::path file = engine::DataFolder() / "Platform/AssetPacks.json";
  Courses courses = ReadCourses(file);
  std::vector<Course>& own = courses[name];
  if (own.empty()) return {};
  const Course first = own.front();
  own.erase(own.begin());
  engine::WriteFile(file, engine::ToJson(courses, engine::JsonStyle::Indented));
  return first;
}

Task<> Deliver(std::string name, Course course, std::shared_ptr<const bool> mayUseMobileData,
               StateListener onState) {
  AssetPackState state{.name = name};
  const auto tell = [&](AssetPackStatus status) {
    state.status = status;
    onState(state);
  };
  co_await engine::NextFrame();
  if (!IsName(name) || !fs::is_directory(SourceOf(name))) {
    state.error = AssetPackError::PackUnavailable;
    tell(AssetPackStatus::Failed);
    co_return;
  }
  state.size = SizeOf(SourceOf(name));
  tell(AssetPackStatus::Pending);
  if (course.status == AssetPackStatus::WaitingForWifi) {
    while (!*mayUseMobileData) {
      tell(AssetPackStatus::WaitingForWifi);
      co_await engine::DelayReal(1);
    }
    course = {};
  }

  // Trouble comes halfway.
  const bool arrives = course.status == AssetPackStatus::Completed;
  const uint64_t end = arrives ? state.size : state.size / 2;
  const double start = engine::GameClock().RealNow();
  while (state.bytesDownloaded < end) {
    co_await engine::NextFrame();
    const double seconds = engine::GameClock().RealNow() - start;
    state.bytesDownloaded = std::min(end, static_cast<uint64_t>(seconds * kBytesPerSecond));
    tell(AssetPackStatus::Downloading);
  }
  try {
    if (arrives) Install(name);
  } catch (const fs::filesystem_error& error) {
    engine::LogWarning("The store's stand-in can't install {}: {}", name, error.what());
    course = {AssetPackStatus::Failed, AssetPackError::InternalError};
  }
  state.error = course.error;
  tell(course.status);
}

class LocalAssetPacks final : public IAssetPacks {
 public:
  std::string GetPath(const std::string& name) const override {
    return IsName(name) && fs::exists(PlaceOf(name)) ? PlaceOf(name).string() : "";
  }
  void Download(const std::string& name, StateListener onState) override {
    engine::Forget(Deliver(name, TakeCourse(name), m_MayUseMobileData, std::move(onState)));
  }
  // There is nobody to ask: the answer is yes.
  void AskForMobileData(std::function<void(bool)> onAnswer) override {
    engine::PostToMain([allowed = m_MayUseMobileData, onAnswer = std::move(onAnswer)] {
      *allowed = true;
      onAnswer(true);
    });
  }

 private:
  std::shared_ptr<bool> m_MayUseMobileData = std::make_shared<bool>(false);
};

}  // namespace

PlatformService<IAssetPacks>& AssetPacks() {
  static PlatformService<IAssetPacks> service(std::make_shared<LocalAssetPacks>());
  return service;
}

}  // namespace velmora
