#pragma once

#include "meta/city/CityBlueprintPacksService.h"
#include "Pastime.h"

namespace velmora {

// Opens packs of blueprints as soon as they drop and spends their pieces at once, first on the next
// house. Pieces that no next level needs buy packs. Empties the till at each visit, and takes the
// free pack each morning.
class CityPastime final : public Pastime {
 public:
  explicit CityPastime(HeadlessGame& game);
  ~CityPastime() override;

  void BeginDay() override;
  void BeginVisit() override;
  void EndDay() override { ++m_Days; }
  void Report(PastimeNotes& notes) const override;

 private:
  void OnPaidSpin();
  void OpenAndBuy();
  bool BuyLevel();
  bool BuyPack();
  void NoteLevel();

  CityBlueprintPacksService& m_Packs;
  CityBlueprintsBuildingsService& m_Buildings;
  engine::Connection m_PaidSpins;
  int m_Days = 0;
  int m_Spins = 0;
  int m_FirstPackAfter = 0;  // spins; 0: none yet
  int m_CompleteAfter = 0;   // days
  int m_LastLevelAt = 0;     // spins
  std::vector<double> m_MinutesPerLevel;
};

}  // namespace velmora
