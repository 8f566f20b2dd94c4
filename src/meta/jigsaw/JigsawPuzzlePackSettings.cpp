#include "meta/jigsaw/JigsawPuzzlePackSettings.h"

#include <array>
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
  fields.Add("UniquePiecePack", UniquePiecePack);
  fields.Add("CommonPackID", CommonPackID);
  fields.Add("UncommonPackID", UncommonPackID);
  fields.Add("RarePackID", RarePackID);
  fields.Add("EpicPackID", EpicPackID);
  fields.Add("LegendaryPackID", LegendaryPackID);
}

std::vector<PackSettingsId> JigsawPuzzlePackSettingsCollection::AllPacks() const {
  std::vector<PackSettingsId> packs;
  for (JigsawPuzzlePackSettings* pack : GetAll()) packs.emplace_back(*pack);
  return packs;
}

std::string JigsawPuzzlePackSettingsCollection::GetRarityName(const PackSettingsId& pack) const {
  const std::array<std::pair<PackSettingsId, const char*>, 5> names = {
      {{CommonPackID, "common"},
       {UncommonPackID, "uncommon"},
       {RarePackID, "rare"},
       {EpicPackID, "epic"},
       {LegendaryPackID, "legendary"}}};
  const auto found = std::ranges::find(names, pack, [](const auto& each) { return each.first; });
  return found == names.end() ? "" : found->second;
}

}  // namespace velmora
