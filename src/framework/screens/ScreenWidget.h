#pragma once

#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "framework/screens/IWidgetProvider.h"

namespace velmora {

// A part of a screen that shares its life: a bar, a counter, a list. Derive from it and override
// what you need; the screen finds its widgets by itself, also those on inactive nodes.
//
// A widget gets its services as services do, through IInitialize, IInitializeWithContext<...> or
// their asynchronous forms: the first of these that it has is called once, before its screen is
// shown for the first time.
class ScreenWidget : public engine::Component {
 protected:
  // Once, when the screen and all of its widgets have been initialised, the screen's first.
  virtual void OnInitialized() {}
  // Before each show, together with all other widgets of the screen; and again when widgets were
  // added to it.
  virtual engine::Task<> OnSetupBeforeShow() { return {}; }
  // When the screen becomes visible, also after it was covered.
  virtual void OnShow(bool isOnTop) {}
  // Every frame while the screen is visible, even if the widget's own node is inactive; and at once
  // after OnShow, so that what it shows is true from the first frame on.
  virtual void OnUpdate(float time, bool isTopScreen) {}
  // When the screen is covered (it stays on the stack) or closed.
  virtual void OnHide(bool stayOnStack, bool isOnTop) {}
  // When the screen was closed.
  virtual void OnCleanUp() {}

  const engine::Ref<IWidgetProvider>& GetWidgetProvider() const { return m_WidgetProvider; }

 private:
  friend class ScreenItem;

  engine::Ref<IWidgetProvider> m_WidgetProvider;
};

}  // namespace velmora
