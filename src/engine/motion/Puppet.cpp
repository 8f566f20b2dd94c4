#include "engine/motion/Puppet.h"

#include <algorithm>
#include <cmath>

#include "engine/log/Log.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"
#include "engine/time/FrameLoop.h"

namespace engine {

using Motion = std::shared_ptr<PuppetMotion>;

ENGINE_DESCRIBE(Puppet) {
  fields.Add("Clips", m_Clips);
  fields.Add("Color", m_Color);
}

PuppetMotion::PuppetMotion(std::shared_ptr<const Moves> moves, const PuppetPlay& play)
    : m_Moves(std::move(moves)), m_Play(play), m_SinceFrame(GameClock().FrameCount()) {}

void PuppetMotion::Advance(float seconds) {
  m_Time += double(seconds) * m_Play.speed;
  if (m_Time < Length()) return;
  m_HasRunThrough = true;
  m_Time = m_Play.loop && Length() > 0 ? std::fmod(m_Time, Length()) : Length();
}

void Puppet::ReadClips() {
  if (!m_Clips || !m_Moves.empty()) return;
  std::map<std::pair<std::string_view, std::string_view>, size_t> known;
  for (const auto& [name, parts] : m_Clips->Clips()) {
    const auto moves = std::make_shared<PuppetMotion::Moves>();
    moves->name = name;
    for (const auto& [part, values] : parts) {
      for (const auto& [value, curve] : values) {
        const auto [entry, isNew] = known.try_emplace({part, value}, m_Values.size());
        if (isNew) m_Values.push_back(FindValue(part, value));
        moves->curves.emplace_back(entry->second, &curve);
        moves->length = std::max<double>(moves->length, curve.Length());
      }
    }
    m_Moves.push_back(moves);
  }
}

Puppet::Value Puppet::FindValue(const std::string& part, const std::string& name) const {
  Node* node = part.empty() ? &GetNode() : GetNode().FindChild(part);
  const auto value = node ? AnimatedValue::Find(*node, name) : std::nullopt;
  if (!value) {
    LogWarning("{}: there is no {} of \"{}\" in {}", m_Clips->GetName(), name, part,
               GetNode().GetName());
    return {};
  }
  const float rest = value->Get();
  return {*value, rest, rest};
}

std::shared_ptr<const PuppetMotion::Moves> Puppet::FindMoves(std::string_view name) const {
  const auto found =
      std::ranges::find_if(m_Moves, [&](const auto& each) { return each->name == name; });
  return found == m_Moves.end() ? nullptr : *found;
}

Motion Puppet::Play(std::string_view clip, const PuppetPlay& play) {
  ReadClips();
  auto moves = FindMoves(clip);
  if (moves) return Replace(play.track, Motion(new PuppetMotion(std::move(moves), play)), play.mix);
  LogWarning("{} has no clip \"{}\"", GetNode().GetName(), clip);
  return nullptr;
}

void Puppet::Stop(int track, float mix) { Replace(track, nullptr, mix); }

Motion Puppet::Replace(int track, Motion motion, float mix) {
  auto place =
      std::ranges::find_if(m_Motions, [&](const Motion& m) { return m->Track() >= track; });
  Motion before;
  if (place != m_Motions.end() && (*place)->Track() == track) {
    before = *place;
    place = m_Motions.erase(place);
  }
  if (motion) m_Motions.insert(place, motion);
  Glide(mix);
  // Last, as who waits for it may play anew.
  if (before) before->m_Completed.SetResult();
  return motion;
}

void Puppet::StopAll(float mix) {
  const std::vector<Motion> before = std::exchange(m_Motions, {});
  Glide(mix);
  for (const Motion& motion : before) motion->m_Completed.SetResult();
}

// From what is shown to what the clips want by now.
void Puppet::Glide(float mix) {
  Aim();
  for (Value& value : m_Values) value.behind = value.shown - value.target;
  m_Mix = m_MixLeft = std::max(mix, 0.0f);
  Pose();
  if (!m_IsMoving) Frames().On(FramePhase::Motion).Connect(*this, &Puppet::Update);
  m_IsMoving = true;
}

void Puppet::Aim() {
  for (Value& value : m_Values) value.target = value.rest;
  for (const Motion& motion : m_Motions) {
    for (const auto& [index, curve] : motion->m_Moves->curves) {
      m_Values[index].target = curve->At(float(motion->Time()));
    }
  }
}

void Puppet::Pose() {
  Aim();
  const float left = m_MixLeft > 0 ? m_MixLeft / m_Mix : 0;
  const float behind = left * left * (3 - 2 * left);
  for (Value& value : m_Values) {
    const float shown = value.target + value.behind * behind;
    if (value.shown == shown) continue;
    value.shown = shown;
    value.value.Set(shown);
  }
}

void Puppet::Update() {
  const Clock& clock = GameClock();
  m_MixLeft -= clock.DeltaTime();
  for (const Motion& motion : m_Motions) {
    if (motion->m_SinceFrame != clock.FrameCount()) motion->Advance(clock.DeltaTime());
  }
  Pose();
  m_IsMoving = m_MixLeft > 0 ||
               std::ranges::any_of(m_Motions, [](const Motion& m) { return m->IsMoving(); });
  if (!m_IsMoving) Frames().On(FramePhase::Motion).Disconnect(*this, &Puppet::Update);
  std::vector<Motion> ended;  // who waits for one may play others
  for (const Motion& motion : m_Motions) {
    if (motion->m_HasRunThrough && !motion->HasCompleted()) ended.push_back(motion);
  }
  for (const Motion& motion : ended) motion->m_Completed.SetResult();
}

}  // namespace engine
