#include "FairPastime.h"

#include "meta/gifts/PiggyBankService.h"
#include "meta/minigames/MiniGamesService.h"

namespace velmora {

void FairPastime::BeginVisit() { m_Game.Get<MiniGamesService>().PlayActive(); }

void FairPastime::EndDay() {
  ++m_Days;
  if (m_PigFullAfter == 0 && m_Game.Get<PiggyBankService>().IsFull()) m_PigFullAfter = m_Days;
}

void FairPastime::Report(PastimeNotes& notes) const {
  if (m_PigFullAfter > 0) notes["piggy bank full after days"].push_back(m_PigFullAfter);
}

}  // namespace velmora
