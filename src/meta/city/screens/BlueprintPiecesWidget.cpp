#include "meta/city/screens/BlueprintPiecesWidget.h"

#include "engine/motion/NodeTweens.h"

namespace velmora {

using engine::Label;

ENGINE_DESCRIBE(BlueprintPiecesWidget) {
  fields.Add("Counts", m_Counts);
  fields.Add("Icons", m_Icons);
  fields.Add("Color", m_Color);
  fields.Add("NoneColor", m_NoneColor);
  fields.Add("MissingColor", m_MissingColor);
}

void BlueprintPiecesWidget::ShowAll(const BlueprintPieces& pieces) {
  for (int rarity = 0; rarity < int(pieces.size()); ++rarity) ShowCount(rarity, pieces[rarity]);
}

void BlueprintPiecesWidget::ShowCount(int rarity, int count) {
  Label& label = *m_Counts[rarity];
  label.SetText(std::to_string(count));
  label.SetColor(count > 0 ? m_Color : m_NoneColor);
}

void BlueprintPiecesWidget::ShowSome(const BlueprintPieces& pieces, std::string_view sign) {
  for (size_t rarity = 0; rarity < pieces.size(); ++rarity) {
    Label& count = *m_Counts[rarity];
    count.GetNode().GetParent()->SetActive(pieces[rarity] > 0);
    count.SetText(fmt::format("{}{}", sign, pieces[rarity]));
  }
}

void BlueprintPiecesWidget::ShowPrice(const BlueprintPieces& price, const BlueprintPieces& held) {
  for (size_t rarity = 0; rarity < price.size(); ++rarity) {
    Label& count = *m_Counts[rarity];
    count.GetNode().GetParent()->SetActive(price[rarity] > 0);
    count.SetText(fmt::format("{}/{}", std::min(held[rarity], price[rarity]), price[rarity]));
    count.SetColor(held[rarity] < price[rarity] ? m_MissingColor : m_Color);
  }
}

void BlueprintPiecesWidget::Bump(int rarity, int count) {
  ShowCount(rarity, count);
  engine::TweenScale(GetIcon(rarity), 1.3f,
                     {.duration = 0.08f, .cycles = 2, .mode = engine::CycleMode::Yoyo})
      .From(1);
}

}  // namespace velmora
