#pragma once

#include "engine/scene/Component.h"
#include "slots/cascade/IZorvathFeatureGameAnimationsProvider.h"
#include "slots/cascade/ZorvathFeatureGameInfoPanelWidget.h"
#include "slots/cascade/ZorvathSlotAnimationsProvider.h"

namespace velmora {

// Shows free spins with cascades. The panel beside the reels counts what a spin wins; when no more
// symbols burst, its bombs fly there and multiply that.
class ZorvathFeatureGameAnimationProvider final : public engine::Component,
                                                  public IZorvathFeatureGameAnimationsProvider {
  ENGINE_TYPE(ZorvathFeatureGameAnimationProvider)
 public:
  using Command = std::shared_ptr<AnimationCommand>;

  // Throws std::runtime_error when the scene names no panel.
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;

  Command GetFeatureGameSpin() override;
  Command GetFeatureWinAnimation() override;

 private:
  Command GetFeatureMultiplierModifierCommand(const WinModifierSumMultiplier& bombs) const;
  // The bomb bursts, and its number flies to the panel, where it makes that sum.
  Command GetBombCommand(SymbolCoordinates cell, WinMultiplier multiplier, WinMultiplier sum) const;
  float Pace() const;
  void OnGameActive(bool active, FeatureGameContext& context);

  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<ISlotVisual> m_SlotVisual;
  engine::Ref<ZorvathSlotAnimationsProvider> m_SlotAnimations;
  engine::Ref<ZorvathWinAnimationProvider> m_WinAnimations;
  engine::Ref<SimpleSlotHighWinAnimationProvider> m_HighWins;
  engine::Ref<ZorvathFeatureGameInfoPanelWidget> m_InfoPanel;
  engine::Ref<FeatureGameContext> m_Game;
};

}  // namespace velmora
