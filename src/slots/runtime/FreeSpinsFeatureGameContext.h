#pragma once

#include "slots/runtime/FeatureFreeSpinSource.h"

namespace velmora {

class IFreeSpinFeatureGame {
 public:
  virtual ~IFreeSpinFeatureGame() = default;
  // Null before the first game.
  virtual engine::Ref<FeatureFreeSpinSource> FreeSpins() const = 0;
};

// A free spin that was decided when its ride began.
struct RideSpin {
  std::shared_ptr<SpinResult> result;
  bool extends = false;  // brings more free spins
};

// A feature game of free spins, the ride. The spin that brings it decides all of them.
class FreeSpinsFeatureGameContext : public FeatureGameContext, public IFreeSpinFeatureGame {
 public:
  engine::Ref<FeatureFreeSpinSource> FreeSpins() const override { return m_FeatureSpins; }
  bool HasSpins() const { return m_FeatureSpins && m_FeatureSpins->SpinCount() > 0; }

  // For the spin that is being made. Its ride begins when its result stands; else the next spin
  // draws another one.
  virtual void NewFeatureGame(std::vector<RideSpin> prototypes, const CurrencyValue& currentBet);
  // The next free spin; null when the ride is used up, and the slot's own results follow.
  std::shared_ptr<SpinResult> GetCurrentFeaturePrototype() const;
  bool IsLastPrototype() const { return m_CurrentSpin + 1 == m_Prototypes.size(); }

  int CurrentSpin() const { return static_cast<int>(m_CurrentSpin); }  // free spins played
  WinMultiplier TotalWinMulti() const { return m_TotalWinMulti; }      // with the spin before them

  void OnSpin(const ISpinData& spin) override;
  CurrencyValue ComingWin(const CurrencyValue& bet) const override;
  void DropRest() override;
  void Deactivate() override;

  // That of the spin before the ride.
  const std::shared_ptr<SpinResult>& StartResult() const { return m_StartResult; }

 protected:
  // For a ride that is made after its start.
  void SetPrototypes(std::vector<RideSpin> prototypes) { m_Prototypes = std::move(prototypes); }

 private:
  bool HasSoloNow() const override;
  void OnSpinsChanged(FreeSpinSource&) { UpdateFeatureMusic(); }

  std::shared_ptr<FeatureFreeSpinSource> m_FeatureSpins;
  std::vector<RideSpin> m_Prototypes;
  bool m_IsDrawn = false;  // by the spin that is being made
  std::shared_ptr<SpinResult> m_StartResult;
  std::size_t m_CurrentSpin = 0;
  WinMultiplier m_TotalWinMulti;
};

}  // namespace velmora
