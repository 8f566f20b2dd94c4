#include <map>

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "platform/IRemoteConfiguration.h"

namespace velmora {
namespace {

using engine::Task;

class LocalRemoteConfiguration final : public IRemoteConfiguration {
 public:
  Task<> Fetch(std::optional<FetchSettings>) override {
    m_Status = FetchStatus::Failure;
    const auto file = engine::DataFolder() / "Platform/RemoteConfiguration.json";
    m_Fetched.clear();
    if (std::filesystem::exists(file)) {
      try {
        m_Fetched = engine::FromJson<Values>(engine::ReadText(file), file.string());
      } catch (const std::exception& error) {
        throw RemoteConfigurationError(1, error.what());
      }
    }
    m_Status = FetchStatus::Success;
    co_return;
  }
  Task<> Activate() override {
    m_Values = m_Fetched;
    co_return;
  }
  FetchStatus LastFetchStatus() const override { return m_Status; }
  std::string GetValue(std::string_view key) const override {
    const auto found = m_Values.find(key);
    return found == m_Values.end() ? "" : found->second;
  }

 private:
  using Values = std::map<std::string, std::string, std::less<>>;
  Values m_Fetched;
  Values m_Values;
  FetchStatus m_Status = FetchStatus::Pending;
};

}  // namespace

PlatformService<IRemoteConfiguration>& RemoteConfiguration() {
  static PlatformService<IRemoteConfiguration> service(
      std::make_shared<LocalRemoteConfiguration>());
  return service;
}

}  // namespace velmora
