#include "slots/features/FeatureGameEvents.h"

#include "engine/task/Waits.h"
#include "framework/services/Locator.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

ENGINE_DESCRIBE(FeatureGameEvents) {
  fields.Add("Begins", m_Begins.GetStoredCalls());
  fields.Add("Ends", m_Ends.GetStoredCalls());
  fields.Add("Pays", m_Pays.GetStoredCalls());
  fields.Add("BeginDelay", m_BeginDelay);
}

void FeatureGameEvents::Initialize(engine::Ref<ISlotContext> context) {
  for (const auto& module : context->Services().GetAll<FeatureSlotModule>()) {
    module->Context()->OnFeatureGameActivation.Connect(*this, &FeatureGameEvents::OnActivation);
  }
  context->Services().Get<MessageBroker>()->Subscribe(SlotChannelChannelId::Output::GAME_PAYS,
                                                      *this, &FeatureGameEvents::OnGamePays);
}

void FeatureGameEvents::OnActivation(bool active, FeatureGameContext&) {
  if (active == std::exchange(m_IsOn, active)) return;
  if (active) {
    engine::Forget(Begin());
  } else {
    m_Ends.Emit();
    m_Pays.Emit();
  }
}

engine::Task<> FeatureGameEvents::Begin() {
  if (m_BeginDelay > 0) co_await engine::Delay(m_BeginDelay);
  if (!IsDestroyed() && m_IsOn) m_Begins.Emit();
}

}  // namespace velmora
