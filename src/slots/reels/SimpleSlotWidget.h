#pragma once

#include "engine/canvas/PointerHandlers.h"
#include "engine/draw/IDrawsPictures.h"
#include "framework/services/Lifecycle.h"
#include "framework/visuals/buttons/FirstTap.h"
#include "slots/reels/ReelSpinAnimator.h"
#include "slots/runtime/ISlotVisual.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// The reels of a slot: the ReelSpinAnimators below its node, from left to right. A tap on them is
// one on the spin button.
//
//   "SimpleSlotWidget": {"SymbolWidgetsPool": "Symbols", "SpinAudioAction": "spin-loop"}
class SimpleSlotWidget final : public engine::Component,
                               public ISlotVisual,
                               public IInitializeWithContext<ISlotContext>,
                               public IInitializeAsync,
                               public engine::IPointerClick,
                               public engine::IDrawsPictures {
  ENGINE_TYPE(SimpleSlotWidget)
 public:
  // Throws std::runtime_error, naming what is missing, when it can't show the slot.
  void Initialize(engine::Ref<ISlotContext> context) override;
  // Makes the widgets of the symbols. All at once would take longer than a frame has.
  engine::Task<> InitializeAsync() override;
  void DeInitialize() override;

  // The reels by themselves, for Initialize and for a slot that nobody plays.
  void MakeReels(const SlotSettings& slotSettings);
  const std::vector<engine::Ref<ReelSpinAnimator>>& GetReels() const { return m_Reels; }
  const AudioActionSettingsId& GetSpinSound() const { return SpinAudioAction; }

  void SetSymbols(std::shared_ptr<const SymbolGrid> grid) override;
  void ApplyWidgetsToInnerCells() override;
  std::map<SymbolCoordinates, engine::Ref<SymbolWidget>> GetCoordSymbolsWidgets(
      const SymbolCoordinatesSet& cells) const override;
  engine::Ref<SymbolWidget> GetSymbolVisual(const SlotSymbolSettingId& symbol,
                                            int variant = -1) override;
  void SetSymbolVariant(const SlotSymbolSettingId& symbol, int variant) override;
  engine::Rect GetWorldRect(SymbolCoordinates cell, float scaleFactor = 1) const override;

  // What stands in a cell; empty while its reel runs.
  engine::Ref<SymbolWidget> GetSymbolWidget(SymbolCoordinates cell) const;
  // Those of the cells that have one.
  std::vector<engine::Ref<SymbolWidget>> GetSymbolsWidgets(const SymbolCoordinatesSet& cells) const;
  // All other cells.
  SymbolCoordinatesSet GetSupplementCoordinates(const SymbolCoordinatesSet& cells) const;
  void ResetSymbols();
  // These show as widgets also while their reel moves.
  void SetWidgetOnlySymbols(const std::vector<SlotSymbolSettingId>& symbols);
  std::shared_ptr<engine::Sprite> GetSymbolPicture(const SlotSymbolSettings& symbol) const;
  // Takes back a widget of GetSymbolVisual.
  void ReturnSymbolVisual(SymbolWidget& widget) { m_Pool->ReturnSymbolVisual(widget); }

 private:
  void OnPointerClick(const engine::PointerEvent& event) override;
  std::vector<std::shared_ptr<engine::Sprite>> GetPictures() const override;
  void OnResized() override { ResizeEvents.Emit(); }

  engine::Ref<engine::Node> SymbolWidgetsPool;  // its children are the symbols; not active
  AudioActionSettingsId SpinAudioAction;        // while any reel runs
  engine::EventList ResizeEvents;

  const SlotSettings* m_Settings = nullptr;
  engine::Ref<ISlotContext> m_Context;
  std::vector<engine::Ref<ReelSpinAnimator>> m_Reels;
  std::optional<velmora::SymbolWidgetsPool> m_Pool;
  std::vector<AudioActionSettingsId> m_Sounds;  // kept loaded
  FirstTap m_AutoSpinStop;
};

}  // namespace velmora
