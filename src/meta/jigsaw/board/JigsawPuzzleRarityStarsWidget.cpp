#include "meta/jigsaw/board/JigsawPuzzleRarityStarsWidget.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzleRarityStarsWidget) {
  fields.Add("Stars", m_Stars);
  fields.Add("Spacing", m_Spacing);
  fields.Add("Rise", m_Rise);
}

void JigsawPuzzleRarityStarsWidget::SetRarity(JigsawPuzzleRarity rarity) {
  const int count = int(rarity);
  for (int i = 0; const auto& star : m_Stars) {
    const float place = float(i) - float(count - 1) / 2;
    star->SetActive(i < count);
    star->SetAnchoredPosition({place * m_Spacing, -place * place * m_Rise});
    ++i;
  }
}

}  // namespace velmora
