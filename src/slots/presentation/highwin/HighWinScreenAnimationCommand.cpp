#include "slots/presentation/highwin/HighWinScreenAnimationCommand.h"

#include "engine/data/EnumNames.h"
#include "engine/task/Waits.h"
#include "slots/presentation/highwin/SlotHighWinScreen.h"

namespace velmora {

engine::Task<> HighWinScreenAnimationCommand::PlayInternal() {
  if (!IsHighWin(m_WinType)) co_return;
  if (m_Delay > 0) co_await engine::Delay(m_Delay);
  if (!m_ScreenHolder) co_return;  // the slot was left before it came to this
  const std::string name(engine::EnumName(m_WinType));
  try {
    co_await m_ScreenHolder
        ->Show(SlotHighWinScreen::ID.WithPrefabKey(name), SlotHighWinScreenData{m_Win, m_WinType})
        .WaitForHide();
  } catch (const std::exception& error) {
    // The win is booked whether it is celebrated or not.
    engine::LogError("The screen of a {} failed: {}", name, error.what());
  }
}

}  // namespace velmora
