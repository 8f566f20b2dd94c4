#include "meta/minigames/MiniGamesUserData.h"

namespace velmora {

ENGINE_DESCRIBE(MiniGamesUserData) {
  fields.Add("TimerData", TimerData);
  fields.Add("MiniGameSequenceIndex", MiniGameSequenceIndex);
  fields.Add("PlayedMiniGameCount", PlayedMiniGameCount);
}

void MiniGamesUserData::IncreasePlayedMiniGameCount() {
  ++PlayedMiniGameCount;
  MarkAsDirty();
}

void MiniGamesUserData::SetMiniGameSequenceIndex(int index) {
  MiniGameSequenceIndex = index;
  MarkAsDirty();
}

}  // namespace velmora
