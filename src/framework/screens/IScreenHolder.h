#pragma once

#include "framework/screens/InputBlockingTicket.h"
#include "framework/screens/Screen.h"
#include "framework/screens/ScreenId.h"

namespace velmora {

enum class ScreenPlace { OnTop, BelowTop };
enum class CloseMode {
  OneByOne,  // each fades out in turn
  Fast,      // only the topmost fades out
};

// A screen that was asked for. Let go of it if nobody needs to know.
template <typename TScreen>
class ScreenOperation {
 public:
  explicit ScreenOperation(engine::Task<engine::Ref<Screen>> shown) : m_Shown(std::move(shown)) {}

  // End when the screen has faded in, and when it was closed after that; or with the error that
  // kept it from being shown.
  engine::Task<engine::Ref<TScreen>> WaitForShow() const { return Shown(m_Shown); }
  engine::Task<engine::Ref<TScreen>> WaitForHide() const { return Hidden(m_Shown); }

 private:
  static engine::Task<engine::Ref<TScreen>> Shown(engine::Task<engine::Ref<Screen>> shown) {
    const engine::Ref<Screen> screen = co_await shown;
    co_return dynamic_cast<TScreen*>(screen.Get());
  }
  static engine::Task<engine::Ref<TScreen>> Hidden(engine::Task<engine::Ref<Screen>> shown) {
    const engine::Ref<Screen> screen = co_await shown;
    if (screen) co_await screen->WaitForHide();
    co_return dynamic_cast<TScreen*>(screen.Get());
  }

  engine::Task<engine::Ref<Screen>> m_Shown;
};

class CloseScreenOperation {
 public:
  explicit CloseScreenOperation(engine::Task<> finished) : m_Finished(std::move(finished)) {}
  // Also ends when there was nothing to close.
  engine::Task<> WaitForFinish() const { return m_Finished; }

 private:
  engine::Task<> m_Finished;
};

// Hears whether the scene shows behind the screens: all of them are transparent.
class IScreenTransparency {
 public:
  virtual ~IScreenTransparency() = default;
  virtual void SetTransparency(bool transparent) = 0;
};

// Shows and closes the screens of a scene. Screens lie on a stack; requests are worked off one
// after another, each to the end of its fades, and meanwhile taps and the back key do nothing. So a
// screen that waits for another one in its own fade waits for ever.
//
//   const auto shop = co_await holder->Show(ShopScreen::ID).WaitForShow();
//   co_await holder->Show(LevelUpScreen::ID, reward).WaitForHide();
//   holder->Close(ShopScreen::ID);
//
// Code that does not belong to a scene finds the current holder through IScreenHolderLocator.
class IScreenHolder {
 public:
  virtual ~IScreenHolder() = default;

  // On top: a screen that lies further down moves up; nothing happens when the topmost is of that
  // class already. Below the top: nothing happens when any screen on the stack is.
  template <typename TScreen>
  ScreenOperation<TScreen> Show(const ScreenId<TScreen>& id,
                                ScreenPlace place = ScreenPlace::OnTop) {
    return ScreenOperation<TScreen>(ShowScreen({id, id.PrefabKey(), {}, place}));
  }
  template <typename TScreen, typename TData>
  ScreenOperation<TScreen> Show(const ScreenId<TScreen, TData>& id,
                                std::type_identity_t<TData> data,
                                ScreenPlace place = ScreenPlace::OnTop) {
    return ScreenOperation<TScreen>(
        ShowScreen({id, id.PrefabKey(), std::any(std::move(data)), place}));
  }

  // The topmost screen of that class.
  virtual CloseScreenOperation Close(ScreenType type) = 0;
  // All screens above it.
  virtual CloseScreenOperation CloseUntil(ScreenType type,
                                          CloseMode mode = CloseMode::OneByOne) = 0;

  template <typename TScreen>
  engine::Ref<TScreen> GetOnStack() const {
    return dynamic_cast<TScreen*>(FindOnStack(typeid(TScreen)).Get());
  }
  virtual engine::Ref<Screen> GetTopOnStack() const = 0;
  // The next topmost screen was asked for and still loads. What comes by itself would lie over it.
  virtual bool IsOpening() const { return false; }
  // The topmost screen if it is of that class and none opens over it.
  template <typename TScreen>
  engine::Ref<TScreen> GetOnTop() const {
    return IsOpening() ? nullptr : dynamic_cast<TScreen*>(GetTopOnStack().Get());
  }

  // Whether the back key reaches the topmost screen.
  virtual void SetBackAction(bool enabled) = 0;
  // Taps reach no screen and the back key does nothing until all tickets are gone.
  virtual InputBlockingTicket GetInputBlockingTicket() = 0;

  // Tells the receiver at once, and then at every change.
  virtual void RegisterTransparency(engine::Ref<IScreenTransparency> receiver) = 0;
  virtual void UnregisterTransparency(engine::Ref<IScreenTransparency> receiver) = 0;

  // The node that the screens are children of.
  virtual engine::Node& GetTransform() const = 0;

  struct ShowRequest {
    ScreenType type;
    std::string prefabKey;
    std::any data;
    ScreenPlace place;
  };
  virtual engine::Task<engine::Ref<Screen>> ShowScreen(ShowRequest request) = 0;
  virtual engine::Ref<Screen> FindOnStack(ScreenType type) const = 0;
};

}  // namespace velmora
