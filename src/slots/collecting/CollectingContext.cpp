/*
 * Keeps the count and sum of the collected coins and turns what a game makes of them into a win of
 * the slot. Once the meter is emptied into the game, each new multiplier is passed to the slot as
 * a coming win, until PayGame puts the real win in its place. InitUserData has to come first,
 * since filling, emptying and paying use the meter and the slot's context without a check.
 */
#include "slots/collecting/CollectingContext.h"

#include "framework/userdata/DataManager.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

ENGINE_DESCRIBE(CollectingUserDataBase) {
  fields.Add("m_CollectedCount", m_CollectedCount);
  fields.Add("m_CollectedSum", m_CollectedSum);
}

void CollectingUserDataBase::AddCollectedCount(std::int64_t value, int count) {
  m_CollectedCount += count;
  m_CollectedSum += value * count;
  MarkAsDirty();
}

void CollectingUserDataBase::ResetCollectedCount() {
  m_CollectedCount = 0;
  m_CollectedSum = 0;
  MarkAsDirty();
}

void CollectingContextBase::InitUserData(engine::Ref<ISlotContext> context) {
  const std::string id =
      fmt::format("SlotData_{}_{}", context->GetSlotSettings().GetName(), m_Settings.GetName());
  auto* const supplier = dynamic_cast<IDataModuleSupplier*>(&context->UserData());
  if (!supplier) {
    throw std::runtime_error(
        "Using slot collecting module in somewhat wrong context. This shouldn't really happe!");
  }
  // Registered before the lookup below, which asks for the data under the same id.
  supplier->AddModuleLoader(id, GetUserDataLoader());
  m_Meter = FindUserData(context->UserData(), id);
  m_SlotContext = std::move(context);
}

void CollectingContextBase::AddCollectedSymbolValues(const std::vector<SymbolValue>& values) {
  // One call for each coin, as their values differ: coins of 5 and 20 give a count of 2 and a sum
  // of 25.
  for (const SymbolValue& value : values) m_Meter->AddCollectedCount(value.CurrencyValue.Value, 1);
  OnCollectedSymbols.Emit(values);
}

void CollectingContextBase::ResetCollectedCount() {
  m_Meter->ResetCollectedCount();
  OnCollectedCountSet.Emit(m_Meter->CollectedCount());
}

void CollectingContextBase::SetTotalWinMultiplier(WinMultiplier multiplier) {
  m_TotalWinMultiplier = multiplier;
  if (m_IsOwed) m_SlotContext->Win().SetComingWin(TotalWin());
}

// Owed first: a listener of the meter may fail.
void CollectingContextBase::EmptyIntoGame() {
  m_IsOwed = true;
  // Sets the value it has already, because now that the win is owed this also tells the slot of
  // it.
  SetTotalWinMultiplier(m_TotalWinMultiplier);
  ResetCollectedCount();
}

void CollectingContextBase::PayGame() {
  // Reads and clears the flag in one step, so a second call, or one without EmptyIntoGame, pays
  // nothing.
  if (!std::exchange(m_IsOwed, false)) return;
  IWinData& win = m_SlotContext->Win();
  win.SetComingWin({});
  win.AddWin(TotalWin());
}

WinRecord CollectingContextBase::WinOfSlot() const {
  const IWinData& win = m_SlotContext->Win();
  return win.TotalWin() + win.UnprocessedWin();
}

SlotWinType CollectingContextBase::WinTypeOfMultiplier() const {
  return m_SlotContext->GetSlotSettings().GetWin(m_TotalWinMultiplier);
}

SlotWinType CollectingContextBase::WinTypeOfAmount() const {
  const std::int64_t bet = std::max<std::int64_t>(m_SlotContext->CurrentBet().Value, 1);
  const std::int64_t win = WinOfSlot().TotalValue().Value;
  // The win in hundredths of the bet: 500 won at a bet of 200 gives 250. The minimum of 1 above
  // keeps a bet of zero from becoming the divisor.
  return m_SlotContext->GetSlotSettings().GetWin({ScaleAmount(win, 100, bet)});
}

}  // namespace velmora
