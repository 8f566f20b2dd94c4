#pragma once

#include "economy/CurrencyValue.h"
#include "meta/jigsaw/JigsawPuzzleSettings.h"
#include "meta/packs/Pack.h"

// What the services of the jigsaw albums hand to the screens: all of it is booked already.
namespace velmora {

// A picture as it is now.
struct JigsawPuzzleImage {
  JigsawPuzzleImageSettingsId ImageId;
  std::vector<JigsawPuzzlePiece> Pieces;  // row by row
  int PlacedPieceCount = 0;
  int RequiredPiecesCount = 0;

  bool Completed() const { return PlacedPieceCount == RequiredPiecesCount; }
  std::string Name() const { return ImageId->Name.GetTranslation(); }
  const std::string& Sprite() const { return ImageId->PuzzleSprite; }
  const std::string& BlurredSprite() const { return ImageId->BlurredPuzzleSprite; }
};

// A picture that got new pieces.
struct JigsawPuzzleImageOpenContext {
  JigsawPuzzleImage Image;
  int PreviousPlacedPieceCount = 0;
  CurrencyValue Reward;  // for the full picture

  int PlacedPieceIncrement() const { return Image.PlacedPieceCount - PreviousPlacedPieceCount; }
  bool NewlyCompleted() const {
    return Image.Completed() && PreviousPlacedPieceCount < Image.RequiredPiecesCount;
  }
};

// An album that was completed.
struct JigsawPuzzleAlbumFillContext {
  JigsawPuzzleAlbumSettingsId AlbumId;
  CurrencyValue Reward;
};

struct JigsawPuzzleCollectionFillContext {
  std::vector<JigsawPuzzleImageOpenContext> FilledImages;
  std::vector<JigsawPuzzleAlbumFillContext> CompletedAlbums;
};

// What opened packs have brought.
struct JigsawPuzzlePackOpenContext {
  std::vector<Pack> Packs;
  std::vector<JigsawPuzzlePiece> AllPieces;  // in the order in which they were drawn
  JigsawPuzzleCollectionFillContext CollectionFillContext;
  CurrencyValue PreviousPuzzleCurrencyValue;  // the stars before
  CurrencyValue PuzzleCurrencyIncrement;      // those that the doubles paid

  CurrencyValue CurrentPuzzleCurrencyValue() const {
    return PreviousPuzzleCurrencyValue + PuzzleCurrencyIncrement;
  }
};

// A picture and what has just been placed in it.
struct JigsawPuzzleThumbnailContext {
  JigsawPuzzleImage Image;
  std::vector<JigsawPuzzlePiece> NewPieces;
};

}  // namespace velmora
