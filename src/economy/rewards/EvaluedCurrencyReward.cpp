#include "economy/rewards/EvaluedCurrencyReward.h"

#include "framework/services/Locator.h"

namespace velmora {

void EvaluedCurrencyReward::Initialize(engine::Ref<IContext> context) {
  CurrencyValueDataReward::Initialize(context);
  m_Converter = context->Services().Get<ICurrencyConversionService>();
}

ENGINE_DESCRIBE(SerializedCurrencyReward) { m_CurrencyReward.DescribeTo(fields); }

}  // namespace velmora
