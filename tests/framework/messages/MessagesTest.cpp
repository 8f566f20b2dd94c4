#include "framework/messages/Messages.h"

#include <gmock/gmock.h>

#include "LogCapture.h"

namespace velmora {
namespace {

struct TestChannelId {
  static constexpr MessageChannel<int, bool> SPIN_ENDED{"SPIN_ENDED"};
  static constexpr MessageChannel<std::string> SAME_NAME{"SPIN_ENDED"};
  static constexpr MessageChannel<> BACK{"BACK"};
};

TEST(HashStringTest, IsTheSameEverywhere) {
  static_assert(GetDeterministicHashCode("") == 757602046);
  static_assert(static_cast<uint32_t>(GetDeterministicHashCode("abc")) == 0xECE432AA);
  EXPECT_NE(HashString("SPIN"), HashString("spin"));
}

TEST(MessagesTest, ReachesTheSubscribersOfTheChannel) {
  std::vector<int> heard;
  MessageBroker broker;
  broker.Publish(TestChannelId::SPIN_ENDED, 1, true);
  broker.Subscribe(TestChannelId::SPIN_ENDED, [&](int win, bool silent) { heard.push_back(win); });
  broker.Subscribe(TestChannelId::BACK, [&] { heard.push_back(-1); });
  broker.Publish(TestChannelId::SPIN_ENDED, 2, true);
  broker.Publish(TestChannelId::BACK);
  Messages().Publish(TestChannelId::SPIN_ENDED, 3, true);
  EXPECT_EQ(heard, std::vector({2, -1}));

  // The first subscription fixed what the name carries.
  const LogCapture log;
  broker.Publish(TestChannelId::SAME_NAME, "x");
  EXPECT_EQ(heard.size(), 2u);
  EXPECT_EQ(log.Lines().size(), 1u);
}

TEST(MessagesTest, AListenerThatFailsStopsNobodyElse) {
  int heard = 0;
  MessageBroker broker;
  broker.Subscribe(TestChannelId::BACK, [] { throw std::runtime_error("No such screen"); });
  broker.Subscribe(TestChannelId::BACK, [&] { ++heard; });
  const LogCapture log;
  broker.Publish(TestChannelId::BACK);
  EXPECT_EQ(heard, 1);
  EXPECT_THAT(log.Lines(), testing::ElementsAre("A listener of BACK fails: No such screen"));
}

}  // namespace
}  // namespace velmora
