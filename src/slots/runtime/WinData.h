#pragma once

#include <unordered_map>

#include "economy/CurrencyValue.h"
#include "engine/object/Signal.h"

namespace velmora {

// A win and what the coin booster adds to it.
struct WinRecord {
  CurrencyValue baseValue;
  CurrencyValue bonusValue;

  CurrencyValue TotalValue() const { return baseValue + bonusValue; }
  // Nothing, in the same currencies.
  WinRecord Cleared() const;
  std::string ToText() const;

  WinRecord operator-() const { return {-baseValue, -bonusValue}; }
  friend WinRecord operator+(const WinRecord& a, const WinRecord& b);
  friend WinRecord operator-(const WinRecord& a, const WinRecord& b) { return a + -b; }
  // Whether a player would read the same amounts.
  friend bool operator==(const WinRecord& a, const WinRecord& b);
};

// What the spins of a visit have won and not yet paid. A win is unprocessed from its result on
// until the presentation has shown it, then part of the total, and gone when it is paid. All of it
// is owed to the player meanwhile: see SpinSettlement.
class IWinData {
 public:
  virtual ~IWinData() = default;
  // The new total, and by how much it changed.
  virtual engine::Signal<const WinRecord&, const WinRecord&>& OnTotalWinChanged() = 0;
  virtual const WinRecord& TotalWin() const = 0;
  virtual const WinRecord& UnprocessedWin() const = 0;
  virtual WinRecord ComingWin() const = 0;
  // What displays were told last.
  virtual const WinRecord& ShownWin() const = 0;
  // One of the three was added to, paid or lost.
  virtual engine::Signal<>& OnOwedWinChanged() = 0;

  // A win that is shown by itself, such as a step of a cascade, has an owner: any address that is
  // its own. Throws std::invalid_argument when the owner has an unprocessed win already.
  virtual void AddWin(const CurrencyValue& win, const void* owner = nullptr) = 0;
  // What spins will win that are decided and not yet played, such as the free spins of a feature:
  // however the visit ends, the player gets it. Set the sum when they are drawn, and what is left
  // of it in the OnSpin of each:
  //
  //   slotData.Win().SetComingWin(slotData.CurrentBet() * winOfSpinsLeft);
  virtual void SetComingWin(const CurrencyValue& win) = 0;
  // Adds so much to each win from now on, until ClearWin.
  virtual void RegisterBonusMultiplier(WinMultiplier multiplier) = 0;
  // Until ClearWin displays add this win, which was paid before: it has become more.
  virtual void ShowOnTopOf(const WinRecord& paidWin) = 0;
  // While it is on, displays add up what several spins win, though each is paid by itself.
  virtual void AddUpSpins(bool on) = 0;
  virtual void ProcessPartialWin(const void* owner) = 0;
  // Only so much of it, such as the win before it is multiplied. The rest follows.
  virtual void ProcessPartialWin(const void* owner, const CurrencyValue& part) = 0;
  virtual void ProcessCurrentWin() = 0;
  // Forgets all but the coming win, without telling the displays.
  virtual void ClearWin() = 0;
  // Takes the total off the displays.
  virtual void ClaimWin() = 0;
};

class WinData final : public IWinData {
 public:
  engine::Signal<const WinRecord&, const WinRecord&>& OnTotalWinChanged() override {
    return m_TotalWinChanged;
  }
  const WinRecord& TotalWin() const override { return m_TotalWin; }
  const WinRecord& UnprocessedWin() const override { return m_UnprocessedWin; }
  WinRecord ComingWin() const override { return {m_ComingWin, m_ComingWin * m_BonusMultiplier}; }
  const WinRecord& ShownWin() const override { return m_ShownWin; }
  engine::Signal<>& OnOwedWinChanged() override { return m_OwedWinChanged; }

  void AddWin(const CurrencyValue& win, const void* owner = nullptr) override;
  void SetComingWin(const CurrencyValue& win) override;
  void RegisterBonusMultiplier(WinMultiplier multiplier) override;
  void ShowOnTopOf(const WinRecord& paidWin) override { m_PaidWin = paidWin; }
  void AddUpSpins(bool on) override { m_AddsUpSpins = on; }
  void ProcessPartialWin(const void* owner) override;
  void ProcessPartialWin(const void* owner, const CurrencyValue& part) override;
  void ProcessCurrentWin() override;
  void ClearWin() override;
  void ClaimWin() override;

 private:
  void Tell(const WinRecord& change);

  engine::Signal<const WinRecord&, const WinRecord&> m_TotalWinChanged;
  engine::Signal<> m_OwedWinChanged;
  WinRecord m_UnprocessedWin;
  WinRecord m_TotalWin;
  CurrencyValue m_ComingWin;
  WinRecord m_PaidWin;
  WinRecord m_ShownWin;
  bool m_AddsUpSpins = false;
  std::unordered_map<const void*, WinRecord> m_UnprocessedWinRecordOwners;
  WinMultiplier m_BonusMultiplier;
};

}  // namespace velmora
