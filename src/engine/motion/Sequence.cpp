#include "engine/motion/Sequence.h"

#include <algorithm>
#include <cmath>
#include <ranges>
#include <stdexcept>

#include "engine/log/Log.h"

namespace engine {
namespace {

class SequenceBody final : public TweenBody {
 public:
  SequenceBody(const Object& owner, const SequenceSettings& settings)
      : TweenBody(owner, {.ease = settings.ease,
                          .cycles = settings.cycles,
                          .mode = settings.mode == CycleMode::Incremental ? CycleMode::Restart
                                                                          : settings.mode,
                          .unscaled = settings.unscaled}) {}

  void Chain(std::shared_ptr<TweenBody> part) {
    m_LastStart = m_Duration;
    Insert(m_Duration, std::move(part));
  }
  void Group(std::shared_ptr<TweenBody> part) { Insert(m_LastStart, std::move(part)); }

  void Insert(double start, std::shared_ptr<TweenBody> part) {
    if (m_HasBegun) throw std::logic_error("A sequence that has begun takes no more parts");
    part->isPart = true;
    if (std::isinf(start)) {
      LogWarning("What follows an endless part of a sequence never begins");
      return part->Stop();
    }
    m_Duration = std::max(m_Duration, start + part->Length());
    const auto place = std::ranges::upper_bound(m_Parts, start, {}, &Part::start);
    m_Parts.insert(place, {start, std::move(part)});
  }

  void Stop(std::exception_ptr error) override {
    if (!IsAlive()) return;
    TweenBody::Stop(error);
    for (const Part& part : m_Parts) part.body->Stop(error);
  }

 private:
  struct Part {
    double start;
    std::shared_ptr<TweenBody> body;
  };

  void Show(int cycle, double passed) override {
    while (m_Cycle < cycle) {  // each is run to its end, for the calls in it
      PlayTo(Position(m_Cycle, m_Duration));
      if (!IsAlive()) return;
      ++m_Cycle;
      if (m_Settings.mode == CycleMode::Restart) RewindParts();
    }
    m_Cycle = cycle;
    PlayTo(Position(cycle, passed));
  }

  void ShowStart() override {
    m_Cycle = 0;
    RewindParts();
  }

  double Position(int cycle, double passed) const {
    if (std::isinf(m_Duration)) return passed;
    return std::clamp(Progress(cycle, passed), 0.0, 1.0) * m_Duration;
  }

  void PlayTo(double position) {
    const double last = std::exchange(m_Position, position);
    if (position < last) return PlayBackTo(position);
    for (const Part& part : m_Parts) {
      if (part.start > position + kTolerance) break;
      if (part.body->IsAlive()) part.body->MoveTo(position - part.start);
      if (!IsAlive()) return;
    }
  }

  void PlayBackTo(double position) {
    for (const Part& part : m_Parts | std::views::reverse) {
      if (part.start >= position) {
        part.body->Rewind();
      } else if (part.start + part.body->Length() > position) {
        part.body->MoveBackTo(position - part.start);
      }
    }
  }

  void RewindParts() {
    m_Position = 0;
    for (const Part& part : m_Parts | std::views::reverse) part.body->Rewind();
  }

  std::vector<Part> m_Parts;  // in order of their start
  double m_LastStart = 0;
  double m_Position = 0;
  int m_Cycle = 0;
};

SequenceBody& BodyOf(const std::shared_ptr<TweenBody>& body) {
  return static_cast<SequenceBody&>(*body);
}

}  // namespace

Sequence::Sequence(const Object& owner, const SequenceSettings& settings)
    : Tween(std::make_shared<SequenceBody>(owner, settings)) {}

Sequence& Sequence::Chain(const Tween& part) {
  if (part.m_Body) BodyOf(m_Body).Chain(part.m_Body);
  return *this;
}

Sequence& Sequence::Group(const Tween& part) {
  if (part.m_Body) BodyOf(m_Body).Group(part.m_Body);
  return *this;
}

Sequence& Sequence::Insert(float time, const Tween& part) {
  if (part.m_Body) BodyOf(m_Body).Insert(std::max(time, 0.0f), part.m_Body);
  return *this;
}

Sequence& Sequence::Chain(std::function<void()> call) { return Chain(Call(std::move(call))); }

Sequence& Sequence::Group(std::function<void()> call) { return Group(Call(std::move(call))); }

Sequence& Sequence::Insert(float time, std::function<void()> call) {
  return Insert(time, Call(std::move(call)));
}

Sequence& Sequence::Wait(float seconds) {
  return Chain(Tween(std::make_shared<TweenBody>(*m_Body, seconds)));
}

Tween Sequence::Call(std::function<void()> call) const {
  Tween tween(std::make_shared<TweenBody>(*m_Body, 0.0f));
  tween.OnEnd(std::move(call));
  return tween;
}

}  // namespace engine
