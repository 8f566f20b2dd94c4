#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "platform/IGamesService.h"

namespace velmora {
namespace {

using engine::Task;

struct Account {
  std::string userId;
  std::string displayName;
  void DescribeTo(engine::Fields& fields) {
    fields.Add("UserId", userId);
    fields.Add("DisplayName", displayName);
  }
};

class LocalGamesService final : public IGamesService {
 public:
  Task<GamesSignInStatus> Authenticate() override {
    const auto file = engine::DataFolder() / "Platform/GamesAccount.json";
    if (!std::filesystem::exists(file)) co_return GamesSignInStatus::Canceled;
    m_Account = engine::FromJson<Account>(engine::ReadText(file), file.string());
    co_return m_Account.userId.empty() ? GamesSignInStatus::InternalError
                                       : GamesSignInStatus::Success;
  }
  Task<std::string> RequestServerSideAccess() override { co_return "code-of-" + m_Account.userId; }
  std::string UserId() const override { return m_Account.userId; }
  std::string DisplayName() const override { return m_Account.displayName; }

 private:
  Account m_Account;
};

}  // namespace

PlatformService<IGamesService>& GamesService() {
  static PlatformService<IGamesService> service(std::make_shared<LocalGamesService>());
  return service;
}

}  // namespace velmora
