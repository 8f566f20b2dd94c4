#pragma once

#include <vector>

#include "engine/time/DateTime.h"
#include "framework/userdata/DataModuleLoader.h"
#include "slots/outcome/SlotWinType.h"

namespace velmora {

struct WinTypeSpinCount {
  SlotWinType WinType = SlotWinType::NoWin;
  std::int32_t SpinCountSince = 0;  // spins since the last win of this type or a larger one

  void DescribeTo(engine::Fields& fields);
};

// Counts of the player's spins, on which scripted wins decide, and the chosen spin speed. The
// counts of the session and of the slot visit are not saved.
class SlotUserData final : public DataModule {
  ENGINE_TYPE(SlotUserData)
 public:
  static constexpr const char* kModuleId = "SlotData";

  void Initialize(IDataModuleProvider& dataModuleProvider,
                  engine::Ref<IDataChangeListener> changeListener) override;

  int SpeedIndex() const { return m_SpeedIndex; }
  int ScriptedWinCount() const { return m_ScriptedWinCount; }
  engine::DateTime LastScriptedWinDateTime() const { return m_LastScriptedWinDateTime; }  // UTC
  std::int64_t TotalSpinCount() const { return m_TotalSpinCount; }
  std::int64_t SpinsSinceFeatureGame() const { return m_SpinsSinceFeatureGame; }
  int SessionSpinCount() const { return m_SessionSpinCount; }
  int CurrentSlotSpinCount() const { return m_CurrentSlotSpinCount; }
  int SpinCountSince(SlotWinType winType) const;

  void SetSpeedIndex(int speedIndex);
  void RegisterScriptedWin(engine::DateTime utcNow);
  void RegisterSpin(SlotWinType resultWinType, bool isFeatureActive);
  void SlotExited() { m_CurrentSlotSpinCount = 0; }

  void Debug_ClearScriptWinTime();
  void Debug_ClearScriptWinCompletely();

 private:
  std::int32_t m_SpeedIndex = 0;
  std::int32_t m_ScriptedWinCount = 0;
  engine::DateTime m_LastScriptedWinDateTime;
  std::int64_t m_TotalSpinCount = 0;
  std::int64_t m_SpinsSinceFeatureGame = 0;
  std::int32_t m_SessionSpinCount = 0;
  std::int32_t m_CurrentSlotSpinCount = 0;
  std::vector<WinTypeSpinCount> m_WinTypeSpinCounts;
};

using SlotUserDataLoader = VersionedLoader<SlotUserData>;

}  // namespace velmora
