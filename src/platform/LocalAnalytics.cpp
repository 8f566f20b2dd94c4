#include <fstream>

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/time/Clock.h"
#include "platform/IAnalyticsSdk.h"
#include "platform/LocalAppStore.h"
#include "platform/StoreSheet.h"

namespace velmora {
namespace {

using engine::Variant;

std::ofstream& Journal() {
  static std::ofstream journal = [] {
    const auto file = engine::DataFolder() / "Platform/Analytics.jsonl";
    std::error_code ignored;  // without the file the game goes on
    std::filesystem::create_directories(file.parent_path(), ignored);
    return std::ofstream(file);
  }();
  return journal;
}

class LocalAnalytics final : public IAnalyticsSdk {
 public:
  explicit LocalAnalytics(const char* name) : m_Name(name) {}
  void Call(std::string_view function, Variant::Map arguments) override {
    Variant::Map line{{"Second", std::llround(engine::GameClock().RealNow())},
                      {"Service", m_Name},
                      {"Call", function}};
    for (const auto& argument : arguments) line.push_back(argument);
    Journal() << engine::ToJson(Variant(std::move(line))) << std::endl;
    if (function == "attributeAndOpenStore") {
      OpenLocalAppStore(Variant(std::move(arguments))["Id"].ToText());
    }
  }
  bool IsStoreOpen() const override { return StoreSheet::IsOpen(); }

 private:
  const char* m_Name;
};

}  // namespace

PlatformService<IAnalyticsSdk>& FirebaseAnalytics() {
  static PlatformService<IAnalyticsSdk> service(std::make_shared<LocalAnalytics>("Firebase"));
  return service;
}

PlatformService<IAnalyticsSdk>& AppsFlyer() {
  static PlatformService<IAnalyticsSdk> service(std::make_shared<LocalAnalytics>("AppsFlyer"));
  return service;
}

}  // namespace velmora
