#pragma once

#include "framework/screens/IScreenHolder.h"

namespace velmora {

// The base of every screen and popup. It is a component on the top node of the screen's template,
// and names itself as the first argument; the second is what it must be given to be shown.
//
//   class LevelUpScreen final : public ScreenView<LevelUpScreen, LevelUpReward> {
//     ENGINE_TYPE(LevelUpScreen)
//     engine::Task<> OnSetupBeforeShow(LevelUpReward reward) override;
//   };
//   ENGINE_DESCRIBE(LevelUpScreen) { ScreenView::DescribeTo(fields); }
//
//   holder->Show(LevelUpScreen::ID, reward);
//
// Like a widget (see ScreenWidget) it gets its services through the first initialiser that it has,
// once, before it is shown for the first time.
template <typename TScreen, typename TData = void>
class ScreenView : public Screen {
 public:
  static inline const ScreenId<TScreen, TData> ID{};

 protected:
  // Before each show. Keep of the data what the screen needs.
  virtual engine::Task<> OnSetupBeforeShow(TData data) { return {}; }

 private:
  engine::Task<> SetupBeforeShow(std::any data) final {
    return OnSetupBeforeShow(std::any_cast<TData>(std::move(data)));
  }
};

template <typename TScreen>
class ScreenView<TScreen, void> : public Screen {
 public:
  static inline const ScreenId<TScreen> ID{};

 protected:
  virtual engine::Task<> OnSetupBeforeShow() { return {}; }

 private:
  engine::Task<> SetupBeforeShow(std::any) final { return OnSetupBeforeShow(); }
};

}  // namespace velmora
