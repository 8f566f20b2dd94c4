#include "framework/screens/ScreenHolder.h"

#include <algorithm>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentCalls.h"
#include "engine/scene/SceneManager.h"
#include "engine/time/Clock.h"
#include "framework/screens/ISeldomScreen.h"
#include "framework/screens/ScreenItem.h"
#include "framework/screens/ScreenLoadingOverlay.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {

constexpr int kBlockerOrder = 1000;

}  // namespace

void ScreenHolder::DescribeTo(engine::Fields& fields) {
  fields.Add("LoadingOverlay", m_LoadingTemplate);
}

void ScreenHolder::Initialize(ContextInitializers context,
                              std::shared_ptr<const ScreenLoader> loader) {
  m_Context = std::move(context);
  m_Loader = std::move(loader);
  m_Life = engine::CancellationSource();
  m_TransparentStack = true;
  m_BackActionEnabled = true;
  if (!m_ScreenRoot) AddNodes();
}

void ScreenHolder::AddNodes() {
  m_ScreenRoot = GetNode().AddChild("Screens");
  m_ScreenRoot->FillParent();
  if (m_LoadingTemplate) {
    m_Loading = Instantiate(*m_LoadingTemplate, GetNode()).Find<ScreenLoadingOverlay>();
    m_Loading->GetNode().SetActive(false);
  }
  m_InputBlocker = GetNode().AddChild("InputBlocker");
  m_InputBlocker->FillParent();
  m_InputBlocker->SetActive(false);
  // Over canvases that screens lift above others too.
  m_InputBlocker->AddComponent<engine::Canvas>().SetOrder(kBlockerOrder);
  m_InputBlocker->AddComponent<engine::Image>().SetAlpha(0);
}

void ScreenHolder::Cancel() {
  m_Life.Cancel();
  m_Requests->Cancel();
}

void ScreenHolder::DeInitialize() {
  Cancel();
  const ScreenStack stack = std::exchange(m_Stack, {});
  for (int position = 0; position < stack.Size(); ++position) {
    stack.At(position)->BeforeHide(false, position);
    stack.At(position)->HideInstant(false, position);
  }
  for (const Item& item : std::exchange(m_Items, {})) item->DeInitialize();
}

Task<Ref<Screen>> ScreenHolder::ShowScreen(ShowRequest request) {
  const ScreenType type = request.type;
  co_await m_Requests->Add([this, request = std::move(request)] { return ProcessShow(request); });
  co_return FindOnStack(type);
}

CloseScreenOperation ScreenHolder::Close(ScreenType type) {
  return CloseScreenOperation(m_Requests->Add([this, type] { return ProcessClose(type); }));
}

CloseScreenOperation ScreenHolder::CloseUntil(ScreenType type, CloseMode mode) {
  return CloseScreenOperation(
      m_Requests->Add([this, type, mode] { return ProcessCloseUntil(type, mode); }));
}

void ScreenHolder::CloseLast() {
  if (!m_Requests->IsWorking() && m_Stack.Size() > 0) Close(m_Stack.TypeAt(0));
}

// A hook that fails is logged: the screens are where they should be all the same.
template <typename Call>
void ScreenHolder::Guard(std::string_view name, Call call) {
  engine::ComponentCalls::Guard(*this, name, call);
}

