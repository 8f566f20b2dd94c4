#pragma once

#include "engine/object/Signal.h"
#include "framework/userdata/DataModuleLoader.h"
#include "slots/collecting/CollectingUserData.h"
#include "slots/collecting/SimpleCollectingGameSettings.h"
#include "slots/collecting/SymbolValue.h"
#include "slots/outcome/SlotWinType.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// The meter of a running slot: how many coin symbols it holds, what they are worth, and what the
// game has made of them that a full one brings.
//
//   it fills          AddCollectedSymbolValues
//   the game begins   CurrentBet is what lay in the meter; EmptyIntoGame
//   it is played      SetTotalWinMultiplier
//   it is over        PayGame, FinishCurrentCollectingGame
class CollectingContextBase : public engine::Object {
 public:
  // The meter knows them already.
  engine::Signal<const std::vector<SymbolValue>&> OnCollectedSymbols;
  engine::Signal<int> OnCollectedCountSet;

  virtual void InitUserData(engine::Ref<ISlotContext> context);
  const ISlotContext& SlotContext() const { return *m_SlotContext; }

  int CollectedCount() const { return m_Meter ? m_Meter->CollectedCount() : 0; }
  bool IsCollectingFull() const { return CollectedCount() >= m_Settings.TotalCollectingCount; }
  CurrencyValue TotalValue() const { return m_Meter->CollectedCoinsSum(); }
  // The most that the game could make of them now.
  virtual WinMultiplier MaxWinMultiplier() const = 0;

  void AddCollectedSymbolValues(const std::vector<SymbolValue>& values);
  void ResetCollectedCount();

  const CurrencyValue& CurrentBet() const { return m_CurrentBet; }
  WinMultiplier TotalWinMultiplier() const { return m_TotalWinMultiplier; }
  CurrencyValue TotalWin() const { return m_CurrentBet * m_TotalWinMultiplier; }
  // A game that has multiplied its coins often enough is celebrated like a high win, and as a
  // larger one if the amount is.
  bool IsHighWin() const { return velmora::IsHighWin(HighWinType()); }
  SlotWinType HighWinType() const { return std::max(WinTypeOfMultiplier(), WinTypeOfAmount()); }
  // Compared with the present bet.
  SlotWinType WinTypeOfAmount() const;

  // From now on the coins are in the game, and the slot owes what ending it would pay.
  void EmptyIntoGame();
  // That becomes a win of the slot, which pays it. Once. The slot's displays don't tell it yet.
  void PayGame();
  // With what the spin before has won.
  WinRecord WinOfSlot() const;
  virtual void FinishCurrentCollectingGame() { ResetCollectedCount(); }

 protected:
  explicit CollectingContextBase(const SimpleCollectingGameSettings& settings)
      : m_Settings(settings) {}

  // The meter's data, of a class of the game's own.
  virtual std::shared_ptr<DataModuleLoader> GetUserDataLoader() const = 0;
  virtual engine::Ref<CollectingUserDataBase> FindUserData(IDataModuleProvider& userData,
                                                           const std::string& id) = 0;

  void SetCurrentBet(const CurrencyValue& bet) { m_CurrentBet = bet; }
  void SetTotalWinMultiplier(WinMultiplier multiplier);

 private:
  SlotWinType WinTypeOfMultiplier() const;

  const SimpleCollectingGameSettings& m_Settings;
  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<CollectingUserDataBase> m_Meter;  // none before the slot has its data
  CurrencyValue m_CurrentBet;
  WinMultiplier m_TotalWinMultiplier;
  bool m_IsOwed = false;
};

// The same with the settings and data of one game.
template <typename TSettings, typename TUserData>
class CollectingContext : public CollectingContextBase {
 public:
  explicit CollectingContext(const TSettings& settings)
      : CollectingContextBase(settings), Settings(settings) {}

  const TSettings& Settings;
  engine::Ref<TUserData> Data;

 private:
  std::shared_ptr<DataModuleLoader> GetUserDataLoader() const override {
    return engine::Make<VersionedLoader<TUserData>>();
  }
  engine::Ref<CollectingUserDataBase> FindUserData(IDataModuleProvider& userData,
                                                   const std::string& id) override {
    return Data = userData.Get<TUserData>(id);
  }
};

}  // namespace velmora
