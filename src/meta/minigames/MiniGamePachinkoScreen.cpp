#include "meta/minigames/MiniGamePachinkoScreen.h"

namespace velmora {

ENGINE_DESCRIBE(MiniGameFreePachinkoScreen) { MiniGameScreen::DescribeTo(fields); }
ENGINE_DESCRIBE(MiniGamePaidPachinkoScreen) { MiniGameScreen::DescribeTo(fields); }

void MiniGamePachinkoScreen::SetupPrizes(const std::vector<CurrencyValue>& prizes) {
  Board().Clear();
  Pockets().Setup(prizes);
}

engine::Task<> MiniGamePachinkoScreen::ShowTurn(int turn) {
  const int pocket = GetPlay().Turns[turn];
  co_await Board().Drop(pocket);
  co_await Pockets().ShowPrize(pocket);
}

}  // namespace velmora
