#pragma once

#include <stop_token>

#include "slots/flooding/SymbolFloodingFeatureGameSettings.h"
#include "slots/flooding/SymbolFloodingPrototype.h"
#include "slots/runtime/FreeSpinsFeatureGameContext.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// A ride in which symbols flood the reels. It is made on another thread while the player reads what
// it promises; until it arrives, the slot owes what it is to win.
class SymbolFloodingFeatureGameContext final : public FreeSpinsFeatureGameContext {
 public:
  explicit SymbolFloodingFeatureGameContext(const SymbolFloodingFeatureGameSettings& settings)
      : Settings(settings) {}

  // From the next spin on this symbol floods, too.
  engine::Signal<const SlotSymbolSettingId&, FeatureGameContext&> OnFeatureSymbolActivation;

  const SymbolFloodingFeatureGameSettings& Settings;
  std::vector<SlotSymbolSettingId> FeatureSymbols;  // of each run, or of all

  const FeatureGameSettings& FeatureSettings() const override { return Settings; }

  // For the spin that is being made. Whoever makes the ride stops when the token says so: then
  // nobody waits for it any more.
  std::stop_token BeginNewGame(std::vector<SlotSymbolSettingId> featureSymbols,
                               const CurrencyValue& currentBet, WinMultiplier startWin,
                               WinMultiplier rideWin, std::int32_t seed);
  // It has arrived; none if it could not be made.
  void FillPrototypes(std::vector<SymbolFloodingPrototype> featureRide);
  bool Ready() const { return m_Ready; }

  // The free spin that was played last; null if the slot has made it.
  const SymbolFloodingPrototype* Result() const;
  // The symbol that the current run brings; empty when it brings none.
  SlotSymbolSettingId GetCurrentFeatureSymbol() const;
  void ActivateSymbol();
  // What rolls by before the symbol is chosen, and the symbol itself at the end.
  std::vector<SlotSymbolSettingId> CreateFeatureSymbolPickup(const SlotSymbolSettingId& symbol,
                                                             const ISlotContext& slotContext);

  void ActivateFeatureGame() override;
  void Extend() override;
  CurrencyValue ComingWin(const CurrencyValue& bet) const override;
  void DropRest() override;
  void Deactivate() override;

 private:
  std::vector<SymbolFloodingPrototype> m_Results;
  std::stop_source m_Making;
  bool m_Ready = true;
  WinMultiplier m_StartWin;  // of the spin that brings the ride
  WinMultiplier m_RideWin;
  int m_CurrentFeatureRun = -1;
  std::int32_t m_Seed = 0;
  SeedRandom m_Random;  // for the rolls
};

}  // namespace velmora
