#pragma once

#include "economy/CurrencyValue.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {

// So many symbols and what they pay.
class PayTableSymbolOccurence final : public engine::Component {
  ENGINE_TYPE(PayTableSymbolOccurence)
 public:
  void Set(int count, std::int64_t value);
  float GetValueSize() const { return m_WinValueText->GetFontSize(); }
  void SetValueSize(float size) { m_WinValueText->SetFontSize(size); }

 private:
  engine::Ref<engine::Label> m_CountText;
  engine::Ref<engine::Label> m_WinValueText;
};

// A symbol of the pay table with its wins, or what a wild or a scatter does. Others that pay
// nothing stay out.
class PayTableSymbolOccurencesList final : public engine::Component {
  ENGINE_TYPE(PayTableSymbolOccurencesList)
 public:
  void Setup(const SlotSymbolSettings& symbol, std::shared_ptr<engine::Sprite> picture,
             const CurrencyValue& bet);

 private:
  engine::Ref<engine::Image> m_Picture;
  engine::Ref<engine::Node> ParentTransform;  // of the rows
  engine::Ref<PayTableSymbolOccurence> m_Prefab;
  engine::Ref<engine::Node> m_WildText;
  engine::Ref<engine::Label> m_WildMultiplierText;  // of wilds that multiply the wins they are in
  engine::Ref<engine::Node> m_ScatterText;
};

}  // namespace velmora
