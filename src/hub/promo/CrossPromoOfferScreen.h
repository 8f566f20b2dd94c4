#pragma once

#include "economy/rewards/RewardListDrawer.h"
#include "framework/animation/AnimatedScreenView.h"

namespace velmora {

struct CrossPromoOfferScreenContext {
  std::shared_ptr<engine::Sprite> Picture;
  std::shared_ptr<ProcessedRewards> Rewards;
};

// Shows another game of ours and what the player gets for trying it.
class CrossPromoOfferScreen final
    : public AnimatedScreenView<CrossPromoOfferScreen, CrossPromoOfferScreenContext> {
  ENGINE_TYPE(CrossPromoOfferScreen)
 public:
  void Claim();
  // Whether the player wants to try it: ask when it is closed.
  bool IsClaimed() const { return m_IsClaimed; }

 private:
  engine::Task<> OnSetupBeforeShow(CrossPromoOfferScreenContext data) override;

  engine::Ref<engine::Image> m_OfferImage;
  engine::Ref<RewardListDrawer> m_RewardListDrawer;
  bool m_IsClaimed = false;
};

}  // namespace velmora
