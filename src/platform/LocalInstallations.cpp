#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/text/Guid.h"
#include "platform/IInstallations.h"

namespace velmora {
namespace {

using engine::Task;

struct Installation {
  std::string id;
  std::string token;
  void DescribeTo(engine::Fields& fields) {
    fields.Add("Id", id);
    fields.Add("Token", token);
  }
};

class LocalInstallations final : public IInstallations {
 public:
  Task<std::string> GetId() override { co_return Read(false).id; }
  Task<std::string> GetToken(bool forceRefresh) override { co_return Read(forceRefresh).token; }

 private:
  static Installation Read(bool withNewToken) {
    const auto file = engine::DataFolder() / "Platform/Installation.json";
    Installation installation;
    if (std::filesystem::exists(file)) {
      installation = engine::FromJson<Installation>(engine::ReadText(file), file.string());
    }
    const bool isKnown = !installation.id.empty() && !installation.token.empty();
    if (isKnown && !withNewToken) return installation;
    if (installation.id.empty()) installation.id = engine::Guid::Random().ToText();
    installation.token = engine::Guid::Random().ToText();
    engine::WriteFile(file, engine::ToJson(installation, engine::JsonStyle::Indented));
    return installation;
  }
};

}  // namespace

PlatformService<IInstallations>& Installations() {
  static PlatformService<IInstallations> service(std::make_shared<LocalInstallations>());
  return service;
}

}  // namespace velmora
