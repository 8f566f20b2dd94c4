#include "slots/screens/SimpleSlotScreenHolder.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/Node.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "services/ChannelId.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/screens/SimpleSlotScreen.h"

namespace velmora {

using engine::Ref;
using engine::Task;

ENGINE_DESCRIBE(SimpleSlotScreenHolder) { ScreenHolder::DescribeTo(fields); }

void SimpleSlotScreenHolder::Initialize(Ref<ISlotContext> context) {
  if (m_SlotContext) return;  // the scene needs it before the other services
  m_SlotContext = context;
  ScreenHolder::Initialize(
      Ref<SimpleSlotContext>(dynamic_cast<SimpleSlotContext&>(*context)),
      engine::Make<ScreenLoader>(context->Settings().GetAll<IScreenSettingsAssetBundleLoader>()));
  m_AdsService = context->Services().Get<IAdsService>();
  m_AdsService->RegisterBannerSizeListener(Ref<IBannerSizeListener>(this), true);
}

void SimpleSlotScreenHolder::DeInitialize() {
  ScreenHolder::DeInitialize();
  if (m_AdsService) m_AdsService->UnregisterBannerSizeListener(this);
}

void SimpleSlotScreenHolder::ProcessBannerHeight(float heightPixels) {
  const float scale = GetNode().FindInParents<engine::Canvas>()->GetScaleFactor();
  GetNode().SetOffsets({0, heightPixels / scale}, {0, 0});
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

void SimpleSlotScreenHolder::OnTopScreenChanged(ScreenType, ScreenType newTopScreen) {
  if (!newTopScreen) return;
  const bool isSlot = newTopScreen == SimpleSlotScreen::ID;
  Messages().Publish(
      SlotChannelChannelId::Analytics::ON_TOP_SCREEN_CHANGED,
      isSlot ? fmt::format("[{}] SlotScreen", m_SlotContext->GetSlotSettings().GetName())
             : newTopScreen.Name());
}

}  // namespace velmora
