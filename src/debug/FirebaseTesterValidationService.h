#pragma once

#include "debug/DebugService.h"
#include "framework/cloud/FirebaseCloudFunctionsService.h"

namespace velmora {

// Asks the game's server.
class FirebaseTesterValidationService final : public engine::Object,
                                              public IInitializeWithContext<IContext>,
                                              public IDebugTesterValidationService {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override { m_DebugService->RegisterTesterValidationService(nullptr); }
  engine::Task<bool> IsTester() override;

 private:
  engine::Ref<FirebaseCloudFunctionsService> m_FirebaseCloudFunctionsService;
  engine::Ref<DebugService> m_DebugService;
  std::string m_PlayerId;
};

}  // namespace velmora
