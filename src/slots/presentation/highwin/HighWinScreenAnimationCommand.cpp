#include "slots/presentation/highwin/HighWinScreenAnimationCommand.h"

#include "engine/data/EnumNames.h"
#include "engine/log/LogFailure.h"
#include "engine/task/Waits.h"

namespace velmora {

engine::Task<> HighWinScreenAnimationCommand::PlayInternal() {
  if (!IsHighWin(m_Data.WinType)) co_return;
  if (m_Delay > 0) co_await engine::Delay(m_Delay);
  co_await WaitUntilVisible(m_Slot);
  if (!m_ScreenHolder) co_return;  // the slot was left before it came to this
  const std::string name(engine::EnumName(m_Data.WinType));
  // The win is booked whether it is celebrated or not.
  co_await engine::LogFailure(
      m_ScreenHolder->Show(SlotHighWinScreen::ID.WithPrefabKey(name), m_Data).WaitForHide(),
      fmt::format("The screen of a {} failed", name));
}

}  // namespace velmora
