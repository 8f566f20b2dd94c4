#include "slots/screens/SimpleSlotScreen.h"

#include <algorithm>

#include "engine/scene/Template.h"
#include "framework/services/Locator.h"
#include "services/screens/OptionsScreen.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/screens/paytable/SlotPayTableScreen.h"

namespace velmora {

using engine::Ref;
using engine::Task;

ENGINE_DESCRIBE(BottomBarWinWidget) {
  fields.Add("WinType", m_WinType);
  fields.Add("AnimationSetup", m_AnimationSetup);
}

Task<> BottomBarWinWidget::Show() {
  GetNode().SetActive(true);
  co_await m_AnimationSetup.PlayTask();
  GetNode().SetActive(false);
}

void SimpleSlotScreen::ScreenComponentParent::DescribeTo(engine::Fields& fields) {
  fields.Add("Placement", Placement);
  fields.Add("Parent", Parent);
}

ENGINE_DESCRIBE(SimpleSlotScreen) {
  ScreenView::DescribeTo(fields);
  fields.Add("CloseButton", m_CloseButton);
  fields.Add("SpinButton", m_SpinButton);
  fields.Add("BottomBarWinWidgets", m_BottomBarWinWidgets);
  fields.Add("FadeInAnimation", m_FadeInAnimation);
  fields.Add("FadeOutAnimation", m_FadeOutAnimation);
  fields.Add("ComponentsParents", m_ComponentsParents);
}

ENGINE_OPERATION(SimpleSlotScreen, ShowOptions);

void SimpleSlotScreen::Initialize(Ref<ISlotContext> context) {
  // Its holder initialises it, and then the scene, of which it is a service.
  m_Context = context;
  m_Messages = context->Services().Get<MessageBroker>();
  m_CloseButton->clicked.Connect(*this, &SimpleSlotScreen::CloseClick);
}

void SimpleSlotScreen::DeInitialize() {
  m_CloseButton->clicked.Disconnect(*this, &SimpleSlotScreen::CloseClick);
}

void SimpleSlotScreen::CloseClick() { m_Messages->Publish(SlotChannelChannelId::Input::BACK); }

void SimpleSlotScreen::ShowOptions() {
  GetScreenHolder()->Show(OptionsScreen::ID, [this] { engine::Forget(ShowPayTable()); });
}

Task<> SimpleSlotScreen::ShowPayTable() {
  const Ref<IScreenHolder> holder = GetScreenHolder();
  co_await holder->Show(SlotPayTableScreen::ID, m_Context->CurrentBet()).WaitForHide();
  // With the options, from which the player came.
  if (holder && holder->GetOnStack<OptionsScreen>()) holder->Close(OptionsScreen::ID);
}

void SimpleSlotScreen::AddExitBlocker(const void* blocker) {
  m_ExitBlockers.insert(blocker);
  m_ExitBlockerChanged.Emit(ExitLocked());
}

void SimpleSlotScreen::RemoveExitBlocker(const void* blocker) {
  m_ExitBlockers.erase(blocker);
  m_ExitBlockerChanged.Emit(ExitLocked());
}

bool SimpleSlotScreen::IsVisible() const {
  return !m_Obstructed && IsActiveAndEnabled() && GetScreenHolder() &&
         GetScreenHolder()->GetOnTop<SimpleSlotScreen>();
}

Task<Ref<ScreenWidget>> SimpleSlotScreen::InstantiateComponent(std::string widgetTemplate,
                                                               SlotScreenPlacement placement,
                                                               bool active) {
  const auto original = co_await engine::Template::LoadInBackground(widgetTemplate);
  if (IsDestroyed()) throw engine::Cancelled();
  const ScreenWidget* widget = original ? original->GetOriginal().Find<ScreenWidget>() : nullptr;
  if (!widget) throw std::runtime_error("No widget for the slot's screen: " + widgetTemplate);
  const auto place =
      std::ranges::find(m_ComponentsParents, placement, &ScreenComponentParent::Placement);
  engine::Node& parent = place == m_ComponentsParents.end() ? GetNode() : *place->Parent;
  const Ref<ScreenWidget> copy =
      co_await GetWidgetProvider()->InstantiateWidgetAsync(*widget, parent);
  copy->GetNode().SetActive(active);
  co_return copy;
}

Task<> SimpleSlotScreen::ShowBottomBarHighWin(SlotWinType winType, CurrencyValue) {
  const auto widget = std::ranges::find_if(
      m_BottomBarWinWidgets,
      [&](const Ref<BottomBarWinWidget>& each) { return each->GetWinType() == winType; });
  if (widget != m_BottomBarWinWidgets.end()) co_await (*widget)->Show();
}

Task<> SimpleSlotScreen::FadePanels(bool fadeIn) {
  return (fadeIn ? m_FadeInAnimation : m_FadeOutAnimation).PlayTask();
}

}  // namespace velmora
