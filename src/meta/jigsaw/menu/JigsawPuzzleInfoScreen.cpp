#include "meta/jigsaw/menu/JigsawPuzzleInfoScreen.h"

#include "engine/text/Localisation.h"
#include "meta/jigsaw/JigsawPuzzlePackSettings.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzleInfoScreen) { AnimatedScreenView::DescribeTo(fields); }

void JigsawPuzzleInfoScreenPackWidget::PackText::DescribeTo(engine::Fields& fields) {
  fields.Add("PackId", PackId);
  fields.Add("UpToPiecesText", UpToPiecesText);
}

ENGINE_DESCRIBE(JigsawPuzzleInfoScreenPackWidget) {
  fields.Add("Widgets", m_Widgets);
  fields.Add("TermId", m_TermId);
}

engine::Task<> JigsawPuzzleInfoScreenPackWidget::OnSetupBeforeShow() {
  for (const PackText& pack : m_Widgets) {
    const auto* settings = dynamic_cast<const JigsawPuzzlePackSettings*>(pack.PackId.GetSettings());
    if (!settings) continue;
    const std::string count = fmt::format("{}", settings->TotalPiecesCount());
    pack.UpToPiecesText->SetText(
        engine::GameTexts().Translate(m_TermId.GetTerm(), {{"COUNT", count}}).value_or(count));
  }
  return {};
}

}  // namespace velmora
