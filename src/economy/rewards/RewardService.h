#pragma once

#include <set>
#include <typeindex>

#include "economy/rewards/IReward.h"
#include "framework/app/Context.h"

namespace velmora {

// The rewards of one grant, to be shown and claimed.
class ProcessedRewards final : public engine::Object {
 public:
  using List = std::vector<std::shared_ptr<IReward>>;
  explicit ProcessedRewards(List rewards = {}) : m_Rewards(std::move(rewards)) {}

  const List& Rewards() const { return m_Rewards; }
  // Grants all of them, once only unless AllowMulticlaim is set. One that fails is logged and keeps
  // no other back.
  void ClaimAll();

  bool AllowMulticlaim = false;

 private:
  List m_Rewards;
  bool m_IsClaimed = false;
};

// Makes rewards of what settings describe.
class RewardService final : public engine::Object, public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override { m_Context = std::move(context); }
  void DeInitialize() override {}

  // Claims nothing yet.
  std::shared_ptr<ProcessedRewards> ProcessRewards(const SerializedRewards& rewards) const;

  // Leaves out rewards of that class from now on: nobody can use them yet.
  template <typename T>
  void AddToBlacklist() {
    m_Blacklist.insert(typeid(T));
  }

 private:
  engine::Ref<IContext> m_Context;
  std::set<std::type_index> m_Blacklist;
};

}  // namespace velmora
