#include "meta/minigames/BallWay.h"

#include <algorithm>

namespace velmora {

using engine::Vec2;

namespace {

constexpr float kGravity = 46;
constexpr Vec2 kChute{0, 8.9f};
constexpr float kColumnWidth = 1.66f;
constexpr float kRowHeight = 1.12f;
constexpr float kLowestRow = 2.3f;
constexpr float kPocketFloor = 0.95f;
constexpr float kPinReach = 0.51f;  // from a pin's middle to that of a ball that touches it
constexpr float kClearOfPin = 0.48f;
constexpr float kClearOfBall = 0.7f;
constexpr float kStep = 1.0f / 60;
constexpr int kHopsWithHope = 6;  // one in so many stays on its pin for another bounce

float Distance(Vec2 a, Vec2 b) { return std::hypot(a.x - b.x, a.y - b.y); }

Vec2 OnPin(Vec2 pin, float angle) {
  return pin + Vec2{std::sin(angle), std::cos(angle)} * kPinReach;
}

}  // namespace

Vec2 BallWay::PinAt(int row, float column) {
  return {column * kColumnWidth, kLowestRow + static_cast<float>(kRows - 1 - row) * kRowHeight};
}

BallWay::BallWay(int pocket, IRandom& random) {
  m_Hops.push_back({.from = kChute, .to = kChute});
  float rise = 0;
  float column = 0;
  float lastSide = 0;
  for (int row = 0, right = pocket; row < kRows; ++row) {
    const bool goesRight = random.Range(0, kRows - row) < right;
    if (goesRight) --right;
    const float side = goesRight ? 1 : -1;
    const Vec2 pin = PinAt(row, column);
    const auto touch = [&](float angle) {
      HopTo(OnPin(pin, angle), rise);
      m_Touches.push_back({m_Duration, row, pin});
    };
    // Not on the first pin, where it would wait for the next ball.
    if (row > 0 && random.Range(0, kHopsWithHope) == 0) {
      touch(side * random.Range(-0.05f, 0.05f));
      rise = random.Range(0.25f, 0.4f);
    }
    touch(side * (side == lastSide ? random.Range(-0.2f, 0.1f) : random.Range(0.2f, 0.5f)));
    rise = random.Range(0.2f, 0.4f);
    column += side / 2;
    lastSide = side;
  }
  // To one side: there is room for a second ball.
  const float side = random.Range(0, 2) == 0 ? -1 : 1;
  HopTo({column * kColumnWidth + side * random.Range(0.35f, 0.37f), kPocketFloor}, rise);
  m_PocketTime = m_Duration;
  HopTo(m_Hops.back().to, 0.3f);
  HopTo(m_Hops.back().to, 0.06f);
}

// How high it rises gives the hop its time.
void BallWay::HopTo(Vec2 to, float rise) {
  const Vec2 from = m_Hops.back().to;
  const float top = std::max(from.y + rise, to.y);
  const float speedUp = std::sqrt(2 * kGravity * (top - from.y));
  const float seconds = speedUp / kGravity + std::sqrt(2 * (top - to.y) / kGravity);
  m_Hops.push_back({m_Duration, seconds, from, to, speedUp});
  m_Duration += seconds;
}

const BallWay::Hop& BallWay::HopAt(float time) const {
  const auto next = std::ranges::upper_bound(m_Hops, time, {}, &Hop::start);
  return next == m_Hops.begin() ? *next : *(next - 1);
}

Vec2 BallWay::PlaceAt(float time) const {
  const Hop& hop = HopAt(time);
  const float passed = std::clamp(time - hop.start, 0.0f, hop.seconds);
  const float part = hop.seconds > 0 ? passed / hop.seconds : 1;
  return {hop.from.x + (hop.to.x - hop.from.x) * part,
          hop.from.y + hop.speedUp * passed - kGravity * passed * passed / 2};
}

float BallWay::SpeedAcrossAt(float time) const {
  const Hop& hop = HopAt(time);
  return time < m_Duration && hop.seconds > 0 ? (hop.to.x - hop.from.x) / hop.seconds : 0;
}

bool BallWay::IsClearOfPins() const {
  for (float time = 0; time < m_PocketTime; time += kStep) {
    const Vec2 place = PlaceAt(time);
    for (int row = 0; row < kRows; ++row) {
      const float shift = row % 2 == 0 ? 0 : 0.5f;
      const float column = std::round(place.x / kColumnWidth - shift) + shift;
      if (Distance(place, PinAt(row, column)) < kClearOfPin) return false;
    }
  }
  return true;
}

bool BallWay::IsClearOf(const BallWay& earlier, float seconds, float secondsInPocket) const {
  for (float time = 0; time < earlier.m_PocketTime + secondsInPocket - seconds; time += kStep) {
    if (Distance(PlaceAt(time), earlier.PlaceAt(time + seconds)) < kClearOfBall) return false;
  }
  return true;
}

}  // namespace velmora
