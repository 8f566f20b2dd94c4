#pragma once

#include "economy/CurrencySettings.h"
#include "engine/math/Math.h"
#include "framework/core/LocalizedTermId.h"

namespace velmora {

class JigsawPuzzleImageSettings;
using JigsawPuzzleImageSettingsId = SettingsID<JigsawPuzzleImageSettings>;

// Its value is what a piece is worth in stars when the player has it already.
enum class JigsawPuzzleRarity { Common = 1, Uncommon = 2, Rare = 3, Epic = 4, Legendary = 5 };

// A place or a size in pieces: columns from the left, rows from the top.
struct JigsawPuzzleGrid {
  std::int32_t x = 0, y = 0;

  constexpr int Area() const { return x * y; }
  bool operator==(const JigsawPuzzleGrid&) const = default;
  void DescribeTo(engine::Fields& fields) {
    fields.Add("x", x);
    fields.Add("y", y);
  }
};

// All pictures are cut alike, as the shapes of the pieces fit this grid only.
constexpr JigsawPuzzleGrid kJigsawPuzzleSize{4, 3};

struct JigsawPuzzlePiece {
  JigsawPuzzleImageSettingsId PuzzleImageId;
  JigsawPuzzleGrid GridCoordinates;
  JigsawPuzzleRarity Rarity = JigsawPuzzleRarity::Common;
  bool IsPlaced = false;
  bool IsDuplicate = false;  // the player had it already

  int Index() const { return GridCoordinates.x + GridCoordinates.y * kJigsawPuzzleSize.x; }
  // Whether they are the same piece, wherever it lies.
  bool operator==(const JigsawPuzzlePiece& other) const {
    return PuzzleImageId == other.PuzzleImageId && GridCoordinates == other.GridCoordinates;
  }
};

// A picture to fill.
class JigsawPuzzleImageSettings final : public SettingObject {
  ENGINE_TYPE(JigsawPuzzleImageSettings)
 public:
  // Row by row, none of them placed.
  std::vector<JigsawPuzzlePiece> GetPiecesList() const;

  LocalizedTermId Name;
  JigsawPuzzleGrid Size = kJigsawPuzzleSize;
  std::string PuzzleSprite;         // names: the album holds these pictures only while it is open
  std::string BlurredPuzzleSprite;  // what one sees of missing pieces
  std::int64_t Payout = 0;          // in suggested bets
  std::vector<JigsawPuzzleRarity> PlacedRarity;  // of each piece, row by row
};

class JigsawPuzzleImageSettingsCollection final
    : public SettingsCollectionOf<JigsawPuzzleImageSettings> {
  ENGINE_TYPE(JigsawPuzzleImageSettingsCollection)
 public:
  std::vector<JigsawPuzzleImageSettingsId> AllImageIds() const;
  // Picture by picture, in the order of the collection.
  std::vector<JigsawPuzzlePiece> GetAllPieces() const;

  SettingsID<CurrencySettings> PieceDuplicateDiscardCurrency;
  std::vector<engine::Color> PuzzleColors;     // by a piece's index
  std::vector<std::string> PieceFrameSprites;  // its outline
};

}  // namespace velmora
