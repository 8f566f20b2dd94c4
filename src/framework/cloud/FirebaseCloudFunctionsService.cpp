#include "framework/cloud/FirebaseCloudFunctionsService.h"

#include "framework/cloud/TimeLimit.h"

namespace velmora {

using engine::Variant;

engine::Task<FirebaseCloudFunctionsResponse<std::string>> FirebaseCloudFunctionsService::Call(
    std::string functionName, Variant::Map data) {
  const Variant reply =
      co_await Within(kAnswerSeconds, CloudFunctions()->Call(functionName, std::move(data)));
  const auto* status = reply["status"].If<int64_t>();
  const auto* message = reply["errorMessage"].If<std::string>();
  const auto* json = reply["data"].If<std::string>();
  if (!status || !message || !json) {
    throw std::runtime_error("The cloud function " + functionName + " gave a malformed reply");
  }
  co_return FirebaseCloudFunctionsResponse<std::string>{static_cast<int>(*status), *message, *json};
}

}  // namespace velmora
