#pragma once

#include "framework/core/IDebugService.h"
#include "slots/presentation/highwin/SimpleSlotHighWinAnimationProvider.h"
#include "slots/presentation/IFeatureGameAnimationProvider.h"
#include "slots/presentation/ISlotModuleAnimationProvider.h"
#include "slots/presentation/wins/ClaimStateSimpleSlotAnimationProvider.h"
#include "slots/presentation/wins/WinStateSimpleSlotAnimationProvider.h"
#include "slots/reels/SlotAnimator.h"
#include "slots/runtime/ISlotAnimationsProvider.h"
#include "slots/runtime/ISlotResizeListener.h"

namespace velmora {

class SlotSpinAnimationManager;

// What all slots with reels have in common, however they tell their wins. It stands in the slot's
// scene, which names the reels, the lines and the sounds, and the animator components below it take
// part:
//
//   "SimpleSlotAnimationsProvider": {"SlotWidget": "Reels", "WinLineWidget": "WinLines", ...}
//
// Those who make single kinds of animations are services of the scene, for feature games.
class CylinderBaseSlotAnimationsProvider : public SlotAnimatorController,
                                           public ISlotAnimationsProvider,
                                           public IInitializeWithContext<ISlotContext>,
                                           public IInitializeWithContextAsync<ISlotContext>,
                                           public ISlotResizeListener,
                                           public IDebugCommandsProvider {
 public:
  // Throws std::runtime_error, naming what is missing, when the slot can't be shown.
  void Initialize(engine::Ref<ISlotContext> context) override;
  // Ends when the animator components are ready.
  engine::Task<> InitializeAsync(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;
  void RefreshSize() override;

  // Those on its own node.
  std::vector<IFeatureGameAnimationProvider*> GetFeatureGameAnimationProviders() const {
    return GetNode().FindAll<IFeatureGameAnimationProvider>();
  }

  Command GetSlotEnterAnimationCommand() override;
  Command GetIdleAnimationCommand() override;
  engine::Task<> PlayFeatureGameAnimation(SlotAnimationPhase phase,
                                          engine::Ref<FeatureGameContext> feature) override;

  void SetResultAnimationType(WinLinesAnimationType type) override { m_AnimationType = type; }
  void SetSpeed(int speed) override { m_AnimationSpeed = speed; }
  int GetAutoSpinDelay() const override;
  int GetSpeedUpSpinDelay() const override;
  void Reset() const override;

  SlotAnimationContext GetAnimationContext(SlotAnimationPhase phase) const;
  // All animator components that want to play.
  Command GetOptionalComponentCommand(const SlotAnimationContext& context) {
    return GetAnimationTask(context);
  }

  // The bars around the reels go while an animation wants the whole screen, and come back.
  void FadeSlotScreenBarsAnimation(bool fadeIn);
  void ShowSlotScreenBars() { FadeSlotScreenBarsAnimation(true); }
  void HideSlotScreenBars() { FadeSlotScreenBarsAnimation(false); }

  // To try out how hard each size of win shakes the machine.
  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 protected:
  void DescribeTo(engine::Fields& fields);

  // A reel has entered another phase of its spin.
  virtual void OnReelPhaseChanged(const CylinderSlotAnimationContext& reel) = 0;
  // The reels onto the grid that was set last. A tap hurries them, unless the slot's profile
  // forbids it at the moment.
  Command GetReelsSpinCommand(const SlotAnimationContext& context) const;
  // What precedes a high win's screen.
  Command GetHighWinEffectsCommand(const SlotAnimationContext& context, SlotWinType winType);
  // What stands on these reels.
  ISlotModuleAnimationProvider::Symbols GetSymbols(int fromReel, int toReel) const;

  BasicSlotAnimationProviderSetup m_AnimationProviderSetup;
  WinLinesAnimationType m_AnimationType = WinLinesAnimationType::InfiniteLooping;

  std::shared_ptr<const SlotPresentation> m_Presentation;
  std::shared_ptr<SimpleSlotSymbolAnimationProvider> m_Symbols;
  std::shared_ptr<SlotSymbolSoringOrderManager> m_Order;
  std::shared_ptr<SimpleSlotWinLineAnimationProvider> m_Lines;
  std::shared_ptr<SimpleSlotHighWinAnimationProvider> m_HighWins;
  std::shared_ptr<WinStateSimpleSlotAnimationProvider> m_WinState;
  std::shared_ptr<ClaimStateSimpleSlotAnimationProvider> m_ClaimState;

 private:
  engine::Node& ProviderNode() const override { return GetNode(); }

  bool m_AutomaticAnimatorGathering = true;  // else no component below takes part
  int m_AnimationSpeed = 1;
  std::shared_ptr<SlotSpinAnimationManager> m_SpinManager;
};

}  // namespace velmora
