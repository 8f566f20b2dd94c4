#include "slots/features/FeatureGameEvents.h"

#include "framework/services/Locator.h"
#include "slots/features/FeatureSlotModule.h"

namespace velmora {

ENGINE_DESCRIBE(FeatureGameEvents) {
  fields.Add("Begins", m_Begins.GetStoredCalls());
  fields.Add("Ends", m_Ends.GetStoredCalls());
}

void FeatureGameEvents::Initialize(engine::Ref<ISlotContext> context) {
  for (const auto& module : context->Services().GetAll<FeatureSlotModule>()) {
    module->Context()->OnFeatureGameActivation.Connect(*this, &FeatureGameEvents::OnActivation);
  }
}

void FeatureGameEvents::OnActivation(bool active, FeatureGameContext&) {
  if (active != std::exchange(m_IsOn, active)) (active ? m_Begins : m_Ends).Emit();
}

}  // namespace velmora
