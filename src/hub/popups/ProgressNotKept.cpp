#include "hub/popups/ProgressNotKept.h"

#include "framework/core/ServiceCondition.h"
#include "services/player/User.h"

namespace velmora {

std::shared_ptr<ICondition> IsProgressKept(bool value) {
  return ServiceCondition<User>::Make(
      [value](const User& user) { return user.IsProgressKept() == value; });
}

ENGINE_DESCRIBE(ProgressNotKeptScreen) { ScreenView::DescribeTo(fields); }

void ProgressNotKeptCommand::Initialize(engine::Ref<IContext> context) {
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
}

engine::Task<> ProgressNotKeptCommand::Tell() {
  co_await m_ScreenHolderLocator->GetScreenHolder()->Show(ProgressNotKeptScreen::ID).WaitForHide();
}

}  // namespace velmora
