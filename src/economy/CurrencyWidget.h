#pragma once

#include "economy/CurrencyValue.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/motion/Tween.h"
#include "framework/animation/AnimationCommand.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Shows an amount, and counts to others.
class CurrencyWidget final : public ScreenWidget {
  ENGINE_TYPE(CurrencyWidget)
 public:
  // With the currency's icon.
  void Set(const CurrencyValue& value);
  void SetAmount(const CurrencyValue& value);
  void SetAmountAnimate(const CurrencyValue& value, float seconds);
  // Counts on from whatever is shown when it plays; skipped, it is there at once.
  std::shared_ptr<AnimationCommand> GetUpdateAnimCommand(const CurrencyValue& value, float seconds);

  // What is shown or being counted to.
  const CurrencyValue& CurrentAmount() const { return m_CurrentAmount; }

 private:
  engine::Tween Count(CurrencyValue value, float seconds);
  void Show(std::int64_t amount);

  engine::Ref<engine::Label> m_Text;
  engine::Ref<engine::Image> m_Icon;  // may be missing
  CurrencyFormatType m_Format = CurrencyFormatType::Long;
  float m_StartDelay = 0;

  CurrencyValue m_CurrentAmount;
  std::int64_t m_Shown = 0;
  engine::Tween m_Counting;
};

}  // namespace velmora
