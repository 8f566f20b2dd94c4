#include "slots/runtime/scripted/SlotUserData.h"

namespace velmora {

void WinTypeSpinCount::DescribeTo(engine::Fields& fields) {
  fields.Add("WinType", WinType);
  fields.Add("SpinCountSince", SpinCountSince);
}

ENGINE_DESCRIBE(SlotUserData) {
  fields.Add("m_SpeedIndex", m_SpeedIndex);
  fields.Add("m_ScriptedWinCount", m_ScriptedWinCount);
  fields.Add("m_LastScriptedWinDateTime", m_LastScriptedWinDateTime);
  fields.Add("m_TotalSpinCount", m_TotalSpinCount);
  fields.Add("m_SpinsSinceFeatureGame", m_SpinsSinceFeatureGame);
  fields.Add("m_WinTypeSpinCounts", m_WinTypeSpinCounts);
}

void SlotUserData::Initialize(IDataModuleProvider& dataModuleProvider,
                              engine::Ref<IDataChangeListener> changeListener) {
  DataModule::Initialize(dataModuleProvider, changeListener);
  // A profile may be older than a win type.
  for (int type = 0; type < kSlotWinTypeCount; ++type) {
    const auto winType = static_cast<SlotWinType>(type);
    const auto known = std::ranges::find(m_WinTypeSpinCounts, winType, &WinTypeSpinCount::WinType);
    if (known == m_WinTypeSpinCounts.end()) m_WinTypeSpinCounts.push_back({winType, 0});
  }
}

int SlotUserData::SpinCountSince(SlotWinType winType) const {
  const auto count = std::ranges::find(m_WinTypeSpinCounts, winType, &WinTypeSpinCount::WinType);
  return count == m_WinTypeSpinCounts.end() ? 0 : count->SpinCountSince;
}

void SlotUserData::SetSpeedIndex(int speedIndex) {
  m_SpeedIndex = speedIndex;
  MarkAsDirty();
}

void SlotUserData::RegisterScriptedWin(engine::DateTime utcNow) {
  ++m_ScriptedWinCount;
  m_LastScriptedWinDateTime = utcNow;
  MarkAsDirty();
}

void SlotUserData::RegisterSpin(SlotWinType resultWinType, bool isFeatureActive) {
  for (WinTypeSpinCount& count : m_WinTypeSpinCounts) {
    count.SpinCountSince = resultWinType < count.WinType ? count.SpinCountSince + 1 : 0;
  }
  ++m_TotalSpinCount;
  ++m_SessionSpinCount;
  ++m_CurrentSlotSpinCount;
  m_SpinsSinceFeatureGame = isFeatureActive ? 0 : m_SpinsSinceFeatureGame + 1;
  MarkAsDirty();
}

void SlotUserData::Debug_ClearScriptWinTime() {
  m_LastScriptedWinDateTime = {};
  MarkAsDirty();
}

void SlotUserData::Debug_ClearScriptWinCompletely() {
  m_LastScriptedWinDateTime = {};
  m_ScriptedWinCount = m_SessionSpinCount = m_CurrentSlotSpinCount = 0;
  m_TotalSpinCount = m_SpinsSinceFeatureGame = 0;
  for (WinTypeSpinCount& count : m_WinTypeSpinCounts) count.SpinCountSince = 0;
}

}  // namespace velmora
