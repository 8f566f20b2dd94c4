#pragma once

#include "economy/offers/OfferFlow.h"
#include "framework/app/Context.h"
#include "framework/tutorials/TutorialCommand.h"
#include "hub/popups/IPopupRules.h"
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

  // One that is missing is logged, and the others come all the same.
  void Add(const char* tutorial, int priority, const HashString& category, Conditions conditions);
  // Who has seen all of a game needs no more to be told that there is one.
  void AddForceCompletion(const char* tutorial, const char* seen);
  TutorialSettings* Find(const char* tutorial) const;

  // The slot's last spin has won nothing, and no feature game begins.
  std::shared_ptr<ICondition> LoseSpinCommandCondition();
  void OnSlotActivated(engine::Ref<SimpleSlotContext> slot) { m_Slot = std::move(slot); }
  void OnTutorialEnded() { m_OfferFlow->OnInterruption(); }

  engine::Ref<IContext> m_Context;
  engine::Ref<OfferFlow> m_OfferFlow;
  engine::Ref<SimpleSlotContext> m_Slot;
  std::vector<std::shared_ptr<Command>> m_Rules;
};

}  // namespace velmora
