#pragma once

#include <concepts>
#include <functional>

#include "framework/app/Context.h"
#include "framework/core/ICondition.h"
#include "framework/services/Locator.h"
#include "framework/userdata/DataModule.h"

namespace velmora {

// Asks a service, or a module of the player's data, each time:
//
//   std::shared_ptr<ICondition> IsPayingUser(bool value) {
//     return ServiceCondition<Shop>::Make([value](Shop& shop) { return shop.IsPayer == value; });
//   }
template <typename TService>
class ServiceCondition final : public engine::Object,
                               public ICondition,
                               public IInitializeWithContext<IContext> {
 public:
  using Test = std::function<bool(TService&)>;
  explicit ServiceCondition(Test test) : m_Test(std::move(test)) {}
  static std::shared_ptr<ICondition> Make(Test test) {
    return engine::Make<ServiceCondition>(std::move(test));
  }

  void Initialize(engine::Ref<IContext> context) override {
    if constexpr (std::derived_from<TService, DataModule>) {
      m_Service = context->UserData().Get<TService>();
    } else {
      m_Service = context->Services().Get<TService>();
    }
  }
  void DeInitialize() override {}
  bool IsTrue() const override { return m_Test(*m_Service); }

 private:
  Test m_Test;
  engine::Ref<TService> m_Service;
};

}  // namespace velmora
