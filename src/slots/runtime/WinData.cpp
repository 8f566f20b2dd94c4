/*
 * Keeps the wins of a visit as sums of base and booster share. AddWin fills the unprocessed sum
 * and notes the record by owner, the Process methods move it to the total and tell the displays,
 * and ClearWin and ClaimWin empty both. OnOwedWinChanged goes out where the owed sum may change;
 * moving a win from one sum to the other leaves it as it is.
 */
#include "slots/runtime/WinData.h"

#include <stdexcept>

namespace velmora {

WinRecord WinRecord::Cleared() const {
  return {CurrencyValue::Zero(baseValue.Currency), CurrencyValue::Zero(bonusValue.Currency)};
}

std::string WinRecord::ToText() const {
  return fmt::format("WinRecord: {} | Base: {} | Bonus: {}", TotalValue().ToText(),
                     baseValue.ToText(), bonusValue.ToText());
}

WinRecord operator+(const WinRecord& a, const WinRecord& b) {
  return {a.baseValue + b.baseValue, a.bonusValue + b.bonusValue};
}

bool operator==(const WinRecord& a, const WinRecord& b) {
  return a.baseValue.ToText() == b.baseValue.ToText() &&
         a.bonusValue.ToText() == b.bonusValue.ToText();
}

void WinData::AddWin(const CurrencyValue& win, const void* owner) {
  const WinRecord record{win, win * m_BonusMultiplier};
  // Checked before the sum changes, so a throw leaves it as it was. A win without an owner can't
  // be processed by itself and waits for ProcessCurrentWin.
  if (owner && !m_UnprocessedWinRecordOwners.emplace(owner, record).second) {
    throw std::invalid_argument("A win was added twice");
  }
  m_UnprocessedWin = m_UnprocessedWin + record;
  m_OwedWinChanged.Emit();
}

void WinData::SetComingWin(const CurrencyValue& win) {
  m_ComingWin = win;
  m_OwedWinChanged.Emit();
}

// The booster's share of the coming win follows.
void WinData::RegisterBonusMultiplier(WinMultiplier multiplier) {
  m_BonusMultiplier = multiplier;
  m_OwedWinChanged.Emit();
}

void WinData::ProcessPartialWin(const void* owner) {
  const auto found = m_UnprocessedWinRecordOwners.find(owner);
  if (found == m_UnprocessedWinRecordOwners.end()) return;
  // Copied, because the erase ends the entry.
  const WinRecord record = found->second;
  m_UnprocessedWinRecordOwners.erase(found);
  m_UnprocessedWin = m_UnprocessedWin - record;
  m_TotalWin = m_TotalWin + record;
  Tell(record);
}

void WinData::ProcessPartialWin(const void* owner, const CurrencyValue& part) {
  const auto found = m_UnprocessedWinRecordOwners.find(owner);
  if (found == m_UnprocessedWinRecordOwners.end()) return;
  const WinRecord record{part, part * m_BonusMultiplier};
  // The rest stays under the owner: of 300, a part of 100 leaves 200 for the next call. The
  // multiplier must still be that of AddWin, or the booster's shares don't cancel out.
  found->second = found->second - record;
  m_UnprocessedWin = m_UnprocessedWin - record;
  m_TotalWin = m_TotalWin + record;
  Tell(record);
}

void WinData::ProcessCurrentWin() {
  const WinRecord processed = m_UnprocessedWin;
  m_UnprocessedWin = m_UnprocessedWin.Cleared();
  m_UnprocessedWinRecordOwners.clear();
  m_TotalWin = m_TotalWin + processed;
  Tell(processed);
}

void WinData::Tell(const WinRecord& change) {
  m_ShownWin = m_TotalWin + m_PaidWin;
  m_TotalWinChanged.Emit(m_ShownWin, change);
}

void WinData::ClearWin() {
  // Has to be summed before the fields are emptied. When adding up, spins of 200 and 300 leave 200
  // and then 500; otherwise a win from ShowOnTopOf is dropped here too.
  m_PaidWin = m_AddsUpSpins ? m_TotalWin + m_UnprocessedWin + m_PaidWin : WinRecord();
  m_UnprocessedWin = m_UnprocessedWin.Cleared();
  m_UnprocessedWinRecordOwners.clear();
  m_TotalWin = m_TotalWin.Cleared();
  m_BonusMultiplier = WinMultiplier::ZERO;
  m_OwedWinChanged.Emit();
}

void WinData::ClaimWin() {
  ProcessCurrentWin();
  const WinRecord claimed = m_TotalWin;
  m_TotalWin = m_TotalWin.Cleared();
  m_OwedWinChanged.Emit();
  // With 100 in the total and 50 unprocessed, the displays hear +50 and then -150.
  Tell(-claimed);
}

}  // namespace velmora
