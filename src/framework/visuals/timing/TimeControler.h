#pragma once

#include <functional>

#include "engine/data/Fields.h"
#include "engine/math/Math.h"
#include "engine/motion/Curve.h"

namespace velmora {

// When a play begins anew. Once: only the first after a Reset.
enum class PlayMode { FromBegin, FromBeginOnce, RandomInTime, RandomInTimeOnce, OnPlay };
enum class EaseFunctions {
  Linear,
  QuaterSin,
  HalfSin,  // there and back
  Sin,      // the same, softer
  OutQuint,
  OutElastic,
  InOutCubic,
  InCubic,
  Digital,  // 1, then 0
};

// Turns a progress from 0 to 1 into steps, there and back, and a range of values.
struct TimeDimension {
  enum class TimeEndValue { Start, End, Custom };

  std::uint32_t TSplit = 1;      // steps
  float TSplitPercentDelay = 0;  // the part of each step that it rests
  engine::Curve TSplitEaseCurve = engine::Curve::Line();
  bool YoyoEmulation = false;
  engine::Vec2 TRange = {0, 1};  // from, to
  float TShift = 0;              // begins so far within the range and wraps around
  TimeEndValue TEndValue = TimeEndValue::End;
  float TEndValueCustom = 0;

  void DescribeTo(engine::Fields& fields);
};

// The timing of an animator that runs by itself: a first delay, a number of passes with delays
// between them, all of that again some times, and the ease of each pass.
class TimeControler {
 public:
  enum class ActionTypes { FirstTimeDelayStart, ProgressStart, ProcessEnd, ProgressCompleted };

  float Duration = 1;  // seconds of a pass
  float FirstDelay = 0;
  float Delay = 0;
  int Loops = -1;  // passes; -1: endless
  float SequenceLoopDelay = 0;
  int SequenceLoops = 0;  // how often all of it comes again; -1: endless
  PlayMode Mode = PlayMode::FromBegin;
  bool CustomEase = false;
  engine::Curve EaseCurve = engine::Curve::FlatEnds();
  EaseFunctions EaseFunction = EaseFunctions::QuaterSin;
  TimeDimension Dimension;

  std::function<void(ActionTypes)> Action;
  std::function<void()> TimingCompleted;
  std::function<void()> ResetFromEnable;  // a play has begun it anew

  // Moves on by a frame and returns the value of this moment.
  float Update(float delta);
  void Play();
  void Reset(bool randomFirstDelay = false, bool randomDelay = false);
  void Stop();  // the value at its start comes once more, then always that at its end

  bool IsCompleted() const { return m_Completed; }
  // Not while a delay runs.
  bool IsLoopingProgressing() const { return m_Pass.hasStarted && m_Pass.t != m_Pass.start; }

  // The value of a progress from 0 to 1.
  float GetT(float t) const;
  static float GetTByFunction(float t, EaseFunctions ease);

  void DescribeTo(engine::Fields& fields);

 private:
  struct Pass {
    float t = 0;  // above 1 once it is over
    float start = 0;
    int left = -1;
    float delay = 0;
    float firstDelay = 0;
    bool hasStarted = false;
    bool hasEnded = false;
    bool isLast = false;  // and over
  };

  void Arm(int loops, float firstDelay, float start);
  void UpdatePass(float increment, float delta);
  float UpdateRuns(float increment, float delta);
  void Tell(ActionTypes action) const;

  Pass m_Pass;
  int m_Loops = -1;
  int m_RunsLeft = 0;
  float m_RunDelay = 0;
  bool m_Completed = false;
  bool m_HasPlayed = false;
};

}  // namespace velmora
