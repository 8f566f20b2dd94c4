#include "slots/screens/SimpleSlotScreenHolder.h"

#include "engine/scene/Node.h"
#include "services/ChannelId.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/screens/SimpleSlotScreen.h"

namespace velmora {

using engine::Ref;
using engine::Task;

ENGINE_DESCRIBE(SimpleSlotScreenHolder) { GameScreenHolder::DescribeTo(fields); }

void SimpleSlotScreenHolder::Initialize(Ref<ISlotContext> context) {
  if (m_SlotContext) return;  // the scene needs it before the other services
  m_SlotContext = context;
  GameScreenHolder::Initialize(Ref<SimpleSlotContext>(dynamic_cast<SimpleSlotContext&>(*context)));
}

Task<Ref<SimpleSlotScreen>> SimpleSlotScreenHolder::PreInitSlotScreen() {
  co_await PreInitScreen(SimpleSlotScreen::ID);
  co_return GetTransform().FindInChildren<SimpleSlotScreen>();
}

void SimpleSlotScreenHolder::OnBackAction() {
  if (dynamic_cast<ISlotView*>(GetTopOnStack().Get())) {
    Messages().Publish(ChannelId::ON_HARDWARE_BACK_PRESSED);
  } else {
    ScreenHolder::OnBackAction();
  }
}

std::string SimpleSlotScreenHolder::GetAnalyticsName(ScreenType screen) const {
  if (screen != SimpleSlotScreen::ID) return GameScreenHolder::GetAnalyticsName(screen);
  return fmt::format("[{}] SlotScreen", m_SlotContext->GetSlotSettings().GetName());
}

}  // namespace velmora
