#include "meta/jigsaw/JigsawPuzzlePieceDraw.h"

#include <map>

namespace velmora {

JigsawPuzzlePieceDraw::JigsawPuzzlePieceDraw(const JigsawPuzzleSettings& settings,
                                             const JigsawPuzzleUserData& userData, IRandom& random)
    : m_Settings(settings), m_UserData(userData), m_Random(random) {}

std::vector<JigsawPuzzlePiece> JigsawPuzzlePieceDraw::Draw(const Pack& pack) {
  const auto& settings = *m_Settings.Packs->GetChild(pack.SettingsId.GetID());
  if (pack.SettingsId == m_Settings.Packs->UniquePiecePack) {
    Pieces missing = DrawMissing(pack.Count * settings.MandatoryPiecesCount);
    if (!missing.empty()) return missing;
  }
  return DrawByRarity(settings, pack.Count);
}

JigsawPuzzlePieceDraw::Pieces JigsawPuzzlePieceDraw::DrawMissing(int count) {
  Pieces candidates = m_Settings.Images->GetAllPieces();
  std::erase_if(candidates, [this](const auto& piece) { return m_UserData.IsPiecePlaced(piece); });
  Pieces drawn;
  for (int i = 0; i < count && !candidates.empty(); ++i) {
    const auto piece = candidates.begin() + std::ptrdiff_t(DrawIndex(candidates.size()));
    drawn.push_back(*piece);
    // The last one comes again and again, as a double.
    if (candidates.size() > 1) candidates.erase(piece);
  }
  return drawn;
}

JigsawPuzzlePieceDraw::Pieces JigsawPuzzlePieceDraw::DrawByRarity(
    const JigsawPuzzlePackSettings& pack, int packCount) {
  std::map<JigsawPuzzleRarity, std::vector<Pieces>> albumsByRarity;
  for (const Pieces& album : SplitIntoVirtualAlbums()) {
    std::map<JigsawPuzzleRarity, Pieces> byRarity;
    for (const JigsawPuzzlePiece& piece : album) byRarity[piece.Rarity].push_back(piece);
    for (auto& [rarity, pieces] : byRarity) albumsByRarity[rarity].push_back(std::move(pieces));
  }
  Pieces drawn;
  for (int i = 0; i < packCount * pack.MandatoryPiecesCount; ++i) {
    drawn.push_back(DrawPiece(albumsByRarity.at(pack.MandatoryPiecesRarity)));
  }
  for (int i = 0; i < packCount * pack.OtherPullsPiecesCount; ++i) {
    drawn.push_back(DrawPiece(albumsByRarity.at(DrawRarity(pack))));
  }
  return drawn;
}

std::vector<JigsawPuzzlePieceDraw::Pieces> JigsawPuzzlePieceDraw::SplitIntoVirtualAlbums() const {
  const std::size_t size = std::size_t(m_Settings.Albums->InitialAlbum->Size.Area() *
                                       m_Settings.Albums->ImagesPerVirtualAlbum);
  std::vector<Pieces> albums;
  for (JigsawPuzzlePiece& piece : m_Settings.Images->GetAllPieces()) {
    if (albums.empty() || albums.back().size() == size) albums.emplace_back();
    albums.back().push_back(std::move(piece));
  }
  return albums;
}

const std::vector<float>& JigsawPuzzlePieceDraw::GetProbabilities() const {
  const auto& albums = *m_Settings.Albums;
  const auto& images = albums.InitialAlbum->PuzzleImages;
  const auto current = std::ranges::find_if(images, [this](const auto& image) {
    return m_UserData.GetPlacedPiecesCount(image) < image->Size.Area();
  });
  const std::size_t album = current == images.end() ? 0
                                                    : std::size_t(current - images.begin()) /
                                                          std::size_t(albums.ImagesPerVirtualAlbum);
  return albums.AlbumPieceDropChanges.at(album).Probabilities;
}

JigsawPuzzleRarity JigsawPuzzlePieceDraw::DrawRarity(const JigsawPuzzlePackSettings& pack) {
  float rest = m_Random.Value() * pack.OtherPullsProbabilitySum();
  for (const auto& [rarity, probability] : pack.RarityProbabilities) {
    if (rest <= probability) return rarity;
    rest -= probability;
  }
  return pack.MandatoryPiecesRarity;
}

const JigsawPuzzlePiece& JigsawPuzzlePieceDraw::DrawPiece(const std::vector<Pieces>& albums) {
  float rest = m_Random.Value();
  std::size_t album = 0;
  const std::vector<float>& probabilities = GetProbabilities();
  for (std::size_t i = 0; i < probabilities.size(); ++i) {
    if (rest <= probabilities[i]) {
      album = i;
      break;
    }
    rest -= probabilities[i];
  }
  const Pieces& pieces = albums.at(album);
  return pieces[DrawIndex(pieces.size())];
}

std::size_t JigsawPuzzlePieceDraw::DrawIndex(std::size_t size) {
  return std::size_t(m_Random.Range(0, std::int32_t(size)));
}

}  // namespace velmora
