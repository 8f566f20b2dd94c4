#pragma once

#include "engine/data/Json.h"
#include "engine/task/Task.h"
#include "platform/ICloudFunctions.h"

namespace velmora {

template <typename T>
struct FirebaseCloudFunctionsResponse {
  int status = 0;  // what it means is the function's own
  std::string errorMessage;
  T data{};
};

// Calls logic on the game's server. Every function there replies with a status, an error message,
// and its data as a JSON text.
//
//   const auto reply = co_await functions->GetData<Tester>("validateTester", {{"UserId", id}});
class FirebaseCloudFunctionsService final : public engine::Object {
 public:
  // Fails when the call does, or when the reply has another form.
  template <typename T>
  engine::Task<FirebaseCloudFunctionsResponse<T>> GetData(std::string functionName,
                                                          engine::Variant::Map data) {
    auto reply = co_await Call(functionName, std::move(data));
    co_return FirebaseCloudFunctionsResponse<T>{
        reply.status, std::move(reply.errorMessage),
        engine::FromJson<T>(std::move(reply.data), functionName)};
  }

 private:
  static engine::Task<FirebaseCloudFunctionsResponse<std::string>> Call(std::string functionName,
                                                                        engine::Variant::Map data);
};

}  // namespace velmora
