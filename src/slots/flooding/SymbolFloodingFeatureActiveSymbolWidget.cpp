/*
 * Lights the symbols that flood in the current ride, driven by two signals of the ride's context:
 * one shows or hides the widget, the other lights a symbol.
 */
#include "slots/flooding/SymbolFloodingFeatureActiveSymbolWidget.h"

#include "engine/scene/Node.h"

namespace velmora {

void SymbolFloodingFeatureActiveSymbolWidget::Item::DescribeTo(engine::Fields& fields) {
  fields.Add("Symbol", Symbol);
  fields.Add("Light", Light);
}

ENGINE_DESCRIBE(SymbolFloodingFeatureActiveSymbolWidget) { fields.Add("Symbols", m_Symbols); }

void SymbolFloodingFeatureActiveSymbolWidget::SetContext(
    SymbolFloodingFeatureGameContext& context) {
  context.OnFeatureGameRunStateChange.Connect(
      *this, &SymbolFloodingFeatureActiveSymbolWidget::OnGameRunStateChanged);
  context.OnFeatureSymbolActivation.Connect(
      *this, &SymbolFloodingFeatureActiveSymbolWidget::OnSymbolActivation);
}

void SymbolFloodingFeatureActiveSymbolWidget::OnGameRunStateChanged(bool active,
                                                                    FeatureGameContext&) {
  // Lights go out at both the start and the end of a ride, so a new one begins dark and symbols
  // must be activated after this signal.
  for (const Item& item : m_Symbols) item.Light->SetActive(false);
  GetNode().SetActive(active);
}

void SymbolFloodingFeatureActiveSymbolWidget::OnSymbolActivation(const SlotSymbolSettingId& symbol,
                                                                 FeatureGameContext&) {
  // Nothing is put out here: symbols of earlier runs stay lit beside the new one.
  for (const Item& item : m_Symbols) {
    if (item.Symbol == symbol) item.Light->SetActive(true);
  }
}

}  // namespace velmora
