#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/task/Cancellation.h"
#include "framework/core/Listeners.h"
#include "framework/jobs/RequestQueue.h"
#include "framework/screens/IScreenHolder.h"
#include "framework/screens/ScreenLoader.h"
#include "framework/screens/ScreenStack.h"
#include "framework/services/ContextInitializers.h"

namespace velmora {

class ScreenLoadingOverlay;

// The screen holder of a scene, a component of a node that fills the canvas. Each scene derives its
// own, gives it the context in its initialiser, and registers it as a service so that it gets
// frames:
//
//   void MainScreenHolder::Initialize(Ref<IContext> context) {
//     const auto sources = context->Settings().GetAll<IScreenSettingsAssetBundleLoader>();
//     ScreenHolder::Initialize(context, Make<ScreenLoader>(sources));
//   }
//   ENGINE_DESCRIBE(MainScreenHolder) { ScreenHolder::DescribeTo(fields); }
//
// A request that fails ends with its error; the other screens are then as they were.
class ScreenHolder : public engine::Component,
                     public IScreenHolder,
                     public IUpdateable,
                     public IActivate {
 public:
  void DescribeTo(engine::Fields& fields);

  CloseScreenOperation Close(ScreenType type) override;
  CloseScreenOperation CloseUntil(ScreenType type, CloseMode mode = CloseMode::OneByOne) override;
  // The topmost screen, unless a request is being worked off.
  void CloseLast();

  engine::Ref<Screen> GetTopOnStack() const override;
  bool IsOpening() const override { return !m_Opening.expired(); }
  engine::Ref<Screen> FindOnStack(ScreenType type) const override;
  void SetBackAction(bool enabled) override { m_BackActionEnabled = enabled; }
  InputBlockingTicket GetInputBlockingTicket() override;
  void RegisterTransparency(engine::Ref<IScreenTransparency> receiver) override;
  void UnregisterTransparency(engine::Ref<IScreenTransparency> receiver) override;
  engine::Node& GetTransform() const override { return *m_ScreenRoot; }
  engine::Task<engine::Ref<Screen>> ShowScreen(ShowRequest request) override;

  // Loads and initialises a screen before it is shown for the first time.
  template <typename TScreen, typename TData>
  engine::Task<> PreInitScreen(const ScreenId<TScreen, TData>& id) {
    return PreInitScreen(id, id.PrefabKey(), nullptr);
  }
  // The same with a screen that the scene has already, in place of loading one. It moves to the
  // other screens.
  template <typename TScreen, typename TData>
  engine::Task<> PreInitScreen(const ScreenId<TScreen, TData>& id, TScreen& instance) {
    return PreInitScreen(id, id.PrefabKey(), instance);
  }

  void OnUpdate() override;
  engine::Task<> Activate(engine::Ref<ITypeLocator>) override { return OnActivateScene(); }
  void DeActivate() override { OnDeActivateScene(); }

 protected:
  template <typename C>
  void Initialize(engine::Ref<C> context, std::shared_ptr<const ScreenLoader> loader) {
    if (!context) throw std::invalid_argument("Context cannot be null");
    Initialize(ContextInitializers::For(std::move(context)), std::move(loader));
  }
  void Initialize(ContextInitializers context, std::shared_ptr<const ScreenLoader> loader);
  // Hides all screens and de-initialises those that were ever ready. Requests under way end as
  // cancelled.
  void DeInitialize();

  // A holder that can't be empty keeps its last screen: OnCloseLastScreen is called instead.
  virtual bool CanBeEmpty() const { return false; }
  virtual void OnCloseLastScreen() {}
  virtual void OnBackAction();
  // While another scene is open the screens rest: they are covered, and so are told with their
  // widgets.
  virtual engine::Task<> OnActivateScene();
  virtual void OnDeActivateScene();
  virtual void OnBeforeScreenShown(ScreenType fromScreen, ScreenType newTopScreen) {}
  virtual void OnTopScreenChanged(ScreenType fromScreen, ScreenType newTopScreen) {}
  virtual void OnScreenClosed(ScreenType closedScreen, ScreenType topScreen) {}

 private:
  using Item = ScreenStack::Item;

  void AddNodes();
  void OnRemoved() final { Cancel(); }
  void Cancel();

  engine::Task<> ProcessShow(ShowRequest request);
  void RenderBackground(ScreenItem& item);
  engine::Task<> ProcessClose(ScreenType type);
  engine::Task<> ProcessCloseUntil(ScreenType type, CloseMode mode);
  engine::Task<> CloseAt(int position);
  void TellTopChanged(ScreenType from, ScreenType to);
  template <typename Call>
  void Guard(std::string_view name, Call call);

  engine::Task<> PreInitScreen(ScreenType type, std::string prefabKey,
                               engine::Ref<Screen> instance);
  Item FindItem(ScreenType type, const std::string& prefabKey) const;
  Item GetItem(ScreenType type, const std::string& prefabKey);
  engine::Task<> InitializeItem(Item item);

  void CoverAndUncover();

  engine::Ref<engine::Node> m_ScreenRoot;
  engine::Ref<engine::Node> m_InputBlocker;
  std::shared_ptr<engine::Template> m_LoadingTemplate;
  engine::Ref<ScreenLoadingOverlay> m_Loading;

  std::optional<ContextInitializers> m_Context;
  std::shared_ptr<const ScreenLoader> m_Loader;
  std::vector<Item> m_Items;
  ScreenStack m_Stack;
  engine::CancellationSource m_Life;  // until DeInitialize
  std::shared_ptr<RequestQueue> m_Requests = engine::Make<RequestQueue>(
      [this] { return std::make_shared<InputBlockingTicket>(GetInputBlockingTicket()); });

  Listeners<IScreenTransparency> m_TransparencyReceivers;
  bool m_TransparentStack = true;
  bool m_BackActionEnabled = true;
  std::weak_ptr<void> m_BlockingClaim;
  std::weak_ptr<void> m_Opening;
};

}  // namespace velmora