Task<> ScreenHolder::ProcessShow(ShowRequest request) {
  const engine::CancellationToken life = m_Life.Token();
  const bool onTop = request.place == ScreenPlace::OnTop;
  if (onTop ? m_Stack.TypeAt(0) == request.type : m_Stack.Find(request.type) >= 0) co_return;
  const Item item = GetItem(request.type, request.prefabKey);
  if (m_Stack.Size() > 0 && m_Stack.At(m_Stack.Size() - 1) == item) {
    throw std::logic_error("You are showing first screen again!! this is not allowed!!!");
  }

  std::shared_ptr<void> opening;
  if (onTop) {
    m_Opening = opening = std::make_shared<char>();
    Guard("OnBeforeScreenShown", [&] { OnBeforeScreenShown(m_Stack.TypeAt(0), request.type); });
  }
  Task<> initialization = InitializeItem(item);
  if (onTop && m_Loading && !initialization.IsFinished()) {
    initialization = m_Loading->ShowDuring(std::move(initialization));
  }
  co_await initialization;
  life.ThrowIfCancelled();
  if (onTop) RenderBackground(*item);

  m_Stack.Put(item, request.place);
  opening = nullptr;
  std::exception_ptr error;
  try {
    co_await item->ShowAsync(std::move(request.data), request.place, m_Stack.Find(request.type));
  } catch (...) {
    error = std::current_exception();
  }
  life.ThrowIfCancelled();
  if (error) {
    const int position = m_Stack.Find(request.type);
    m_Stack.Remove(item);
    item->HideInstant(false, position);
  }
  CoverAndUncover();
  if (error) std::rethrow_exception(error);
  if (onTop) TellTopChanged(m_Stack.TypeAt(1), request.type);
}

// What is on view, before the screen comes over it; the hourglass is no part of that.
void ScreenHolder::RenderBackground(ScreenItem& item) {
  if (m_Loading) {
    m_Loading->HideDuring([&] { item.RenderBackground(); });
  } else {
    item.RenderBackground();
  }
}

Task<> ScreenHolder::ProcessClose(ScreenType type) {
  const int position = m_Stack.Find(type);
  if (position < 0) co_return;
  if (m_Stack.Size() > 1) {
    bool canHide = true;
    Guard("OnCanHideScreen",
          [&] { canHide = m_Stack.ScreenAt(position)->OnCanHideScreen(position == 0); });
    if (!canHide) co_return;
  } else if (!CanBeEmpty()) {
    Guard("OnCloseLastScreen", [this] { OnCloseLastScreen(); });
    co_return;
  }
  co_await CloseAt(position);
}

Task<> ScreenHolder::ProcessCloseUntil(ScreenType type, CloseMode mode) {
  for (int count = m_Stack.Find(type); count > 0; --count) {
    co_await CloseAt(mode == CloseMode::Fast ? count - 1 : 0);
  }
}

Task<> ScreenHolder::CloseAt(int position) {
  const engine::CancellationToken life = m_Life.Token();
  const Item item = m_Stack.At(position);
  const ScreenType type = item->GetScreenType();
  m_Stack.Remove(item);
  item->BeforeHide(false, position);
  if (position == 0 && m_Stack.Size() > 0) m_Stack.At(0)->ShowInstant(0);
  CoverAndUncover();
  const ScreenType newTop = m_Stack.TypeAt(0);
  if (position == 0) {
    // It fades out over what it uncovers.
    item->GetScreen()->GetNode().SetLast();
    co_await item->HideAsync();
    life.ThrowIfCancelled();
    TellTopChanged(type, newTop);
  } else {
    item->HideInstant(false, position);
  }
  Guard("OnScreenClosed", [&] { OnScreenClosed(type, newTop); });
  const Ref<Screen> screen = item->GetScreen();  // none when the scene was left meanwhile
  if (dynamic_cast<ISeldomScreen*>(screen.Get())) {
    std::erase(m_Items, item);
    item->DeInitialize();
    screen->GetNode().Destroy();
    Forget(engine::Scenes().UnloadUnusedAssets());
  }
}

void ScreenHolder::TellTopChanged(ScreenType from, ScreenType to) {
  Guard("OnTopScreenChanged", [&] { OnTopScreenChanged(from, to); });
}

ScreenHolder::Item ScreenHolder::FindItem(ScreenType type, const std::string& prefabKey) const {
  const auto found = std::find_if(m_Items.begin(), m_Items.end(), [&](const Item& item) {
    return item->GetScreenType() == type && item->GetPrefabKey() == prefabKey;
  });
  return found == m_Items.end() ? nullptr : *found;
}

ScreenHolder::Item ScreenHolder::GetItem(ScreenType type, const std::string& prefabKey) {
  m_Life.Token().ThrowIfCancelled();  // the scene was left
  if (Item item = FindItem(type, prefabKey)) return item;
  if (!m_Context) throw std::logic_error("A screen holder needs its context first: Initialize");
  return m_Items.emplace_back(
      engine::Make<ScreenItem>(type, prefabKey, Ref<IScreenHolder>(*this), *m_Context));
}

