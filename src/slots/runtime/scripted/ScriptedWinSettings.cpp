#include "slots/runtime/scripted/ScriptedWinSettings.h"

#include "framework/random/ListExtensions.h"

namespace velmora {

void WinTypeBase::DescribeTo(engine::Fields& fields) { fields.Add("Weight", Weight); }

ENGINE_DESCRIBE(WinTypeMultiplier) {
  WinTypeBase::DescribeTo(fields);
  fields.Add("m_MultiplierFrom", m_MultiplierFrom);
  fields.Add("m_MultiplierTo", m_MultiplierTo);
}

void WinTypeMultiplier::PreActivate(const ISlotWinListProvider& winListProvider, IRandom& random) {
  const auto picked = random.Range(static_cast<std::int32_t>(m_MultiplierFrom.Percent),
                                   static_cast<std::int32_t>(m_MultiplierTo.Percent) + 1);
  multiplier = GetMinBy(winListProvider.GetWinList(),
                        [picked](WinMultiplier win) { return std::abs(win.Percent - picked); });
}

ENGINE_DESCRIBE(WinTypeFeatureGame) { WinTypeBase::DescribeTo(fields); }

void ScriptedWinConfig::DescribeTo(engine::Fields& fields) {
  fields.Add("Enabled", Enabled);
  fields.Add("Condition", Condition);
  fields.Add("WinTypes", WinTypes);
}

ENGINE_DESCRIBE(ScriptedWinSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("ScriptedWins", ScriptedWins);
}

}  // namespace velmora
