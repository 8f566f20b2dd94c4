#pragma once

#include "economy/offers/OfferFlow.h"
#include "framework/app/Context.h"
#include "framework/tutorials/TutorialCommand.h"
#include "hub/IPopupRules.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// When each tutorial comes.
class TutorialRules final : public engine::Object,
                            public IPopupRules,
                            public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  std::vector<std::shared_ptr<Command>> MakePopupRules() override;

 private:
  using Conditions = std::vector<std::shared_ptr<ICondition>>;

  // Whether there is such a tutorial; one that is missing is logged.
  std::shared_ptr<Command> MakeRule(std::string_view tutorial, int priority,
                                    const HashString& category, Conditions conditions);
  // Conditions about the slot get its context: the lobby, whose rules these are, has none.
  void OnSlotActivated(engine::Ref<SimpleSlotContext> slot);
  void OnTutorialEnded() { m_OfferFlow->OnInterruption(); }

  engine::Ref<IContext> m_Context;
  engine::Ref<OfferFlow> m_OfferFlow;
  std::vector<std::shared_ptr<Command>> m_Rules;
};

}  // namespace velmora
