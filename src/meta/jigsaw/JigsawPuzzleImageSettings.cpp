#include "meta/jigsaw/JigsawPuzzleImageSettings.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzleImageSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Name", Name);
  fields.Add("Size", Size);
  fields.Add("PuzzleSprite", PuzzleSprite);
  fields.Add("BlurredPuzzleSprite", BlurredPuzzleSprite);
  fields.Add("Payout", Payout);
  fields.Add("PlacedRarity", PlacedRarity);
}

std::vector<JigsawPuzzlePiece> JigsawPuzzleImageSettings::GetPiecesList() const {
  std::vector<JigsawPuzzlePiece> pieces;
  for (const JigsawPuzzleRarity rarity : PlacedRarity) {
    const int index = int(pieces.size());
    pieces.push_back({.PuzzleImageId = JigsawPuzzleImageSettingsId(GetGuid()),
                      .GridCoordinates = {index % Size.x, index / Size.x},
                      .Rarity = rarity});
  }
  return pieces;
}

ENGINE_DESCRIBE(JigsawPuzzleImageSettingsCollection) {
  SettingsCollectionOf::DescribeTo(fields);
  fields.Add("PieceDuplicateDiscardCurrency", PieceDuplicateDiscardCurrency);
  fields.Add("PuzzleColors", PuzzleColors);
  fields.Add("PieceFrameSprites", PieceFrameSprites);
}

std::vector<JigsawPuzzleImageSettingsId> JigsawPuzzleImageSettingsCollection::AllImageIds() const {
  std::vector<JigsawPuzzleImageSettingsId> ids;
  for (JigsawPuzzleImageSettings* image : GetAll()) ids.emplace_back(*image);
  return ids;
}

std::vector<JigsawPuzzlePiece> JigsawPuzzleImageSettingsCollection::GetAllPieces() const {
  std::vector<JigsawPuzzlePiece> pieces;
  for (const JigsawPuzzleImageSettings* image : GetAll()) {
    const auto more = image->GetPiecesList();
    pieces.insert(pieces.end(), more.begin(), more.end());
  }
  return pieces;
}

}  // namespace velmora
