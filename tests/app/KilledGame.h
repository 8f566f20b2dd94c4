#pragma once

#include <functional>
#include <vector>

#include "app/RunningGame.h"

namespace velmora {

// The game in a process of its own, which is killed at a random moment and started again on the
// same data, many times. Each start must find the player with one of the amounts noted before the
// kill.
//
//   TEST(PurchaseKillTest, EachIsBookedOnce) {
//     KilledGame::Play(10, [](KilledGame& game) {
//       game.Do("tap Shop\nuntil Buy");
//       game.KillWithin(5);
//       for (std::int64_t coins = game.Coins();; coins += 500) {
//         game.MayHave({coins, coins + 500});  // from the next step on
//         game.Do("tap Buy\nwait 1");
//       }
//     });
//   }
//
// VELMORA_KILLS=500 ./test KilledGame kills so often. What the game is to start with, such as remote
// values, lies in the data folder before Play.
class KilledGame : public RunningGame {
 public:
  // Each process calls `play` in the lobby; it goes on until it is killed.
  static void Play(int kills, const std::function<void(KilledGame&)>& play);

  std::int64_t Coins() const;
  void MayHave(const std::vector<std::int64_t>& coins) const;
  // At a random moment of so many seconds of game time from now on.
  void KillWithin(double seconds);

 private:
  struct Killer;

  KilledGame();

  std::shared_ptr<Killer> m_Killer;
};

}  // namespace velmora
