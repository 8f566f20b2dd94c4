#pragma once

#include "meta/jigsaw/JigsawPuzzleImageSettings.h"
#include "meta/packs/PackRarities.h"

namespace velmora {

struct JigsawPuzzlePackRarityProbability {
  JigsawPuzzleRarity PieceRarity = JigsawPuzzleRarity::Common;
  float Probability = 0;

  void DescribeTo(engine::Fields& fields);
};

// A kind of puzzle pack and the pieces that such a one holds.
class JigsawPuzzlePackSettings final : public PackSettings {
  ENGINE_TYPE(JigsawPuzzlePackSettings)
 public:
  int TotalPiecesCount() const { return MandatoryPiecesCount + OtherPullsPiecesCount; }
  float OtherPullsProbabilitySum() const;

  JigsawPuzzleRarity MandatoryPiecesRarity = JigsawPuzzleRarity::Common;
  std::int32_t MandatoryPiecesCount = 1;   // of that rarity
  std::int32_t OtherPullsPiecesCount = 0;  // of a rarity that chance draws
  std::vector<JigsawPuzzlePackRarityProbability> RarityProbabilities;
};

class JigsawPuzzlePackSettingsCollection final
    : public SettingsCollectionOf<JigsawPuzzlePackSettings>,
      public PackRarities {
  ENGINE_TYPE(JigsawPuzzlePackSettingsCollection)
 public:
  // In the order in which the stock shows them.
  std::vector<PackSettingsId> AllPacks() const;

  PackSettingsId UniquePiecePack;  // draws only pieces that are missing
};

}  // namespace velmora
