#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/random/SeedRandom.h"
#include "meta/minigames/BallWay.h"

namespace engine {
class Node;
}

namespace velmora {

// Lets balls fall over the painted board. They leave its chute one after another, and none runs
// through another.
class PachinkoBoard final : public engine::Component {
  ENGINE_TYPE(PachinkoBoard)
 public:
  void Clear();
  // Ends when it falls into its pocket.
  engine::Task<> Drop(int pocket);

 private:
  struct Ball {
    BallWay way;
    double start = 0;
    engine::Ref<engine::Node> view;
    engine::Ref<engine::Node> shadow;
    std::size_t touches = 0;  // that lie behind it
    float angle = 0;
  };

  void OnFrame() override;
  BallWay FindWay(int pocket, double start);
  void Move(Ball& ball, float time);
  void Touch(const BallWay::Touch& touch);

  std::vector<engine::Ref<engine::Node>> m_Balls;  // one of each colour, which are copied
  engine::Ref<engine::Node> m_Shadow;
  engine::Ref<engine::Node> m_Ring;                // runs out from a pin
  std::vector<AudioActionSettingsId> m_PinSounds;  // of each row
  float m_SecondsBetweenBalls = 0.6f;
  float m_SecondsInPocket = 0.85f;

  std::vector<Ball> m_Falling;
  int m_DroppedCount = 0;
  double m_NextStart = 0;
  SeedRandom m_Random;
};

}  // namespace velmora
