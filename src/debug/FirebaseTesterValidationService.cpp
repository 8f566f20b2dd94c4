#include "debug/FirebaseTesterValidationService.h"

#include "framework/core/IdService.h"

namespace velmora {
namespace {

struct FirebaseTester {
  bool isTester = false;
  void DescribeTo(engine::Fields& fields) { fields.Add("isTester", isTester); }
};

}  // namespace

void FirebaseTesterValidationService::Initialize(engine::Ref<IContext> context) {
  m_FirebaseCloudFunctionsService = context->Services().Get<FirebaseCloudFunctionsService>();
  m_PlayerId = context->Services().Get<IIdService>()->QeltId();
  m_DebugService = context->Services().Get<DebugService>();
  m_DebugService->RegisterTesterValidationService(*this);
}

engine::Task<bool> FirebaseTesterValidationService::IsTester() {
  const auto reply = co_await m_FirebaseCloudFunctionsService->GetData<FirebaseTester>(
      "validateTester", {{"UserId", m_PlayerId}});
  co_return reply.data.isTester;
}

}  // namespace velmora
