#include "slots/screens/SimpleSlotScene.h"

#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "framework/animation/AnimationQueueProcessor.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/services/Locator.h"
#include "services/ChannelId.h"
#include "services/VibrationService.h"
#include "slots/outcome/brain/BrainService.h"
#include "slots/presentation/CylinderBaseSlotAnimationsProvider.h"
#include "slots/reels/SimpleSlotWidget.h"
#include "slots/runtime/DebugPrototypesList.h"
#include "slots/runtime/PlayerBetsService.h"
#include "slots/runtime/SimpleSlot.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/screens/SimpleSlotScreen.h"

namespace velmora {

using engine::Make;
using engine::Ref;
using engine::Task;

ENGINE_DESCRIBE(SimpleSlotScene) {
  fields.Add("SlotSettings", m_SlotSettings);
  fields.Add("ScreenHolder", m_SimpleSlotScreenHolder);
  fields.Add("SlotCanvas", m_SlotCanvas);
  fields.Add("SlotWidget", m_SlotWidget);
  fields.Add("SlotAnimationProvider", m_SlotAnimationProvider);
}

ContextInitializers SimpleSlotScene::CreateContext(Ref<IContext> gameContext) {
  if (!m_SlotSettings.IsValid()) throw std::runtime_error("The scene names no slot's settings");
  const auto context = Make<SimpleSlotContext>(gameContext, *m_SlotSettings.GetSettings());
  m_SlotContext = context;
  return UseContext(context);
}

void SimpleSlotScene::RegisterDependencies(IDependencyManager& manager) {
  const SlotSettings& settings = m_SlotContext->GetSlotSettings();
  const std::shared_ptr<SimpleSlot> slot = settings.CreateSlot();
  m_Slot = slot;
  m_Slot->RegisterDependencies(manager);
  manager.Register(slot);
  manager.Register({Make<BrainService>(settings), Make<PlayerBetsService>(), Make<MessageBroker>(),
                    Make<AnimationQueueProcessor>(), Make<VibrationService>(),
                    m_SlotWidget->shared_from_this(), m_SlotAnimationProvider->shared_from_this(),
                    m_SlotCanvas->shared_from_this()});
  const auto addAll = [&manager](const auto& components) {
    for (auto* component : components) {
      manager.Register(dynamic_cast<engine::Component&>(*component).shared_from_this());
    }
  };
  addAll(m_SlotCanvas->GetWidgetComponents());
  addAll(m_SlotAnimationProvider->GetFeatureGameAnimationProviders());
  if (auto* grids = GetNode().Find<DebugPrototypesList>()) {
    manager.Register(grids->shared_from_this());
  }
}

Task<> SimpleSlotScene::AddScreen() {
  m_SimpleSlotScreenHolder->Initialize(Ref<ISlotContext>(m_SlotContext));
  const Ref<SimpleSlotScreen> screen = co_await m_SimpleSlotScreenHolder->PreInitSlotScreen();
  m_ServiceManager->Register(screen->shared_from_this());
  m_ServiceManager->Register(screen->GetSpinHandle()->shared_from_this());
  m_ServiceManager->Register(m_SimpleSlotScreenHolder->shared_from_this(), "SlotScreenHolder");
}

Task<> SimpleSlotScene::OnServicesInitialized() {
  return m_SimpleSlotScreenHolder->PreInitScreens();
}

Task<> SimpleSlotScene::OnActivate(Ref<ITypeLocator>) {
  m_SlotContext->Services().Get<ScreenHolderStack>()->ActivateScreenHolder(
      Ref<IScreenHolder>(m_SimpleSlotScreenHolder));
  // Back from another game a popup may lie over it, which came while that one opened.
  if (!m_SimpleSlotScreenHolder->FindOnStack(SimpleSlotScreen::ID)) {
    co_await m_SimpleSlotScreenHolder->Show(SimpleSlotScreen::ID).WaitForShow();
  }
  Messages().Publish(ChannelId::ON_SLOT_ENTER);
  Messages().Publish(SlotChannelChannelId::LifeCycle::ON_SLOT_ACTIVATE, m_SlotContext);
  m_Slot->Start();
}

Task<GameResult> SimpleSlotScene::Play() {
  bool isRunning = true;
  while (isRunning) {
    co_await engine::NextFrame();
    if (!m_SimpleSlotScreenHolder->GetOnTop<SimpleSlotScreen>()) continue;
    isRunning = m_Slot->OnUpdate(engine::GameClock().DeltaTime());
  }
  co_return GameResult();
}

Ref<ISlot> SimpleSlotScene::GetSlot() const { return m_Slot; }

Task<> SimpleSlotScene::OnDeActivate() {
  Messages().Publish(SlotChannelChannelId::LifeCycle::ON_SLOT_DEACTIVATE);
  m_Slot->Finish();
  return {};
}

void SimpleSlotScene::OnPause(bool isPaused) {
  if (!isPaused) Messages().Publish(ChannelId::ON_APP_RESUME);
}

void SimpleSlotScene::OnQuit() {
  if (m_Slot) m_Slot->Settle();
}

void SimpleSlotScene::RegisterDebugCommands(IDebugService& debugService) {
  debugService.RegisterGenericKey("App", "Resume", [this] { OnPause(false); });
}

void SimpleSlotScene::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup("App");
}

}  // namespace velmora
