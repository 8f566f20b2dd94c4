#include "framework/jobs/JobQueueLoader.h"

#include <gtest/gtest.h>

#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/jobs/RuntimeData.h"

namespace velmora {
namespace {

class Bar final : public engine::Object, public IJobProgressInfo {
 public:
  void OnProgressChange(float progress) override { reports.push_back(progress); }
  std::vector<float> reports;
};

class Step final : public Job {
 public:
  Step(float weight, float own = -1, bool fails = false)
      : Job(weight), m_Own(own), m_Fails(fails) {}

 private:
  engine::Task<> OnExecute() override {
    co_await engine::NextFrame();
    if (m_Fails) throw std::runtime_error("no network");
    if (m_Own >= 0) ReportProgress(m_Own);
  }
  float m_Own;
  bool m_Fails;
};

TEST(JobQueueLoaderTest, ReportsCompletedWeightOverTotalWeight) {
  auto loader = engine::Make<JobQueueLoader>();
  auto bar = engine::Make<Bar>();
  loader->SetProgressInfo(engine::Ref<IJobProgressInfo>(bar));
  loader->RegisterJob(engine::Make<Step>(1));
  loader->RegisterJob(engine::Make<Step>(0));
  loader->RegisterJob(engine::Make<Step>(3, 0.5f));
  const engine::Task<> run = loader->Execute();
  engine::Frames().Run(0.1);
  EXPECT_TRUE(run.IsFinished());
  EXPECT_EQ(bar->reports, std::vector<float>({0, 0.25, 0.25, 0.25, 0.25, 0.25, 0.25, 0.625, 1, 1}));

  // Weights that sum to nothing leave the bar where it is.
  bar->reports.clear();
  loader->SetProgressInfo(engine::Ref<IJobProgressInfo>(bar));
  loader->RegisterJob(engine::Make<Step>(0));
  const engine::Task<> second = loader->Execute();
  engine::Frames().Run(0.1);
  EXPECT_TRUE(second.IsFinished());
  EXPECT_EQ(bar->reports, std::vector<float>({0, 0, 0}));
}

TEST(JobQueueLoaderTest, AFailingJobEndsTheRun) {
  auto loader = engine::Make<JobQueueLoader>();
  auto behind = engine::Make<Step>(1);
  loader->RegisterJob(engine::Make<Step>(1, -1, true));
  loader->RegisterJob(behind);
  const engine::Task<> run = loader->Execute();
  engine::Frames().Run(0.1);
  EXPECT_THROW(run.Result(), std::runtime_error);
  EXPECT_EQ(behind.use_count(), 2);  // still queued
}

TEST(RuntimeDataTest, FindsValuesByExactTypeAndObjectsByWhatTheyAre) {
  RuntimeDataChannel channel;
  channel.Write(std::string("[Base]"));
  EXPECT_EQ(channel.Read<std::string>(), "[Base]");
  EXPECT_EQ(channel.TryRead<int>(), nullptr);
  EXPECT_THROW(channel.Read<int>(), std::out_of_range);

  RuntimeDataDelivery delivery;
  delivery.Register(engine::Make<Bar>());
  EXPECT_TRUE(delivery.Get<IJobProgressInfo>());
  EXPECT_FALSE(delivery.Get<IJobQueueLoader>());
}

}  // namespace
}  // namespace velmora
