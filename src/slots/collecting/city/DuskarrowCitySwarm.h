#pragma once

#include "engine/motion/Tween.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/task/Task.h"
#include "framework/audio/IAudioAction.h"
#include "framework/random/SeedRandom.h"
#include "slots/collecting/city/DuskarrowBuildingWidget.h"

namespace velmora {

using DuskarrowBuildings = std::vector<engine::Ref<DuskarrowBuildingWidget>>;

// The bats: a cloud with its own light and a tail that follows. They sweep back and forth over a
// row, until they are over the house that was drawn, strike it, and return to where they rest.
class DuskarrowCitySwarm final : public engine::Component {
  ENGINE_TYPE(DuskarrowCitySwarm)
 public:
  // Out of sight, where they come from.
  void ResetSwarm();
  engine::Task<> FlyIn();
  engine::Task<> Sweep(DuskarrowBuildings row, int drawn, float pace = 1);
  void HurrySweep();  // for the tap of who has seen enough of it
  engine::Task<> Attack(engine::Ref<engine::Node> house, bool isWin);
  engine::Task<> MoveToIdle() { return FlyToRest(m_MoveToIdleTime, m_MoveToIdleEase); }

 private:
  struct AttackParams {
    float AnimTime = 3;
    engine::Curve MoveEase;
    engine::Curve SizeEase;  // what part of the flying size the bats have
    void DescribeTo(engine::Fields& fields);
  };

  void OnFrame() override;
  void OnDisabled() override { StopSounds(); }
  void StopSounds();
  void SetSwarmBodySize(float size);
  engine::Task<> FlyToRest(float seconds, const engine::Curve& ease);
  engine::Vec3 PlaceOf(const engine::Node& node) const;
  engine::Easing RandomSweepEase();
  // Both in sweeps: 0 to 1 is the first one, from the row's first house to its last.
  float EndOfSweep(float place) const;
  float PlaceInRow(float sweeps) const;

  engine::Ref<engine::ParticleSystem> m_SwarmBody;
  engine::Ref<engine::ParticleSystem> m_SwarmTail;
  engine::Ref<engine::ParticleSystem> m_SwarmFlare;
  engine::Ref<engine::Node> m_SwarmIntroPosition;
  engine::Ref<engine::Node> m_SwarmIdleParent;  // may move: the bats follow
  float m_SwarmIntroMoveDuration = 0.5f;
  float m_RiskAnimDuration = 5;
  std::int32_t m_SpinLoops = 3;
  bool m_PingPongLoop = false;
  bool m_CircleBasedMovement = true;  // slows down at both ends of the row
  std::vector<engine::Curve> m_SwarmEaseCurves;
  float m_SwarmLoopsToLerpMovement = 0.5f;  // sweeps until the bats are on their way
  float m_SwarmFlyBasicY = 200;             // above the middle of the signs
  float m_SwarmFlySize = 75;
  AttackParams m_WinAttack;
  AttackParams m_LoseAttack;
  float m_MoveToIdleTime = 1;
  engine::Curve m_MoveToIdleEase;
  float m_SwarmIdleSize = 75;
  float m_IdleScaleTime = 2;
  AudioActionSettingsId m_SwarmFlyAudioActionId;
  AudioActionSettingsId m_SwarmAttackSoundActionId;
  AudioActionSettingsId m_BatsIntroAudioActionId;

  bool m_IsResting = false;
  engine::Tween m_Sweep;
  SeedRandom m_Random;
  engine::Ref<IAudioAction> m_SwarmFlyAudioAction;
  engine::Ref<IAudioAction> m_SwarmAttackAudioAction;
};

}  // namespace velmora
