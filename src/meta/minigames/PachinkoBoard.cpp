#include "meta/minigames/PachinkoBoard.h"

#include <algorithm>

#include "engine/motion/Sequence.h"
#include "engine/scene/Node.h"
#include "engine/scene/Template.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"

namespace velmora {

using engine::Vec2;

namespace {

constexpr int kMostTries = 300;  // 8 on average
constexpr float kLongestWay = 3;
constexpr float kSquash = 0.12f;
constexpr float kSquashSeconds = 0.05f;
constexpr float kRadius = 0.36f;
constexpr Vec2 kShadowShift{22, -30};
constexpr float kShadowEnd = 1.9f;  // of the board; below it are the pockets
constexpr float kRingSeconds = 0.3f;
constexpr float kSinkSeconds = 0.12f;
constexpr float kSinkDepth = 0.9f;

// The board was painted as seen from a little above.
Vec2 ToGround(Vec2 place) {
  constexpr float kScale = 90, kDistance = 34, kMiddle = 4.9f, kShift = -40, kTilt = 0.1f;
  const float up = place.y - kMiddle;
  const float scale = kScale * kDistance / (kDistance - up * std::sin(kTilt));
  return {place.x * scale, kShift + up * std::cos(kTilt) * scale};
}

}  // namespace

ENGINE_DESCRIBE(PachinkoBoard) {
  fields.Add("Balls", m_Balls);
  fields.Add("Shadow", m_Shadow);
  fields.Add("Ring", m_Ring);
  fields.Add("PinSounds", m_PinSounds);
  fields.Add("SecondsBetweenBalls", m_SecondsBetweenBalls);
  fields.Add("SecondsInPocket", m_SecondsInPocket);
}

void PachinkoBoard::Clear() {
  for (const Ball& ball : std::exchange(m_Falling, {})) {
    ball.view->Destroy();
    ball.shadow->Destroy();
  }
  m_DroppedCount = 0;
}

engine::Task<> PachinkoBoard::Drop(int pocket) {
  const double now = engine::GameClock().Now();
  const double start = std::max(now, m_NextStart);
  m_NextStart = start + m_SecondsBetweenBalls;
  const engine::Node& original = *m_Balls[m_DroppedCount++ % m_Balls.size()];
  m_Falling.push_back({.way = FindWay(pocket, start),
                       .start = start,
                       .view = Instantiate(original, *original.GetParent()),
                       .shadow = Instantiate(*m_Shadow, *m_Shadow->GetParent())});
  return engine::Delay(start - now + m_Falling.back().way.PocketTime(), GetRoutineToken());
}

BallWay PachinkoBoard::FindWay(int pocket, double start) {
  const float inPocket = m_SecondsInPocket + kSinkSeconds;
  const auto isClear = [&](const BallWay& way) {
    return way.PocketTime() < kLongestWay && way.IsClearOfPins() &&
           std::ranges::all_of(m_Falling, [&](const Ball& ball) {
             return way.IsClearOf(ball.way, static_cast<float>(start - ball.start), inPocket);
           });
  };
  BallWay way(pocket, m_Random);
  for (int tries = 1; tries < kMostTries && !isClear(way); ++tries) way = BallWay(pocket, m_Random);
  return way;
}

void PachinkoBoard::OnFrame() {
  const double now = engine::GameClock().Now();
  for (Ball& ball : m_Falling) {
    if (now >= ball.start) Move(ball, static_cast<float>(now - ball.start));
  }
  std::erase_if(m_Falling, [&](const Ball& ball) {
    const double seconds = now - ball.start - ball.way.PocketTime() - m_SecondsInPocket;
    if (seconds < kSinkSeconds) return false;
    ball.view->Destroy();
    ball.shadow->Destroy();
    return true;
  });
}

void PachinkoBoard::Move(Ball& ball, float time) {
  Vec2 place = ball.way.PlaceAt(time);
  const float sinking = time - ball.way.PocketTime() - m_SecondsInPocket;
  if (sinking > 0) place.y -= kSinkDepth * sinking / kSinkSeconds;
  ball.view->SetActive(true);
  ball.view->SetAnchoredPosition(ToGround(place));
  ball.shadow->SetActive(place.y > kShadowEnd);
  ball.shadow->SetAnchoredPosition(ToGround(place) + kShadowShift);

  const auto& touches = ball.way.Touches();
  while (ball.touches < touches.size() && touches[ball.touches].time <= time) {
    Touch(touches[ball.touches++]);
  }
  const float sinceTouch = ball.touches == 0 ? 1 : time - touches[ball.touches - 1].time;
  const float squash = sinceTouch < kSquashSeconds ? kSquash : 0;
  ball.view->SetScale(engine::Vec3(1 + squash, 1 - squash, 1));

  // Its light doesn't turn.
  ball.angle -= engine::Degrees(ball.way.SpeedAcrossAt(time) / kRadius) *
                static_cast<float>(engine::GameClock().DeltaTime());
  ball.view->GetChildren().front()->SetAngle(ball.angle);
}

void PachinkoBoard::Touch(const BallWay::Touch& touch) {
  m_PinSounds.at(touch.row).PlayOnMainController();
  engine::Node& ring = Instantiate(*m_Ring, *m_Ring->GetParent());
  ring.SetAnchoredPosition(ToGround(touch.pin));
  ring.SetActive(true);
  engine::Sequence(ring).Wait(kRingSeconds).Chain([&ring] { ring.Destroy(); });
}

}  // namespace velmora
