#include "hub/popups/SlotsNoInternerCommand.h"

#include "engine/task/Waits.h"
#include "framework/core/ServiceCondition.h"
#include "services/SlotsNoInternetScreen.h"

namespace velmora {

std::shared_ptr<ICondition> ConditionIsInternetReady(bool isReady) {
  return ServiceCondition<ServerTimeService>::Make(
      [isReady](const auto& clock) { return clock.IsInternetReady() == isReady; });
}

SlotsNoInternerCommand::SlotsNoInternerCommand(int priority, std::vector<HashString> categories)
    : Command(priority, std::move(categories)) {
  AsRepeatable();
}

void SlotsNoInternerCommand::Initialize(engine::Ref<IContext> context) {
  m_ServerTimeService = context->Services().Get<ServerTimeService>();
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
}

engine::Task<> SlotsNoInternerCommand::ShowUntilOnline() {
  const auto holder = m_ScreenHolderLocator->GetScreenHolder();
  co_await holder->Show(SlotsNoInternetScreen::ID).WaitForShow();
  co_await engine::Until(
      [clock = m_ServerTimeService] { return !clock || clock->IsInternetReady(); });
  if (holder) co_await holder->Close(SlotsNoInternetScreen::ID).WaitForFinish();
}

}  // namespace velmora
