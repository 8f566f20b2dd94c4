#pragma once

#include <vector>

#include "engine/canvas/Label.h"
#include "engine/scene/Node.h"
#include "meta/city/BlueprintPieces.h"

namespace velmora {

// A row of pieces by rarity, each with its number.
class BlueprintPiecesWidget final : public engine::Component {
  ENGINE_TYPE(BlueprintPiecesWidget)
 public:
  // All five, grey where there are none.
  void ShowAll(const BlueprintPieces& pieces);
  // Only those that count, such as a price or what is missing of it.
  void ShowSome(const BlueprintPieces& pieces, std::string_view sign = "");
  // What the price takes and how much of it there is.
  void ShowPrice(const BlueprintPieces& price, const BlueprintPieces& held);

  // The picture of a rarity, from which and to which pieces fly.
  engine::Node& GetIcon(int rarity) const { return *m_Icons.at(rarity); }
  // Some of a rarity have arrived: so many there are now.
  void Bump(int rarity, int count);

 private:
  void ShowCount(int rarity, int count);

  std::vector<engine::Ref<engine::Label>> m_Counts;  // common first
  std::vector<engine::Ref<engine::Node>> m_Icons;
  engine::Color m_Color;
  engine::Color m_NoneColor = {0.52f, 0.47f, 0.72f, 1};
  engine::Color m_MissingColor = {1, 0.55f, 0.6f, 1};
};

}  // namespace velmora
