#include "meta/jigsaw/JigsawPuzzleFault.h"

#include <set>

#include "meta/jigsaw/JigsawPuzzleSettings.h"

namespace velmora {
namespace {

using Fault = std::optional<std::string>;

constexpr std::size_t kPieces = std::size_t(kJigsawPuzzleSize.Area());

Fault FindFault(const JigsawPuzzleImageSettingsCollection& images) {
  if (images.PuzzleColors.size() < kPieces) return images.Path() + ", PuzzleColors: fewer than 12";
  if (images.PieceFrameSprites.size() < kPieces) {
    return images.Path() + ", PieceFrameSprites: fewer than 12";
  }
  for (const JigsawPuzzleImageSettings* image : images.GetAll()) {
    if (image->Size != kJigsawPuzzleSize) return image->Path() + ", Size: not 4 x 3";
    if (image->Payout < 0) return image->Path() + ", Payout: below 0";
    if (image->PlacedRarity.size() != kPieces) {
      return fmt::format("{}, PlacedRarity: {} pieces in place of 12", image->Path(),
                         image->PlacedRarity.size());
    }
  }
  return std::nullopt;
}

Fault FindFault(const JigsawPuzzleAlbumSettingsCollection& albums,
                const JigsawPuzzleImageSettingsCollection& images) {
  for (const JigsawPuzzleAlbumSettings* album : albums.GetAll()) {
    if (album->Size != kJigsawPuzzleSize) return album->Path() + ", Size: not 4 x 3";
    if (album->Payout < 0) return album->Path() + ", Payout: below 0";
    for (const JigsawPuzzleImageSettingsId& image : album->PuzzleImages) {
      if (!images.GetChild(image.GetID())) return album->Path() + ", PuzzleImages: one is missing";
    }
  }
  if (!albums.GetChild(albums.InitialAlbum.GetID())) return albums.Path() + ", InitialAlbum: none";
  if (albums.ImagesPerVirtualAlbum < 1) return albums.Path() + ", ImagesPerVirtualAlbum: below 1";
  return std::nullopt;
}

std::set<JigsawPuzzleRarity> GetDrawnRarities(const JigsawPuzzlePackSettingsCollection& packs) {
  std::set<JigsawPuzzleRarity> rarities;
  for (const JigsawPuzzlePackSettings* pack : packs.GetAll()) {
    if (pack->MandatoryPiecesCount > 0) rarities.insert(pack->MandatoryPiecesRarity);
    for (const auto& [rarity, probability] : pack->RarityProbabilities) {
      if (pack->OtherPullsPiecesCount > 0 && probability > 0) rarities.insert(rarity);
    }
  }
  return rarities;
}

// A draw can lead to any virtual album, so each must have all that packs ask for.
Fault FindVirtualAlbumFault(const JigsawPuzzleSettings& settings) {
  const auto& albums = *settings.Albums;
  const auto images = settings.Images->GetAll();
  const auto size = std::size_t(albums.ImagesPerVirtualAlbum);
  const std::size_t count = (images.size() + size - 1) / size;
  if (albums.AlbumPieceDropChanges.size() < count) {
    return fmt::format("{}, AlbumPieceDropChanges: {} lists for {} virtual albums", albums.Path(),
                       albums.AlbumPieceDropChanges.size(), count);
  }
  for (const auto& [probabilities] : albums.AlbumPieceDropChanges) {
    if (probabilities.size() <= count) continue;
    return fmt::format("{}, AlbumPieceDropChanges: a list of {} for {} virtual albums",
                       albums.Path(), probabilities.size(), count);
  }
  const std::set<JigsawPuzzleRarity> drawn = GetDrawnRarities(*settings.Packs);
  for (std::size_t first = 0; first < images.size(); first += size) {
    std::set<JigsawPuzzleRarity> missing = drawn;
    for (std::size_t i = first; i < std::min(first + size, images.size()); ++i) {
      for (const JigsawPuzzleRarity rarity : images[i]->PlacedRarity) missing.erase(rarity);
    }
    if (missing.empty()) continue;
    return fmt::format("{}, PlacedRarity: packs draw {} pieces, and there are none",
                       images[first]->Path(), engine::EnumName(*missing.begin()));
  }
  return std::nullopt;
}

Fault FindFault(const JigsawPuzzleShopSettings& shop, const JigsawPuzzleSettings& settings) {
  if (shop.AdSagaRewards.size() != kAdSagaPacks) {
    return fmt::format("{}, AdSagaRewards: {} rungs, and the shop shows {}", shop.Path(),
                       shop.AdSagaRewards.size(), kAdSagaPacks);
  }
  for (const AdSagaPackSettings& rung : shop.AdSagaRewards) {
    if (!settings.Packs->GetChild(rung.SettingsId.GetID())) {
      return shop.Path() + ", AdSagaRewards: one names no pack";
    }
  }
  for (const JigsawPuzzleShopProductSettings* product : shop.GetAll()) {
    if (product->Price.Currency != settings.Images->PieceDuplicateDiscardCurrency) {
      return product->Path() + ", Price: not in stars";
    }
    if (!settings.Packs->GetChild(product->Pack.GetID())) return product->Path() + ", Pack: none";
  }
  return std::nullopt;
}

}  // namespace

Fault FindFault(const JigsawPuzzleSettings& settings) {
  if (auto fault = FindFault(*settings.Images)) return fault;
  if (auto fault = FindFault(*settings.Albums, *settings.Images)) return fault;
  if (auto fault = FindVirtualAlbumFault(settings)) return fault;
  if (!settings.Packs->GetChild(settings.TutorialPack.GetID())) {
    return settings.Path() + ", TutorialPack: none";
  }
  return FindFault(*settings.Shop, settings);
}

}  // namespace velmora
