#pragma once

#include "framework/random/IRandom.h"
#include "meta/jigsaw/JigsawPuzzleSettings.h"
#include "meta/jigsaw/JigsawPuzzleUserData.h"

namespace velmora {

// Decides by chance which pieces packs hold, as far as the player is now. Nothing changes by it.
class JigsawPuzzlePieceDraw {
 public:
  JigsawPuzzlePieceDraw(const JigsawPuzzleSettings& settings, const JigsawPuzzleUserData& userData,
                        IRandom& random);

  // Those of the pack's own rarity first.
  std::vector<JigsawPuzzlePiece> Draw(const Pack& pack);

 private:
  using Pieces = std::vector<JigsawPuzzlePiece>;

  // How likely a piece comes from each virtual album now.
  const std::vector<float>& GetProbabilities() const;
  std::vector<Pieces> SplitIntoVirtualAlbums() const;
  Pieces DrawMissing(int count);
  Pieces DrawByRarity(const JigsawPuzzlePackSettings& pack, int packCount);
  JigsawPuzzleRarity DrawRarity(const JigsawPuzzlePackSettings& pack);
  const JigsawPuzzlePiece& DrawPiece(const std::vector<Pieces>& albums);
  std::size_t DrawIndex(std::size_t size);

  const JigsawPuzzleSettings& m_Settings;
  const JigsawPuzzleUserData& m_UserData;
  IRandom& m_Random;
};

}  // namespace velmora
