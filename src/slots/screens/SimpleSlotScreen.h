#pragma once

#include <set>

#include "economy/shop/ITopBarWidget.h"
#include "engine/canvas/Button.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/screens/ScreenView.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/runtime/ISlotView.h"
#include "slots/runtime/SlotContext.h"
#include "slots/screens/SpinHandle.h"

namespace velmora {

// A high win in the bar below the reels, where no screen of its own is shown for it.
class BottomBarWinWidget final : public ScreenWidget {
  ENGINE_TYPE(BottomBarWinWidget)
 public:
  SlotWinType GetWinType() const { return m_WinType; }
  engine::Task<> Show();

 private:
  SlotWinType m_WinType = SlotWinType::BigWin;
  SimpleFullAnimationSetup m_AnimationSetup;
};

// The screen that a slot is played on: what lies around the reels. They are in the scene below it.
class SimpleSlotScreen final : public ScreenView<SimpleSlotScreen>,
                               public IInitializeWithContext<ISlotContext>,
                               public ISlotView,
                               public ITopBarWidgetProvider {
  ENGINE_TYPE(SimpleSlotScreen)
 public:
  engine::Ref<ITopBarWidget> TopBarWidget() const override {
    return GetNode().FindInChildren<ITopBarWidget>();
  }
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;

  const engine::Ref<SpinHandle>& GetSpinHandle() const { return m_SpinButton; }

  bool ExitLocked() const override { return !m_ExitBlockers.empty(); }
  void AddExitBlocker(const void* blocker) override;
  void RemoveExitBlocker(const void* blocker) override;
  engine::Signal<bool>& OnExitBlockerChanged() override { return m_ExitBlockerChanged; }
  bool IsVisible() const override;
  engine::Task<> FadePanels(bool fadeIn) override;
  engine::Task<engine::Ref<ScreenWidget>> InstantiateComponent(std::string widgetTemplate,
                                                               SlotScreenPlacement placement,
                                                               bool active) override;
  engine::Task<> ShowBottomBarHighWin(SlotWinType winType, CurrencyValue win) override;

  // A panel covers the slot, or no longer does.
  void AddObstruction() { m_Obstructed = true; }
  void RemoveObstruction() { m_Obstructed = false; }

  void ShowOptions();  // they lead to the pay table

 private:
  struct ScreenComponentParent {
    SlotScreenPlacement Placement = SlotScreenPlacement::BottomRight;
    engine::Ref<engine::Node> Parent;
    void DescribeTo(engine::Fields& fields);
  };

  void CloseClick();
  engine::Task<> ShowPayTable();

  engine::Ref<engine::Button> m_CloseButton;
  engine::Ref<SpinHandle> m_SpinButton;
  std::vector<engine::Ref<BottomBarWinWidget>> m_BottomBarWinWidgets;
  SimpleFullAnimationSetup m_FadeInAnimation;
  SimpleFullAnimationSetup m_FadeOutAnimation;
  std::vector<ScreenComponentParent> m_ComponentsParents;

  engine::Ref<ISlotContext> m_Context;
  engine::Ref<MessageBroker> m_Messages;
  engine::Signal<bool> m_ExitBlockerChanged;
  std::set<const void*> m_ExitBlockers;
  bool m_Obstructed = false;
};

}  // namespace velmora
