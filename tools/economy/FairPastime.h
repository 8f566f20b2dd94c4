#pragma once

#include "Pastime.h"

namespace velmora {

// Plays each mini game that is ready, and never buys the pig, but tells how it fills.
class FairPastime final : public Pastime {
 public:
  using Pastime::Pastime;
  void BeginVisit() override;
  void EndDay() override;
  void Report(PastimeNotes& notes) const override;

 private:
  int m_Days = 0;
  int m_PigFullAfter = 0;
};

}  // namespace velmora
