#pragma once

#include "framework/app/Context.h"
#include "framework/commands/Command.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/time/ServerTimeService.h"

namespace velmora {

// Whether the trusted clock's checks find the web.
std::shared_ptr<ICondition> ConditionIsInternetReady(bool isReady);

// Keeps the no-internet popup up until the connection is back.
class SlotsNoInternerCommand final : public Command, public IInitializeWithContext<IContext> {
 public:
  SlotsNoInternerCommand(int priority, std::vector<HashString> categories);
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  void OnExecute() override { FinishAfter(ShowUntilOnline()); }
  engine::Task<> ShowUntilOnline();

  engine::Ref<ServerTimeService> m_ServerTimeService;
  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
};

}  // namespace velmora
