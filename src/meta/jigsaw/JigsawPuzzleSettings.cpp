#include "meta/jigsaw/JigsawPuzzleSettings.h"

#include "engine/log/Log.h"
#include "meta/jigsaw/JigsawPuzzleFault.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzleAlbumSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Background", Background);
  fields.Add("Name", Name);
  fields.Add("Size", Size);
  fields.Add("Payout", Payout);
  fields.Add("PuzzleImages", PuzzleImages);
}

ENGINE_DESCRIBE(JigsawPuzzleAlbumSettingsCollection) {
  SettingsCollectionOf::DescribeTo(fields);
  fields.Add("InitialAlbum", InitialAlbum);
  fields.Add("ImagesPerVirtualAlbum", ImagesPerVirtualAlbum);
  fields.Add("AlbumPieceDropChanges", AlbumPieceDropChanges);
}

JigsawPuzzleAlbumSettingsId JigsawPuzzleAlbumSettingsCollection::GetAlbum(
    const JigsawPuzzleImageSettingsId& image) const {
  for (JigsawPuzzleAlbumSettings* album : GetAll()) {
    const auto& images = album->PuzzleImages;
    if (std::ranges::find(images, image) != images.end()) return *album;
  }
  return {};
}

ENGINE_DESCRIBE(JigsawPuzzleShopProductSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Pack", Pack);
  fields.Add("PacksCount", PacksCount);
  fields.Add("Price", Price);
}

ENGINE_DESCRIBE(JigsawPuzzleShopSettings) {
  SettingsCollectionOf::DescribeTo(fields);
  fields.Add("PackTerm", PackTerm);
  fields.Add("AdSagaRewards", AdSagaRewards);
}

ENGINE_DESCRIBE(JigsawPuzzleSettings) {
  SettingsCollection::DescribeTo(fields);
  PackGameSettings::DescribeTo(fields);
  fields.Add("LevelUpPacks", LevelUpPacks);
  fields.Add("PuzzlePacksTableStructure", PuzzlePacksTableStructure);
  fields.Add("PrizeFactor", PrizeFactor);
}

void JigsawPuzzleSettings::OnInitialize() {
  Albums = ConstructSettings<JigsawPuzzleAlbumSettingsCollection>("Albums");
  Images = ConstructSettings<JigsawPuzzleImageSettingsCollection>("Images");
  Packs = ConstructSettings<JigsawPuzzlePackSettingsCollection>("Packs");
  Shop = ConstructSettings<JigsawPuzzleShopSettings>("Shop");
}

void JigsawPuzzleSettings::OnLoaded() {
  SettingsCollection::OnLoaded();
  Check(Path());
  if (!Enabled) return;
  if (const auto fault = FindFault(*this)) {
    engine::LogError("There are no jigsaw albums: {}", *fault);
    Enabled = false;
  }
}

}  // namespace velmora
