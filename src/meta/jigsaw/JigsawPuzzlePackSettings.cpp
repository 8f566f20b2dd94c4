#include "meta/jigsaw/JigsawPuzzlePackSettings.h"

#include <numeric>

namespace velmora {

void JigsawPuzzlePackRarityProbability::DescribeTo(engine::Fields& fields) {
  fields.Add("PieceRarity", PieceRarity);
  fields.Add("Probability", Probability);
}

ENGINE_DESCRIBE(JigsawPuzzlePackSettings) {
  PackSettings::DescribeTo(fields);
  fields.Add("MandatoryPiecesRarity", MandatoryPiecesRarity);
  fields.Add("MandatoryPiecesCount", MandatoryPiecesCount);
  fields.Add("OtherPullsPiecesCount", OtherPullsPiecesCount);
  fields.Add("RarityProbabilities", RarityProbabilities);
}

float JigsawPuzzlePackSettings::OtherPullsProbabilitySum() const {
  return std::accumulate(RarityProbabilities.begin(), RarityProbabilities.end(), 0.f,
                         [](float sum, const auto& each) { return sum + each.Probability; });
}

ENGINE_DESCRIBE(JigsawPuzzlePackSettingsCollection) {
  SettingsCollectionOf::DescribeTo(fields);
  PackRarities::DescribeTo(fields);
  fields.Add("UniquePiecePack", UniquePiecePack);
}

std::vector<PackSettingsId> JigsawPuzzlePackSettingsCollection::AllPacks() const {
  std::vector<PackSettingsId> packs;
  for (JigsawPuzzlePackSettings* pack : GetAll()) packs.emplace_back(*pack);
  return packs;
}

}  // namespace velmora
