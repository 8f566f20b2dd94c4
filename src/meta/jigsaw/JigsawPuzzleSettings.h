#pragma once

#include "economy/CurrencyReward.h"
#include "meta/jigsaw/JigsawPuzzlePackSettings.h"
#include "meta/packs/AdSagaPack.h"
#include "meta/packs/PackGameSettings.h"

namespace velmora {

class JigsawPuzzleAlbumSettings final : public SettingObject {
  ENGINE_TYPE(JigsawPuzzleAlbumSettings)
 public:
  std::string Background;
  std::string Name;                           // for analytics
  JigsawPuzzleGrid Size = kJigsawPuzzleSize;  // of each of its pictures
  std::int64_t Payout = 0;                    // in suggested bets
  std::vector<JigsawPuzzleImageSettingsId> PuzzleImages;
};
using JigsawPuzzleAlbumSettingsId = SettingsID<JigsawPuzzleAlbumSettings>;

// How likely a piece comes from each virtual album.
struct JigsawPuzzleVirtualAlbumProbabilities {
  std::vector<float> Probabilities;

  void DescribeTo(engine::Fields& fields) { fields.Add("Probabilities", Probabilities); }
};

// Pieces are not drawn evenly from all pictures: virtual albums of a few pictures each follow one
// another, and the first that isn't full decides how likely a piece comes from which.
class JigsawPuzzleAlbumSettingsCollection final
    : public SettingsCollectionOf<JigsawPuzzleAlbumSettings> {
  ENGINE_TYPE(JigsawPuzzleAlbumSettingsCollection)
 public:
  // The first that has the picture; empty when none does.
  JigsawPuzzleAlbumSettingsId GetAlbum(const JigsawPuzzleImageSettingsId& image) const;

  JigsawPuzzleAlbumSettingsId InitialAlbum;  // the one that the player sees
  std::int32_t ImagesPerVirtualAlbum = 1;
  std::vector<JigsawPuzzleVirtualAlbumProbabilities> AlbumPieceDropChanges;  // one a virtual album
};

class JigsawPuzzleShopProductSettings final : public SettingObject {
  ENGINE_TYPE(JigsawPuzzleShopProductSettings)
 public:
  PackSettingsId Pack;
  std::int32_t PacksCount = 1;
  CurrencyReward Price;
};
using JigsawPuzzleShopProductSettingsId = SettingsID<JigsawPuzzleShopProductSettings>;

class JigsawPuzzleShopSettings final
    : public SettingsCollectionOf<JigsawPuzzleShopProductSettings> {
  ENGINE_TYPE(JigsawPuzzleShopSettings)
 public:
  LocalizedTermId PackTerm;
  std::vector<AdSagaPackSettings> AdSagaRewards;
};

// The jigsaw albums: packs drop while one spins, their pieces fill pictures. With settings that
// can't work there are none, and the log says why.
class JigsawPuzzleSettings final : public SettingsCollection, public PackGameSettings {
  ENGINE_TYPE(JigsawPuzzleSettings)
 public:
  engine::Ref<JigsawPuzzleAlbumSettingsCollection> Albums;
  engine::Ref<JigsawPuzzleImageSettingsCollection> Images;
  engine::Ref<JigsawPuzzlePackSettingsCollection> Packs;
  engine::Ref<JigsawPuzzleShopSettings> Shop;

  // Packs that levels bring, if they are not among the levels' own rewards: see LevelUpPacks.h.
  std::string LevelUpPacks;
  std::vector<PackSettingsId> PuzzlePacksTableStructure;  // its columns
  float PrizeFactor = 1;  // scales what full pictures and albums pay

  void OnLoaded() override;

 private:
  void OnInitialize() override;
};

}  // namespace velmora
