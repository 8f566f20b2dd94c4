#pragma once

#include "framework/animation/AnimatedScreenView.h"
#include "slots/runtime/SlotContext.h"
#include "slots/screens/paytable/PayTableSymbolOccurencesList.h"
#include "slots/screens/paytable/PaytableWinLineSchemeWidget.h"

namespace velmora {

class SimpleSlotWidget;

// What each symbol of the slot pays at the player's bet, and along which lines.
class SlotPayTableScreen final : public AnimatedScreenView<SlotPayTableScreen, CurrencyValue>,
                                 public IInitializeWithContext<ISlotContext> {
  ENGINE_TYPE(SlotPayTableScreen)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override {}

 private:
  engine::Task<> OnSetupBeforeShow(CurrencyValue bet) override;
  void MakeSymbols();
  void MakeWinLines();
  void ExplainFeature();

  engine::Ref<PayTableSymbolOccurencesList> m_SymbolPrefab;
  engine::Ref<PaytableWinLineSchemeWidget> m_WinLinePrefab;
  engine::Ref<engine::Node> m_SymbolsParent;
  engine::Ref<engine::Node> m_WinLinesParent;
  engine::Ref<engine::Label> m_FeatureText;  // "PayTable/" + CodeName: what begins its feature game
  // Each tells how a kind of slots counts its wins.
  engine::Ref<engine::Node> m_LinesText;
  engine::Ref<engine::Node> m_WaysText;
  engine::Ref<engine::Node> m_AnywhereText;
  std::vector<engine::Ref<engine::Node>> m_ScatterTexts;  // for slots that have scatters
  std::vector<engine::Color> m_WinLineColors;
  std::vector<WinLineConfig> m_WaysExamples;  // -1: a reel that does not count

  engine::Ref<ISlotContext> m_Context;
  engine::Ref<SimpleSlotWidget> m_Reels;
  std::vector<engine::Ref<PayTableSymbolOccurencesList>> AllSymbols;  // in the slot's order
};

}  // namespace velmora
