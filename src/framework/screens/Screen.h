#pragma once

#include <any>

#include "engine/canvas/AlphaGroup.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "framework/screens/IWidgetProvider.h"

namespace velmora {

// What all screens have in common; a screen derives from ScreenView. Its holder calls, for a screen
// that is shown and closed again:
//
//   OnSetupBeforeShow, OnShow, OnStackChange, OnFadeIn, then OnUpdate every frame,
//   OnBeforeHide, OnFadeOut, OnStackChange, OnHide, OnCleanUp
//
// A screen that another one covers gets OnBeforeHide, OnStackChange and OnHide, and OnShow again
// when it is uncovered. Positions count from the top of the stack: 0 is the topmost screen.
// OnInitialized comes once, before all of these.
class Screen : public engine::Component {
 public:
  void DescribeTo(engine::Fields& fields);

  // A transparent screen leaves those below it visible.
  bool IsTransparent() const { return m_IsTransparentScreen; }

  // End when it is visible, and when it has left the stack.
  engine::Task<> WaitForShow();
  engine::Task<> WaitForHide();
  // Asks the holder to close it.
  void CloseScreen();

  // False keeps it open, unless it is the last one of its holder.
  virtual bool OnCanHideScreen(bool isTopScreen) { return true; }
  virtual void OnPhysicalBackButtonPressed() { CloseScreen(); }

 protected:
  // The screen and all of its widgets have their services now.
  virtual void OnInitialized() {}
  virtual void OnShow(bool isOnTop) {}
  virtual void OnStackChange(bool visible, int stackPositionFromTop) {}
  virtual engine::Task<> OnFadeIn() { return {}; }
  virtual void OnUpdate(float time, bool isTopScreen) {}
  virtual void OnBeforeHide(bool stayOnStack, bool isOnTop) {}
  virtual engine::Task<> OnFadeOut() { return {}; }
  virtual void OnHide(bool stayOnStack, bool isOnTop) {}
  virtual void OnCleanUp() {}

  const engine::Ref<IScreenHolder>& GetScreenHolder() const { return m_ScreenHolder; }
  const engine::Ref<IWidgetProvider>& GetWidgetProvider() const { return m_WidgetProvider; }
  // Fades the whole screen; full again whenever the screen was closed. May be missing.
  const engine::Ref<engine::AlphaGroup>& GetCanvasGroup() const { return m_CanvasGroup; }

 private:
  friend class ScreenItem;
  friend class ScreenHolderStack;

  virtual engine::Task<> SetupBeforeShow(std::any data) = 0;
  void EnterStack();
  void Show(bool isOnTop);
  void Hide(bool stayOnStack, bool isOnTop);
  void CleanUp();

  engine::Ref<engine::AlphaGroup> m_CanvasGroup;  // that of its own node if none is named
  bool m_IsTransparentScreen = false;
  engine::Ref<IWidgetProvider> m_WidgetProvider;
  engine::Ref<IScreenHolder> m_ScreenHolder;
  bool m_ScreenOnStack = false;
  bool m_ScreenVisible = false;
  int m_ShowCount = 0;
};

}  // namespace velmora
