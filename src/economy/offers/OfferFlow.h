#pragma once

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/task/Task.h"

namespace velmora {

// Some offers go on when their command has ended, because a purchase made in them is a command too.
// While one is on, no other begins:
//
//   m_OfferFlow->Run([this] { return ShowOffers(); });
//
// After a popup that the player has not asked for, none of them begins for a while.
class OfferFlow final : public engine::Object {
 public:
  bool IsOn() const { return m_IsOn; }

  // Does nothing while another one is on.
  template <typename Flow>
  void Run(Flow flow) {
    if (!std::exchange(m_IsOn, true)) engine::Forget(Follow(flow()));
  }
  template <typename Flow>
  void RunUnasked(Flow flow) {
    if (!MayInterrupt()) return;
    OnOffer();
    Run(std::move(flow));
  }
  bool MayInterrupt() const { return !m_IsOn && m_SpinsToRest == 0 && HaveOffersRested(); }
  // Enough for the question how the game is: it comes while the player is happy.
  bool HaveOffersRested() const { return m_SpinsToOffer == 0; }
  // For that question, too: it keeps as far from offers as they do from each other.
  void OnOffer() {
    OnInterruption();
    m_SpinsToOffer = kSpinsBetweenOffers;
  }
  // What is new to the player comes a minute after whatever came last.
  bool MayBringNews() const { return m_SpinsToRest <= kSpinsOfRest - kSpinsOfAMinute; }
  // Something else that the player has not asked for, or that is new.
  void OnInterruption() { m_SpinsToRest = kSpinsOfRest; }
  // It keeps offers away, but nothing that is new.
  void OnAd() { m_SpinsToOffer = std::max(m_SpinsToOffer, kSpinsOfRest); }
  // Since the last spin: an ad would be the next thing at once.
  bool HasJustInterrupted() const { return m_SpinsToRest == kSpinsOfRest; }
  // An offer would cover the reels before a win is shown: it waits for a lost spin, and longer when
  // the player is happy.
  void OnSpin(double winInBets) {
    const int rest = winInBets >= kLargeWin ? kSpinsOfJoy : winInBets > 0 ? 1 : 0;
    m_SpinsToRest = std::max(m_SpinsToRest - 1, rest);
    m_SpinsToOffer = std::max(m_SpinsToOffer - 1, 0);
  }

 private:
  static constexpr int kSpinsOfRest = 40;
  static constexpr int kSpinsBetweenOffers = 100;
  static constexpr int kSpinsOfAMinute = 25;
  static constexpr int kSpinsOfJoy = 15;
  static constexpr double kLargeWin = 20;

  engine::Task<> Follow(engine::Task<> flow);

  bool m_IsOn = false;
  int m_SpinsToRest = 0;
  int m_SpinsToOffer = 0;
};

}  // namespace velmora
