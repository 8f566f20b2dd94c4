#pragma once

#include <string>

#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "framework/services/Lifecycle.h"

namespace velmora {

// Lets testers choose the variants of the settings on their device, against what remote
// configuration says. The game ends after the choice: it counts from the next start on.
class FirebaseRemoteConfigDebugService final : public engine::Object,
                                               public IDebugCommandsProvider,
                                               public IInitializeWithContext<IContext> {
 public:
  std::string GetDebugGroup() const;  // empty: none is chosen
  void SetDebugGroup(const std::string& group);
  void ClearDebugGroup();

  void Initialize(engine::Ref<IContext> context) override { m_Context = std::move(context); }
  void DeInitialize() override {}
  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  std::string GroupName() const;

  engine::Ref<IContext> m_Context;
};

}  // namespace velmora
