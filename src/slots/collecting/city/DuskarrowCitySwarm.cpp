/*
 * Moves a swarm of particle systems through a round and hands its flights back as tasks.
 * ResetSwarm and FlyIn bring it to its resting node, Sweep carries it along a row to the drawn
 * house, Attack goes on to that house, and FlyToRest takes it home. m_IsResting decides who sets
 * the position: OnFrame while it is true, the tweens otherwise. Sweep has to come before Attack,
 * because Attack leaves that flag as it is.
 */
#include "slots/collecting/city/DuskarrowCitySwarm.h"

#include <cmath>
#include <numbers>

#include "engine/motion/NodeTweens.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"

namespace velmora {

using engine::Task;
using engine::Vec3;

namespace {

constexpr float kPi = std::numbers::pi_v<float>;
constexpr float kWaveHeight = 60;
constexpr float kSoundFadeSeconds = 0.15f;
constexpr float kHurry = 4;  // times as fast

engine::Easing EasingOf(const engine::Curve& curve) {
  return curve.IsEmpty() ? engine::Easing() : engine::Easing(curve);
}

// Empties the reference before the fade, so a second call finds nothing and a sound is faded once.
void Stop(engine::Ref<IAudioAction>& sound) {
  if (const auto playing = std::exchange(sound, {})) playing->FadeOut(kSoundFadeSeconds);
}

}  // namespace

void DuskarrowCitySwarm::AttackParams::DescribeTo(engine::Fields& fields) {
  fields.Add("AnimTime", AnimTime);
  fields.Add("MoveEase", MoveEase);
  fields.Add("SizeEase", SizeEase);
}

ENGINE_DESCRIBE(DuskarrowCitySwarm) {
  fields.Add("SwarmBody", m_SwarmBody);
  fields.Add("SwarmTail", m_SwarmTail);
  fields.Add("SwarmFlare", m_SwarmFlare);
  fields.Add("SwarmIntroPosition", m_SwarmIntroPosition);
  fields.Add("SwarmIdleParent", m_SwarmIdleParent);
  fields.Add("SwarmIntroMoveDuration", m_SwarmIntroMoveDuration);
  fields.Add("RiskAnimDuration", m_RiskAnimDuration);
  fields.Add("SpinLoops", m_SpinLoops);
  fields.Add("PingPongLoop", m_PingPongLoop);
  fields.Add("CircleBasedMovement", m_CircleBasedMovement);
  fields.Add("SwarmEaseCurves", m_SwarmEaseCurves);
  fields.Add("SwarmLoopsToLerpMovement", m_SwarmLoopsToLerpMovement);
  fields.Add("SwarmFlyBasicY", m_SwarmFlyBasicY);
  fields.Add("SwarmFlySize", m_SwarmFlySize);
  fields.Add("WinAttack", m_WinAttack);
  fields.Add("LoseAttack", m_LoseAttack);
  fields.Add("MoveToIdleTime", m_MoveToIdleTime);
  fields.Add("MoveToIdleEase", m_MoveToIdleEase);
  fields.Add("SwarmIdleSize", m_SwarmIdleSize);
  fields.Add("IdleScaleTime", m_IdleScaleTime);
  fields.Add("SwarmFlyAudioActionId", m_SwarmFlyAudioActionId);
  fields.Add("SwarmAttackSoundActionId", m_SwarmAttackSoundActionId);
  fields.Add("BatsIntroAudioActionId", m_BatsIntroAudioActionId);
}

ENGINE_OPERATION(DuskarrowCitySwarm, HurrySweep);

void DuskarrowCitySwarm::OnFrame() {
  if (m_IsResting) GetNode().SetLocalPosition(PlaceOf(*m_SwarmIdleParent));
}

// Covers a swarm that is disabled in mid-flight. The intro sound isn't kept in a member, so it
// isn't stopped here.
void DuskarrowCitySwarm::StopSounds() {
  Stop(m_SwarmFlyAudioAction);
  Stop(m_SwarmAttackAudioAction);
}

void DuskarrowCitySwarm::SetSwarmBodySize(float size) {
  m_SwarmBody->sizeFactor = m_SwarmTail->sizeFactor = size;
}

// Flights write local positions, so the world place of a node elsewhere in the scene is brought
// into the space of the swarm's parent.
Vec3 DuskarrowCitySwarm::PlaceOf(const engine::Node& node) const {
  return GetNode().GetParent()->ToLocal(node.GetWorldPosition());
}

void DuskarrowCitySwarm::ResetSwarm() {
  m_IsResting = false;
  SetSwarmBodySize(m_SwarmIdleSize);
  m_SwarmTail->Stop();  // the jump leaves no trail
  GetNode().SetLocalPosition(PlaceOf(*m_SwarmIntroPosition));
  m_SwarmFlare->Play();
}

Task<> DuskarrowCitySwarm::FlyIn() {
  m_BatsIntroAudioActionId.PlayOnMainController();
  m_SwarmTail->Play();
  return FlyToRest(m_SwarmIntroMoveDuration, {});
}

// The target is looked up at each step, since the resting node may move meanwhile. The size runs
// on its own time and isn't waited for: by default MoveToIdle ends after 1 second, the change of
// size after 2.
Task<> DuskarrowCitySwarm::FlyToRest(float seconds, const engine::Curve& ease) {
  const Vec3 start = GetNode().GetLocalPosition();
  TweenValue(*this, m_SwarmBody->sizeFactor, m_SwarmIdleSize, {m_IdleScaleTime},
             [this](float size) { SetSwarmBodySize(size); });
  auto flight = TweenValue(*this, 0.f, 1.f, {seconds, EasingOf(ease)}, [this, start](float part) {
    GetNode().SetLocalPosition(Lerp(start, PlaceOf(*m_SwarmIdleParent), part));
  });
  // Set at the end and not before, or OnFrame would overwrite the flight with the resting place.
  return flight.OnEnd([this] { m_IsResting = true; });
}

engine::Easing DuskarrowCitySwarm::RandomSweepEase() {
  const int count = int(m_SwarmEaseCurves.size());
  return count == 0 ? engine::Easing() : EasingOf(m_SwarmEaseCurves[m_Random.Range(0, count)]);
}

// Folds a count of sweeps into a place from 0 to 1. On the circle 0, 1 and 2 give 0, 1 and 0, so
// odd sweeps run backwards. Off the circle, 1.25 gives 0.75 with ping-pong and 0.25 without.
float DuskarrowCitySwarm::PlaceInRow(float sweeps) const {
  if (m_CircleBasedMovement) return (1 - std::cos(kPi * sweeps)) / 2;
  const float part = sweeps - std::floor(sweeps);
  return m_PingPongLoop && int(sweeps) % 2 == 1 ? 1 - part : part;
}

// Finds how many sweeps end over a place, after the full loops. With the defaults and the second
// of five houses, place is 0.25 and part acos(0.5) / pi, a third. After 3 loops the bats fly
// backwards, so the end is 3.67, which PlaceInRow turns into 0.25 again.
float DuskarrowCitySwarm::EndOfSweep(float place) const {
  const float part = m_CircleBasedMovement ? std::acos(1 - 2 * place) / kPi : place;
  const bool isBackwards = m_SpinLoops % 2 == 1 && (m_CircleBasedMovement || m_PingPongLoop);
  return float(m_SpinLoops) + (isBackwards ? 1 - part : part);
}

// The row must hold at least one house. The pace divides the duration, so 2 halves it.
Task<> DuskarrowCitySwarm::Sweep(DuskarrowBuildings row, int drawn, float pace) {
  m_IsResting = false;
  m_SwarmFlyAudioAction = m_SwarmFlyAudioActionId.PlayOnMainController();
  const Vec3 start = GetNode().GetLocalPosition();
  const float startSize = m_SwarmBody->sizeFactor;
  const float last = float(row.size() - 1);
  const auto step = [=, this, lit = -1](float sweeps) mutable {
    const float place = PlaceInRow(sweeps);
    Vec3 target = Lerp(PlaceOf(row.front()->GetNode()), PlaceOf(row.back()->GetNode()), place);
    target.y += m_SwarmFlyBasicY - kWaveHeight * std::sin(2 * kPi * sweeps);
    // Blends place and size from where the bats were, so they don't jump onto the row. With 0.5
    // sweeps to do it, they are halfway there at 0.25.
    const float onWay = std::min(sweeps / m_SwarmLoopsToLerpMovement, 1.f);
    GetNode().SetLocalPosition(Lerp(start, target, onWay));
    SetSwarmBodySize(engine::Lerp(startSize, m_SwarmFlySize, onWay));
    // The nearest house lights up when the bats come over it, not again in each frame. Starting at
    // -1 lets the first house light up too.
    const int below = int(std::nearbyint(last * place));
    if (std::exchange(lit, below) != below) row[below]->PlayHighlightAnimator();
  };
  // A row of one house has no length to divide by.
  const float end = EndOfSweep(last > 0 ? float(drawn) / last : 0);
  m_Sweep = TweenValue(*this, 0.f, end, {m_RiskAnimDuration / pace, RandomSweepEase()}, step);
  return m_Sweep.OnEnd([this] { Stop(m_SwarmFlyAudioAction); });
}

// Speeds up what is left instead of cutting it off, so the bats still come to the drawn house: 4
// remaining seconds take 1.
void DuskarrowCitySwarm::HurrySweep() { m_Sweep.SetTimeScale(kHurry); }

Task<> DuskarrowCitySwarm::Attack(engine::Ref<engine::Node> house, bool isWin) {
  const AttackParams& params = isWin ? m_WinAttack : m_LoseAttack;
  // Stays off after a loss until ResetSwarm plays it again.
  if (!isWin) m_SwarmFlare->Stop();
  m_SwarmAttackAudioAction = m_SwarmAttackSoundActionId.PlayOnMainController();
  const engine::Easing sizeEase = EasingOf(params.SizeEase);
  TweenValue(*this, 0.f, 1.f, {params.AnimTime, sizeEase},
             [this](float part) { SetSwarmBodySize(m_SwarmFlySize * part); });
  auto flight =
      TweenLocalPosition(GetNode(), PlaceOf(*house), {params.AnimTime, EasingOf(params.MoveEase)});
  return flight.OnEnd([this] { Stop(m_SwarmAttackAudioAction); });
}

}  // namespace velmora
