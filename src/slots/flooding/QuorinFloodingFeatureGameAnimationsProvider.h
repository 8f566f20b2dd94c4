#pragma once

#include "engine/motion/TweenAnimator.h"
#include "slots/flooding/IFloodingFeatureGameAnimationsProvider.h"
#include "slots/flooding/SymbolFloodingFeatureGameSettings.h"
#include "slots/presentation/effects/WinAmounts.h"
#include "slots/presentation/SimpleSlotAnimationsProvider.h"

namespace velmora {

// Shows floods: the symbols that begin one step forward, then paint runs down reel after reel, and
// each cell that it reaches becomes that symbol.
class QuorinFloodingFeatureGameAnimationsProvider final
    : public engine::Component,
      public IFloodingFeatureGameAnimationsProvider {
  ENGINE_TYPE(QuorinFloodingFeatureGameAnimationsProvider)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override {}

  Command GetWinAnimation(const SymbolFloodingPrototype& spin, bool skipped) override;
  Command GetSwitchAnimation(const FloodingPrototype& flood, bool skipped) override;
  Command GetFloodingWinAnimation(const FloodingPrototype& flood, bool skipped) override;
  Command GetEbbAnimation(const FloodingPrototype& flood, const SpinResult& clean,
                          bool skipped) override;
  Command GetHighWinAnimation() override;
  void Clear() override;

 private:
  // The sum counts up while symbols and lines show what it is for.
  Command ShowWin(const std::shared_ptr<SpinResult>& result, double seconds) const;
  void ShowAmount(const SpinResult& result, float pace) const;
  Command CreateSwitchSymbolsAnimationTask(const FloodingPrototype& flood, bool skipped) const;
  // It runs down for as long as its cells take.
  Command RunPaint(int reel, double seconds) const;

  std::vector<engine::Ref<engine::TweenAnimator>> m_Paint;  // behind each reel; may be missing
  engine::Ref<WinAmounts> m_Amounts;                        // may be missing

  engine::Ref<ISlotContext> m_SlotContext;
  const SymbolFloodingFeatureGameSettings* m_FeatureSettings = nullptr;
  engine::Ref<SimpleSlotWidget> m_Reels;
  engine::Ref<SimpleSlotAnimationsProvider> m_AnimationProvider;
  engine::Ref<SimpleSlotSymbolAnimationProvider> m_Symbols;
  engine::Ref<SlotSymbolSoringOrderManager> m_Order;
  engine::Ref<SimpleSlotWinLineAnimationProvider> m_Lines;
  engine::Ref<SimpleSlotHighWinAnimationProvider> m_HighWins;
};

}  // namespace velmora