Task<> ScreenHolder::InitializeItem(Item item) {
  std::exception_ptr error;
  try {
    co_await item->Initialize(Ref<const ScreenLoader>(m_Loader));
  } catch (...) {
    error = std::current_exception();
  }
  if (!error) co_return;
  // The next request begins anew.
  std::erase(m_Items, item);
  item->Discard();
  std::rethrow_exception(error);
}

Task<> ScreenHolder::PreInitScreen(ScreenType type, std::string prefabKey, Ref<Screen> instance) {
  if (instance && FindItem(type, prefabKey)) {
    throw std::invalid_argument(type.Name() + "  already registered !");
  }
  const Item item = GetItem(type, prefabKey);
  if (instance) {
    // Among the other screens, so that they can lie over it; under those that are on view.
    instance->GetNode().SetParent(*m_ScreenRoot);
    instance->GetNode().SetFirst();
    item->Adopt(instance);
  }
  return InitializeItem(item);
}

// Both behind the requests under way, which may still bring another screen to the top.
Task<> ScreenHolder::OnActivateScene() {
  Forget(m_Requests->Add([this]() -> Task<> {
    if (m_Stack.Size() > 0) m_Stack.At(0)->ShowInstant(0);
    CoverAndUncover();
    return {};
  }));
  return {};
}

void ScreenHolder::OnDeActivateScene() {
  Forget(m_Requests->Add([this]() -> Task<> { return m_Stack.Cover(), Task<>(); }));
}

Ref<Screen> ScreenHolder::GetTopOnStack() const { return m_Stack.ScreenAt(0); }

Ref<Screen> ScreenHolder::FindOnStack(ScreenType type) const {
  return m_Stack.ScreenAt(m_Stack.Find(type));
}

void ScreenHolder::CoverAndUncover() {
  m_Stack.CoverAndUncover();
  const bool isTransparent = m_Stack.IsTransparent();
  if (std::exchange(m_TransparentStack, isTransparent) == isTransparent) return;
  m_TransparencyReceivers.ForEach([&](IScreenTransparency& receiver) {
    Guard("SetTransparency", [&] { receiver.SetTransparency(isTransparent); });
  });
}

void ScreenHolder::RegisterTransparency(Ref<IScreenTransparency> receiver) {
  m_TransparencyReceivers.Add(receiver);
  receiver->SetTransparency(m_TransparentStack);
}

void ScreenHolder::UnregisterTransparency(Ref<IScreenTransparency> receiver) {
  m_TransparencyReceivers.Remove(receiver);
}

InputBlockingTicket ScreenHolder::GetInputBlockingTicket() {
  std::shared_ptr<void> claim = m_BlockingClaim.lock();
  if (!claim) {
    if (m_InputBlocker) m_InputBlocker->SetActive(true);
    // Not of null, or the test above would take a claim that is held for none.
    claim = std::shared_ptr<void>(this, [blocker = m_InputBlocker](void*) {
      if (blocker) blocker->SetActive(false);
    });
    m_BlockingClaim = claim;
  }
  return InputBlockingTicket(std::move(claim));
}

void ScreenHolder::OnUpdate() {
  if (!GetNode().IsActiveInTree()) return;
  // By index: a screen may ask for others.
  for (size_t i = 0; i < m_Items.size(); ++i) {
    const Item item = m_Items[i];
    item->OnUpdate(engine::GameClock().DeltaTime(), m_Stack.Size() > 0 && item == m_Stack.At(0));
  }
  const bool isBlocked = !m_BlockingClaim.expired();
  if (m_BackActionEnabled && !isBlocked && engine::GameInput().WentDown("Escape")) OnBackAction();
}

void ScreenHolder::OnBackAction() {
  if (const Ref<Screen> screen = GetTopOnStack()) screen->OnPhysicalBackButtonPressed();
}

}  // namespace velmora
