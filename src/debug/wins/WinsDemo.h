#pragma once

#include "framework/app/Context.h"
#include "framework/audio/AudioManager.h"
#include "framework/screens/ScreenHolder.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/services/Locator.h"
#include "slots/outcome/SlotComponentLocator.h"
#include "slots/outcome/SlotComponents.h"
#include "slots/presentation/SimpleSlotAnimationsProvider.h"
#include "slots/reels/SimpleSlotWidget.h"

namespace velmora {

// Runs the scene "wins", in which a developer sees how a slot tells wins of any size, without
// waiting for them.
class WinsDemo final : public ScreenHolder {
  ENGINE_TYPE(WinsDemo)
 public:
  ~WinsDemo() override;
  // From the reels at rest to the lines that go round. Called meanwhile, it first ends what plays.
  engine::Task<> Play(WinMultiplier win);
  int SpinNumber() const { return m_SpinNumber; }
  const ISpinData& GetSpin() const { return *m_SlotContext->CurrentSpin(); }
  ILocator& Services() const { return *m_Services; }

 private:
  bool CanBeEmpty() const override { return true; }
  void OnStart() override;
  void OnFrame() override;
  void OnDisabled() override;

  std::string Slot;
  engine::Ref<SimpleSlotWidget> Reels;
  engine::Ref<SimpleSlotAnimationsProvider> Animations;

  std::shared_ptr<AppContext> m_Context = engine::Make<AppContext>();
  std::shared_ptr<AudioManager> m_Audio = engine::Make<AudioManager>();
  std::shared_ptr<DependencyLocator> m_Services = engine::Make<DependencyLocator>(nullptr);
  std::shared_ptr<SimpleSlotContext> m_SlotContext;
  std::shared_ptr<SlotComponentLocator> m_Components;
  std::shared_ptr<AnimationCommand> m_Playing;
  int m_SpinNumber = 0;
};

// A button for a win of so many hundredths of the bet.
class WinsDemoButton final : public engine::Component {
  ENGINE_TYPE(WinsDemoButton)
 public:
  void PlayWin() { Forget(Demo->Play(Win)); }

 private:
  engine::Ref<WinsDemo> Demo;
  WinMultiplier Win;
};

}  // namespace velmora
