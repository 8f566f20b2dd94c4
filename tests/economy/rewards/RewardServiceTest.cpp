#include "economy/rewards/RewardService.h"

#include <gmock/gmock.h>

#include "LogCapture.h"

namespace velmora {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Notes what becomes of it.
class NotingReward : public engine::Object,
                     public IReward,
                     public IClaimableReward,
                     public IEvaluatedReward,
                     public IInitializeWithContext<IContext> {
 public:
  explicit NotingReward(std::string& notes) : m_Notes(notes) {}
  std::string Image() const override { return ""; }
  std::int64_t Count() const override { return 1; }
  std::string Text() const override { return ""; }
  void Initialize(engine::Ref<IContext>) override { m_Notes += "initialised "; }
  void DeInitialize() override {}
  void Evaluate() override { m_Notes += "evaluated "; }
  void Claim() override { m_Notes += "claimed "; }

 protected:
  std::string& m_Notes;
};
class BrokenReward final : public NotingReward {
  using NotingReward::NotingReward;
  void Claim() override { throw std::runtime_error("out of stock"); }
};
class UselessReward final : public NotingReward {
  using NotingReward::NotingReward;
};

template <typename T>
class Definition final : public ISerializedReward {
 public:
  explicit Definition(std::string& notes) : m_Notes(notes) {}
  std::shared_ptr<IReward> GetReward() const override { return engine::Make<T>(m_Notes); }

 private:
  std::string& m_Notes;
};

TEST(RewardServiceTest, GrantsEachRewardOnceWhateverFails) {
  const auto service = engine::Make<RewardService>();
  service->AddToBlacklist<UselessReward>();
  std::string useless, broken, good;
  const auto rewards =
      service->ProcessRewards({{std::make_shared<Definition<UselessReward>>(useless),
                                std::make_shared<Definition<BrokenReward>>(broken),
                                std::make_shared<Definition<NotingReward>>(good)}});
  EXPECT_EQ(rewards->Rewards().size(), 2u);
  EXPECT_EQ(useless, "");
  EXPECT_EQ(good, "initialised evaluated ");

  const LogCapture log;
  rewards->ClaimAll();
  rewards->ClaimAll();
  EXPECT_EQ(good, "initialised evaluated claimed ");
  EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("out of stock")));

  rewards->AllowMulticlaim = true;
  rewards->ClaimAll();
  EXPECT_EQ(good, "initialised evaluated claimed claimed ");
}

}  // namespace
}  // namespace velmora
