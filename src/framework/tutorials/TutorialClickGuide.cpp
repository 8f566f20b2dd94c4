/*
 * Animates a hand that taps in an endless rhythm and places it at a rectangle. Show starts the
 * rhythm anew, and OnFrame derives scale and time since the tap from the clock alone, so no state
 * adds up from frame to frame.
 */
#include "framework/tutorials/TutorialClickGuide.h"

#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {

namespace {

constexpr float kPeriod = 1;
constexpr float kDown = 0.3f;  // seconds until the fingertip is down, and from there up again
constexpr float kSinks = 0.12f;
constexpr float kOver = 14;  // the edge

}  // namespace

ENGINE_DESCRIBE(TutorialClickGuide) {}

void TutorialClickGuide::Show() {
  m_Begin = engine::GameClock().Now();
  GetNode().SetActive(true);
  OnFrame();
}

void TutorialClickGuide::Hide() {
  m_SinceTap = -1;
  GetNode().SetActive(false);
}

void TutorialClickGuide::PointAt(const engine::Rect& target, const engine::Rect& screen) {
  // What rises above the fingertip: a hand 100 high with its pivot at 0.2 needs 80 above the point
  // it touches.
  const float height = GetNode().GetSize().y * (1 - GetNode().GetPivot().y);
  const bool fitsAbove = target.Max().y + height < screen.Max().y;
  // From below onto what is so small that the hand would hide it.
  const bool isTurned = !fitsAbove && target.height < height;
  // With 80 needed and the screen's top at 600, a target from 400 to 500 is touched at 486. One
  // from 500 to 560 is touched from below at 514, one from 360 to 560 at 430.
  const float y = fitsAbove  ? target.Max().y - kOver
                  : isTurned ? target.y + kOver
                             : target.At({0, 0.35f}).y;
  GetNode().SetLocalPosition({target.At({0.7f, 0}).x, y});
  GetNode().SetAngle(isTurned ? 180 : 0);
}

void TutorialClickGuide::OnFrame() {
  const auto seconds = float(engine::GameClock().Now() - m_Begin);
  m_SinceTap = seconds < kDown ? -1 : std::fmod(seconds - kDown, kPeriod);
  // The distance in time to the nearest tap, before or after it. At 0.3 seconds it is 0 and the
  // scale 0.88; at 0.45 it is 0.15 and the scale 0.94; from 0.6 to 1 the hand keeps its full size.
  const float toTap = std::min(std::fmod(seconds + kPeriod - kDown, kPeriod),
                               kPeriod - std::fmod(seconds + kPeriod - kDown, kPeriod));
  GetNode().SetScale(1 - kSinks * std::max(0.0f, 1 - toTap / kDown));
}

}  // namespace velmora
