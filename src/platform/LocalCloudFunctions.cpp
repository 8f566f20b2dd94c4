#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "platform/ICloudFunctions.h"

namespace velmora {
namespace {

using engine::Task;
using engine::Variant;

// What the function replies as data; null if there is no such function.
Variant ReplyOf(const std::string& name) {
  const auto file = engine::DataFolder() / "Platform/CloudFunctions.json";
  if (std::filesystem::exists(file)) {
    const auto replies = engine::FromJson<Variant>(engine::ReadText(file), file.string());
    if (!replies[name].IsNull()) return replies[name];
  }
  if (name == "validateTester") return Variant::Map{{"isTester", false}};
  return nullptr;
}

class LocalCloudFunctions final : public ICloudFunctions {
 public:
  Task<Variant> Call(std::string name, Variant::Map) override {
    const Variant data = ReplyOf(name);
    if (data.IsNull()) throw std::runtime_error("There is no cloud function " + name);
    co_return Variant::Map{{"status", 0}, {"errorMessage", ""}, {"data", engine::ToJson(data)}};
  }
};

}  // namespace

PlatformService<ICloudFunctions>& CloudFunctions() {
  static PlatformService<ICloudFunctions> service(std::make_shared<LocalCloudFunctions>());
  return service;
}

}  // namespace velmora
