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
// Of popups that the player has not asked for, one is enough between two spins, and an offer leaves
// them alone for a while.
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
    if (m_IsOn || m_SpinsToRest > 0 || std::exchange(m_HasInterrupted, true)) return;
    m_SpinsToRest = kSpinsBetweenOffers;
    Run(std::move(flow));
  }
  // Something else that the player has not asked for.
  void OnInterruption() { m_HasInterrupted = true; }
  void OnSpin() {
    m_HasInterrupted = false;
    m_SpinsToRest = std::max(m_SpinsToRest - 1, 0);
  }

 private:
  static constexpr int kSpinsBetweenOffers = 20;

  engine::Task<> Follow(engine::Task<> flow);

  bool m_IsOn = false;
  bool m_HasInterrupted = false;
  int m_SpinsToRest = 0;
};

}  // namespace velmora
