#include "meta/jigsaw/JigsawPuzzleUserData.h"

namespace velmora {

void JigsawPuzzleUserData::Image::DescribeTo(engine::Fields& fields) {
  fields.Add("ImageSettingsId", ImageSettingsId);
  fields.Add("PlacedPieces", PlacedPieces);
}

ENGINE_DESCRIBE(JigsawPuzzleUserData) {
  fields.Add("PackUserData", m_Packs);
  fields.Add("ImageUserData", m_Images);
  fields.Add("AdSagaUserData", m_AdSaga);
  fields.Add("PuzzlePackDropped", m_PackDropped);
  fields.Add("TutorialCompleted", m_TutorialCompleted);
}

const std::vector<JigsawPuzzleGrid>& JigsawPuzzleUserData::PlacedPieces(
    const JigsawPuzzleImageSettingsId& image) const {
  static const std::vector<JigsawPuzzleGrid> kNone;
  const auto found = std::ranges::find(m_Images, image, &Image::ImageSettingsId);
  return found == m_Images.end() ? kNone : found->PlacedPieces;
}

bool JigsawPuzzleUserData::IsPiecePlaced(const JigsawPuzzlePiece& piece) const {
  const auto& placed = PlacedPieces(piece.PuzzleImageId);
  return std::ranges::find(placed, piece.GridCoordinates) != placed.end();
}

int JigsawPuzzleUserData::GetPlacedPiecesCount(const JigsawPuzzleImageSettingsId& image) const {
  return int(PlacedPieces(image).size());
}

void JigsawPuzzleUserData::AddPlacedPiece(const JigsawPuzzleImageSettingsId& image,
                                          JigsawPuzzleGrid coordinates) {
  auto found = std::ranges::find(m_Images, image, &Image::ImageSettingsId);
  if (found == m_Images.end()) found = m_Images.insert(found, {image, {}});
  found->PlacedPieces.push_back(coordinates);
  MarkAsDirty();
}

void JigsawPuzzleUserData::ClearPieces() {
  for (Image& image : m_Images) image.PlacedPieces.clear();
  MarkAsDirty();
}

void JigsawPuzzleUserData::RemoveRandomPiece() {
  UnlockFeature();
  const auto begun = std::ranges::find_if(
      m_Images, [](const Image& image) { return !image.PlacedPieces.empty(); });
  if (begun != m_Images.end()) begun->PlacedPieces.erase(begun->PlacedPieces.begin());
}

}  // namespace velmora
