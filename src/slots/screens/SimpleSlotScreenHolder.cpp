#include "slots/screens/SimpleSlotScreenHolder.h"

#include "economy/levels/LevelUpScreen.h"
#include "economy/rewards/RewardClaimScreen.h"
#include "engine/data/EnumNames.h"
#include "services/ChannelId.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/presentation/highwin/SlotHighWinScreen.h"
#include "slots/screens/paytable/SlotPayTableScreen.h"
#include "slots/screens/SimpleSlotScreen.h"

namespace velmora {

using engine::Ref;
using engine::Task;

ENGINE_DESCRIBE(SimpleSlotScreenHolder) {
  GameScreenHolder::DescribeTo(fields);
  fields.Add("CustomSlotScreen", m_CustomSlotScreen);
  fields.Add("PayTableScreen", m_PayTableScreen);
}

void SimpleSlotScreenHolder::Initialize(Ref<ISlotContext> context) {
  if (m_SlotContext) return;  // the scene needs it before the other services
  m_SlotContext = context;
  GameScreenHolder::Initialize(Ref(dynamic_cast<SimpleSlotContext&>(*context)));
}

Task<Ref<SimpleSlotScreen>> SimpleSlotScreenHolder::PreInitSlotScreen() {
  co_await (m_CustomSlotScreen ? PreInitScreen(SimpleSlotScreen::ID, *m_CustomSlotScreen)
                               : PreInitScreen(SimpleSlotScreen::ID));
  co_await PreInitPopups();
  co_return GetTransform().FindInChildren<SimpleSlotScreen>();
}

Task<> SimpleSlotScreenHolder::PreInitScreens() {
  if (m_PayTableScreen) co_await PreInitScreen(SlotPayTableScreen::ID, *m_PayTableScreen);
}

Task<> SimpleSlotScreenHolder::PreInitPopups() {
  for (int type = 0; type < kSlotWinTypeCount; ++type) {
    if (!IsHighWin(SlotWinType(type))) continue;
    co_await TryToPreInit(
        SlotHighWinScreen::ID.WithPrefabKey(std::string(engine::EnumName(SlotWinType(type)))));
  }
  co_await TryToPreInit(BigLevelUpScreen::ID);
  co_await TryToPreInit(MegaLevelUpScreen::ID);
  co_await TryToPreInit(RewardClaimScreen::ID);
}

void SimpleSlotScreenHolder::OnBackAction() {
  if (dynamic_cast<ISlotView*>(GetTopOnStack().Get())) {
    Messages().Publish(ChannelId::ON_HARDWARE_BACK_PRESSED);
  } else {
    ScreenHolder::OnBackAction();
  }
}

std::string SimpleSlotScreenHolder::GetAnalyticsName(ScreenType screen) const {
  return screen == SimpleSlotScreen::ID
             ? fmt::format("[{}] SlotScreen", m_SlotContext->GetSlotSettings().GetName())
             : screen.Name();
}

}  // namespace velmora
