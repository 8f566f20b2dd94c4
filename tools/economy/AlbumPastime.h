#pragma once

#include "meta/jigsaw/JigsawPuzzleService.h"
#include "Pastime.h"

namespace velmora {

// Opens all puzzle packs after the day's spins, and spends the stars on missing pieces. Every other
// player watches the ads for the packs of the day, the rest take only the free one.
class AlbumPastime final : public Pastime {
 public:
  explicit AlbumPastime(HeadlessGame& game);
  ~AlbumPastime() override;

  void EndDay() override;
  void Report(PastimeNotes& notes) const override;

 private:
  void OnPaidSpin();
  void TakePacksOfToday();
  void OpenPacks();

  static bool s_NextWatchesAds;

  JigsawPuzzleService& m_Puzzles;
  engine::Connection m_PaidSpins;
  const bool m_WatchesAds;
  int m_Days = 0;
  int m_Spins = 0;
  int m_FirstPackAfter = 0;   // spins; 0: none yet
  int m_FirstPictureDay = 0;  // 0: none is full yet
  int m_AlbumDay = 0;
};

}  // namespace velmora
