#include "FairPastime.h"

#include "meta/gifts/PiggyBankService.h"
#include "meta/minigames/MiniGamesService.h"

namespace velmora {

void FairPastime::BeginDay() {
  ++m_Days;
  const double bet =
      static_cast<double>(m_Game.Get<PlayerBetsUnlockService>().GetSuggestedBet().Value);
  const auto play = m_Game.Get<MiniGamesService>().PlayActive();
  if (play) m_BetsWon += static_cast<double>(play->Win.Value) / bet;
}

void FairPastime::EndDay() {
  if (m_PigFullAfter == 0 && m_Game.Get<PiggyBankService>().IsFull()) m_PigFullAfter = m_Days;
}

void FairPastime::Report(PastimeNotes& notes) const {
  notes["mini games win bets a day"].push_back(m_BetsWon / m_Days);
  notes["piggy bank full after days"].push_back(m_PigFullAfter);
}

}  // namespace velmora
