#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/canvas/CanvasPart.h"
#include "engine/motion/AnimatedValue.h"
#include "engine/motion/PuppetClips.h"
#include "engine/task/Task.h"

namespace engine {

struct PuppetPlay {
  bool loop = false;
  // Clips on different tracks play together; what both move follows the higher one.
  int track = 0;
  // Seconds in which parts glide from where they are to where the clip wants them. A clip that
  // begins where they are begins with its full motion.
  float mix = 0.2f;
  float speed = 1;
};

// A clip that a puppet plays, or whose last pose it still shows.
class PuppetMotion {
 public:
  const std::string& Clip() const { return m_Moves->name; }
  double Length() const { return m_Moves->length; }
  int Track() const { return m_Play.track; }
  // Ends at the end of the clip (of its first time round, if it loops) or when something takes its
  // place.
  const Task<>& Completed() const { return m_Completed.GetTask(); }
  bool HasCompleted() const { return m_Completed.IsFinished(); }

  double Time() const { return m_Time; }
  void SetTime(double time) { m_Time = time; }  // shows with the next Pose
  bool IsLooping() const { return m_Play.loop; }
  void SetLoop(bool loop) { m_Play.loop = loop; }
  void SetSpeed(float speed) { m_Play.speed = speed; }

 private:
  friend class Puppet;
  struct Moves {
    std::string name;
    double length = 0;
    std::vector<std::pair<size_t, const Curve*>> curves;  // each with the value that it moves
  };

  PuppetMotion(std::shared_ptr<const Moves> moves, const PuppetPlay& play);
  void Advance(float seconds);
  bool IsMoving() const { return m_Play.loop || m_Time < Length(); }

  std::shared_ptr<const Moves> m_Moves;
  PuppetPlay m_Play;
  double m_Time = 0;
  int64_t m_SinceFrame;  // in which it began: that frame's time is not its own
  bool m_HasRunThrough = false;
  TaskSource<> m_Completed;
};

// A picture that lives: the nodes below are its parts, and clips that flow into each other move
// them. What no clip moves is as the template has it.
//
//   {"Puppet": {"Clips": "symbols/bell"},
//    "Children": [{"Name": "Clapper", "Image": "symbols/bell/clapper"}, ...]}
//
//   co_await m_Puppet->Play("win")->Completed();
class Puppet final : public CanvasPart {
  ENGINE_TYPE(Puppet)
 public:
  explicit Puppet(std::shared_ptr<PuppetClips> clips = nullptr) : m_Clips(std::move(clips)) {}

  bool HasClip(std::string_view name) const { return FindMoves(name) != nullptr; }
  // Null, with a warning, when it has no such clip: what it shows goes on. It plays while its node
  // is active.
  std::shared_ptr<PuppetMotion> Play(std::string_view clip, const PuppetPlay& play = {});
  // Lets what a track moved return to rest.
  void Stop(int track = 0, float mix = 0.2f);
  void StopAll(float mix = 0.2f);

  // Whether all that it played is over.
  bool IsAtRest() const { return !m_IsMoving; }
  // One for each track in use, from the lowest to the highest.
  const std::vector<std::shared_ptr<PuppetMotion>>& Motions() const { return m_Motions; }
  // Shows a change by hand at once.
  void Pose();

  // Multiplies those of its parts.
  const Color& GetColor() const { return m_Color; }
  void SetColor(const Color& color) { m_Color = color; }
  void Apply(CanvasState& state) const override { state.color = state.color * m_Color; }

 private:
  struct Value {
    AnimatedValue value;
    float rest = 0;
    float shown = 0;
    float target = 0;  // where the clips want it
    float behind = 0;  // how far it was from there when they last changed
  };

  void OnAwake() override { ReadClips(); }
  // Once. One that was never seen may be told to play, too.
  void ReadClips();
  void OnDisabled() override { StopAll(0); }
  Value FindValue(const std::string& part, const std::string& name) const;
  std::shared_ptr<const PuppetMotion::Moves> FindMoves(std::string_view name) const;
  std::shared_ptr<PuppetMotion> Replace(int track, std::shared_ptr<PuppetMotion> motion, float mix);
  void Aim();
  void Glide(float mix);
  void Update();

  std::shared_ptr<PuppetClips> m_Clips;
  Color m_Color;
  std::vector<Value> m_Values;
  std::vector<std::shared_ptr<const PuppetMotion::Moves>> m_Moves;
  std::vector<std::shared_ptr<PuppetMotion>> m_Motions;
  float m_Mix = 0, m_MixLeft = 0;  // seconds
  bool m_IsMoving = false;
};

}  // namespace engine
