#pragma once

#include "engine/canvas/Label.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/app/Context.h"

namespace velmora {

// Counts what the player has earned in offerwalls. A build with an offerwall brings it.
class IAdsOfferwallCreditsService {
 public:
  virtual ~IAdsOfferwallCreditsService() = default;
  virtual int GetOfferwallCredits() const = 0;
  // They have been handed out.
  virtual void CreditsConsumed() = 0;
};

// Tells how many credits there are. Only its button takes them.
class OfferwallRewardScreen final : public AnimatedScreenView<OfferwallRewardScreen>,
                                    public IInitializeWithContext<IContext> {
  ENGINE_TYPE(OfferwallRewardScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void ConsumeCredits();

 private:
  engine::Task<> OnSetupBeforeShow() override;

  engine::Ref<engine::Label> m_DescriptionText;
  engine::Ref<IAdsOfferwallCreditsService> m_AdsOfferwallCreditsService;
};

}  // namespace velmora
