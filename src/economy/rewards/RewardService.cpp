/*
 * Turns serialized rewards into ready ones and claims them as a group. ProcessRewards creates,
 * filters, initializes and evaluates; claiming is a separate later call on its result.
 */
#include "economy/rewards/RewardService.h"

#include "engine/log/LogFailure.h"

namespace velmora {

void ProcessedRewards::ClaimAll() {
  // The flag is set before anything is claimed, so a second call returns here even if a reward
  // failed in the first.
  if (std::exchange(m_IsClaimed, true) && !AllowMulticlaim) return;
  for (const auto& reward : m_Rewards) {
    const auto claimable = std::dynamic_pointer_cast<IClaimableReward>(reward);
    if (claimable) engine::LogFailure([&] { claimable->Claim(); }, "A reward can't be claimed");
  }
}

std::shared_ptr<ProcessedRewards> RewardService::ProcessRewards(
    const SerializedRewards& rewards) const {
  ProcessedRewards::List processed;
  for (const auto& serialized : rewards.m_Rewards) {
    auto reward = serialized->GetReward();
    const IReward& shown = *reward;
    if (m_Blacklist.contains(typeid(shown))) continue;
    if (auto* const item = dynamic_cast<IInitializeWithContext<IContext>*>(reward.get())) {
      item->Initialize(m_Context);
    }
    // Evaluation comes after Initialize because it may need services found there, as
    // SuggestedBetsReward does.
    if (auto* const item = dynamic_cast<IEvaluatedReward*>(reward.get())) item->Evaluate();
    processed.push_back(std::move(reward));
  }
  return engine::Make<ProcessedRewards>(std::move(processed));
}

}  // namespace velmora
