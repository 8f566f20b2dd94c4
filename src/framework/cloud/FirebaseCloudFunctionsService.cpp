#include "framework/cloud/FirebaseCloudFunctionsService.h"

#include "framework/cloud/TimeLimit.h"

namespace velmora {

using engine::Variant;

engine::Task<FirebaseCloudFunctionsResponse<std::string>> FirebaseCloudFunctionsService::Call(
    std::string functionName, Variant::Map data) {
  const Variant reply =
      co_await Within(kAnswerSeconds, CloudFunctions()->Call(functionName, std::move(data)));
  const auto* status = reply["status"].If<int64_t>();
  const Variant& message = reply["errorMessage"];  // null when there is none
  const auto* json = reply["data"].If<std::string>();
  if (!status || !json || !(message.IsNull() || message.If<std::string>())) {
    throw std::runtime_error("The cloud function " + functionName + " gave a malformed reply");
  }
  co_return FirebaseCloudFunctionsResponse<std::string>{static_cast<int>(*status), message.ToText(),
                                                        *json};
}

}  // namespace velmora
