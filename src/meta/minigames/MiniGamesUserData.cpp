#include "meta/minigames/MiniGamesUserData.h"

namespace velmora {

ENGINE_DESCRIBE(MiniGamesUserData) {
  fields.Add("TimerData", TimerData);
  fields.Add("MiniGameSequenceIndex", MiniGameSequenceIndex);
  fields.Add("PlayedMiniGameCount", PlayedMiniGameCount);
  fields.Add("WasPlayedForAd", WasPlayedForAd);
}

}  // namespace velmora
