#include "engine/particles/ParticleSystem.h"

#include <gtest/gtest.h>

#include "engine/data/Json.h"
#include "engine/scene/Scene.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

class ParticleSystemTest : public testing::Test {
 protected:
  ParticleSystem& Add(Node& node, std::string settings) {
    auto& system = node.AddComponent<ParticleSystem>();
    PopulateFromJson(system.settings, std::move(settings), "test", JsonUse::Content);
    system.SetSeed(7);
    system.Play(ParticleScope::Alone);
    return system;
  }

  std::shared_ptr<Scene> m_Scene = Make<Scene>("Test");
  Node& m_Node = m_Scene->GetRoot().AddChild();
};

TEST_F(ParticleSystemTest, BearsByBurstsRateAndDistanceUpToItsMaximum) {
  ParticleSystem& system = Add(m_Node, R"({"StartDelay": 0.1, "Duration": 0.5, "Rate": 20,
      "Bursts": [[0, [3]], [0.25, [5, 5]]], "RateDistance": 0.1, "Life": [9], "StaysBehind": true})");
  std::vector<size_t> counts;
  for (int i = 0; i < 8; ++i) {
    Frames().Step(0.1);
    counts.push_back(system.GetParticles().size());
  }
  EXPECT_EQ(counts, (std::vector<size_t>{0, 5, 7, 14, 16, 18, 18, 18}));
  EXPECT_FALSE(system.IsPlaying());

  system.Play();
  system.settings.rate = 0;
  system.settings.bursts.clear();
  m_Node.SetWorldPosition({100, 0});
  Frames().Step(0.01);
  ASSERT_EQ(system.GetParticles().size(), 28u);
  // Spread along the way.
  EXPECT_NEAR(system.GetParticles()[18].position.x, 10, 0.1f);
  EXPECT_NEAR(system.GetParticles()[27].position.x, 100, 0.1f);

  system.settings.maximum = 30;
  system.Emit(100);
  EXPECT_EQ(system.GetParticles().size(), 30u);
}

TEST_F(ParticleSystemTest, CanStartAsIfItHadGoneOnForLong) {
  ParticleSystem& system = Add(m_Node, R"({"StartsFull": true, "Loops": true, "Rate": 10,
      "Life": [2], "Speed": [100], "Direction": 270, "Spread": 0})");
  EXPECT_NEAR(double(system.GetParticles().size()), 20, 1);
  EXPECT_LT(system.GetParticles().front().position.y, -150);
  EXPECT_GT(system.GetParticles().back().position.y, -50);
}

TEST_F(ParticleSystemTest, TheyFlyFallSlowDownAndDie) {
  ParticleSystem& system = Add(m_Node, R"({"Life": [1], "Speed": [100], "Direction": 0, "Spread": 0,
      "Gravity": -10, "Spin": [90]})");
  system.Emit(1);
  for (int i = 0; i < 5; ++i) Frames().Step(0.1);
  const ParticleSystem::Particle& particle = system.GetParticles().at(0);
  EXPECT_NEAR(particle.position.x, 50, 0.01f);
  EXPECT_NEAR(particle.position.y, -1.5f, 0.01f);
  EXPECT_NEAR(particle.angle, 45, 0.01f);
  system.settings.drag = 100;
  Frames().Step(0.1);
  EXPECT_LT(Length(particle.velocity), 0.1f);
  Frames().Step(0.3);
  Frames().Step(0.2);
  EXPECT_TRUE(system.GetParticles().empty());
}

TEST_F(ParticleSystemTest, PlaysStopsAndClearsWhatIsBelow) {
  ParticleSystem& above = Add(m_Node, R"({"Loops": true, "Rate": 100})");
  ParticleSystem& below = Add(m_Node.AddChild(), R"({"Loops": true, "Rate": 100})");
  Frames().Step(0.1);
  EXPECT_EQ(below.GetParticles().size(), 10u);
  above.Stop();
  EXPECT_FALSE(below.IsPlaying());
  above.Clear(ParticleScope::Alone);
  EXPECT_TRUE(above.GetParticles().empty());
  EXPECT_EQ(below.GetParticles().size(), 10u);
  m_Node.SetActive(false);
  m_Node.SetActive(true);  // it starts anew
  EXPECT_TRUE(below.IsPlaying());
  EXPECT_TRUE(below.GetParticles().empty());
}

TEST_F(ParticleSystemTest, TheSameSeedGivesTheSameParticles) {
  const char* settings = R"({"Area": [100, 50], "Speed": [10, 90], "Life": [1, 2]})";
  ParticleSystem& a = Add(m_Node, settings);
  ParticleSystem& b = Add(m_Node, settings);
  a.Emit(20);
  b.Emit(20);
  for (int i = 0; i < 20; ++i) {
    EXPECT_EQ(a.GetParticles()[i].position, b.GetParticles()[i].position);
    EXPECT_EQ(a.GetParticles()[i].velocity, b.GetParticles()[i].velocity);
  }
}

}  // namespace
}  // namespace engine
