#pragma once

#include "meta/jigsaw/JigsawPuzzleImageSettings.h"
#include "meta/packs/PackGameUserData.h"

namespace velmora {

// How far the player is with the jigsaw albums.
class JigsawPuzzleUserData final : public PackGameUserData {
  ENGINE_TYPE(JigsawPuzzleUserData)
 public:
  static constexpr const char* kModuleId = "JigsawPuzzleData";

  bool IsPiecePlaced(const JigsawPuzzlePiece& piece) const;
  void AddPlacedPiece(const JigsawPuzzleImageSettingsId& image, JigsawPuzzleGrid coordinates);
  int GetPlacedPiecesCount(const JigsawPuzzleImageSettingsId& image) const;

  // For testers.
  void ClearPieces();
  void RemoveRandomPiece();

 private:
  struct Image {
    JigsawPuzzleImageSettingsId ImageSettingsId;
    std::vector<JigsawPuzzleGrid> PlacedPieces;  // in the order in which they came
    void DescribeTo(engine::Fields& fields);
  };
  const std::vector<JigsawPuzzleGrid>& PlacedPieces(const JigsawPuzzleImageSettingsId& image) const;

  std::vector<Image> m_Images;
};

using JigsawPuzzleUserDataLoader = VersionedLoader<JigsawPuzzleUserData>;

}  // namespace velmora
