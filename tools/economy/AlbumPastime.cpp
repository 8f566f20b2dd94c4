#include "AlbumPastime.h"

#include "meta/jigsaw/JigsawPuzzleAdSagaService.h"

namespace velmora {

bool AlbumPastime::s_NextWatchesAds = false;

AlbumPastime::AlbumPastime(HeadlessGame& game)
    : Pastime(game),
      m_Puzzles(game.Get<JigsawPuzzleService>()),
      m_PaidSpins(Messages().Subscribe(SlotChannelChannelId::Output::PAID_SPIN_STARTED,
                                       [this](float, int) { OnPaidSpin(); })),
      m_WatchesAds(std::exchange(s_NextWatchesAds, !s_NextWatchesAds)) {}

AlbumPastime::~AlbumPastime() { m_PaidSpins.Disconnect(); }

void AlbumPastime::OnPaidSpin() {
  ++m_Spins;
  if (m_Puzzles.HasPackDropped() || !m_Puzzles.IsRequiredLevelReached()) return;
  m_Puzzles.GiveFirstPack();
  m_FirstPackAfter = m_Spins;
}

void AlbumPastime::EndDay() {
  ++m_Days;
  if (!m_Puzzles.HasPackDropped() || m_AlbumDay > 0) return;
  TakePacksOfToday();
  OpenPacks();
  const auto& shop = *BaseSettingsManager::Get<JigsawPuzzleShopSettings>();
  const auto& packs = *BaseSettingsManager::Get<JigsawPuzzlePackSettingsCollection>();
  for (JigsawPuzzleShopProductSettings* product : shop.GetAll()) {
    if (product->Pack != packs.UniquePiecePack) continue;
    while (m_AlbumDay == 0 && m_Puzzles.BuyPack(*product)) OpenPacks();
  }
}

void AlbumPastime::TakePacksOfToday() {
  auto& ladder = m_Game.Get<JigsawPuzzleAdSagaService>();
  ladder.ResetAdSaga();
  for (const AdSagaPack& pack : ladder.GetAdSagaPacks()) {
    if (pack.IsForFree || m_WatchesAds) ladder.ClaimAdSagaPack(pack.Index);
  }
}

void AlbumPastime::OpenPacks() {
  const auto packs = BaseSettingsManager::Get<JigsawPuzzlePackSettingsCollection>()->AllPacks();
  const auto filled = m_Puzzles.OpenPacks(packs).CollectionFillContext;
  const bool hasFullPicture =
      std::ranges::any_of(filled.FilledImages, &JigsawPuzzleImageOpenContext::NewlyCompleted);
  if (hasFullPicture && m_FirstPictureDay == 0) m_FirstPictureDay = m_Days;
  if (!filled.CompletedAlbums.empty()) m_AlbumDay = m_Days;
}

void AlbumPastime::Report(PastimeNotes& notes) const {
  const auto note = [&](const char* what, double value) {
    if (value > 0) notes[what].push_back(value);
  };
  note("album: first pack after spins", m_FirstPackAfter);
  note("album: first full picture on day", m_FirstPictureDay);
  note(m_WatchesAds ? "album: full on day, with ads" : "album: full on day, without ads",
       m_AlbumDay);
}

}  // namespace velmora
