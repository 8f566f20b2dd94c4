#pragma once

#include "framework/screens/ScreenWidget.h"
#include "slots/features/ISlotScreenComponent.h"
#include "slots/flooding/SymbolFloodingFeatureGameContext.h"

namespace velmora {

// Shows all symbols that can flood. Those that do are lit. It hides while there is no ride.
class SymbolFloodingFeatureActiveSymbolWidget final
    : public ScreenWidget,
      public ISlotScreenComponent<SymbolFloodingFeatureGameContext> {
  ENGINE_TYPE(SymbolFloodingFeatureActiveSymbolWidget)
 public:
  void SetContext(SymbolFloodingFeatureGameContext& context) override;

 private:
  struct Item {
    SlotSymbolSettingId Symbol;
    engine::Ref<engine::Node> Light;
    void DescribeTo(engine::Fields& fields);
  };

  void OnGameRunStateChanged(bool active, FeatureGameContext& context);
  void OnSymbolActivation(const SlotSymbolSettingId& symbol, FeatureGameContext& context);

  std::vector<Item> m_Symbols;
};

}  // namespace velmora
