#include "meta/city/building/CityRoomView.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Node.h"

namespace velmora {

using engine::Ease;
using engine::Image;
using engine::Node;

namespace {

constexpr float kFall = 0.25f;
constexpr float kFallHeight = 70;
constexpr float kNod = 7;

}  // namespace

ENGINE_DESCRIBE(CityRoomView) {}

void CityRoomView::Clear() { GetNode().DestroyChildren(); }

void CityRoomView::Show(const CityBlueprintsBuildingSettings& building, const std::string& room,
                        int level, int maxLevel) {
  Clear();
  m_Building = &building;
  m_Room = room;
  m_Level = level;
  m_MaxLevel = maxLevel;
  AddPicture(fmt::format("blueprints/{}-rooms/{}", building.CodeName, room));
  for (int each = 1; each <= level; ++each) {
    AddPicture(fmt::format("blueprints/{}-rooms/{}-{}", building.CodeName, room, each));
  }
  AddPlan();
}

Image& CityRoomView::AddPicture(const std::string& name) {
  Node& node = GetNode().AddChild(name);
  node.FillParent();
  auto& image = node.AddComponent<Image>();
  image.SetTarget(false);
  image.SetSprite(name);
  return image;
}

void CityRoomView::AddPlan() {
  m_Plan = nullptr;
  if (m_Level >= m_MaxLevel) return;
  m_Plan = AddPicture(
      fmt::format("blueprints/{}-plans/{}-{}", m_Building->CodeName, m_Room, m_Level + 1));
}

engine::Task<> CityRoomView::Furnish() {
  ++m_Level;
  engine::Sequence falling(*this);
  // Those who are there nod.
  for (int each = 1; each < m_Level; ++each) {
    Node& old = *GetNode().GetChildren().at(each);
    falling.Insert(kFall, engine::TweenNode(old, engine::NodeValue::AnchoredY, kNod,
                                            {.duration = 0.09f,
                                             .ease = Ease::OutQuad,
                                             .cycles = 2,
                                             .mode = engine::CycleMode::Yoyo}));
  }
  Image& furniture =
      AddPicture(fmt::format("blueprints/{}-rooms/{}-{}", m_Building->CodeName, m_Room, m_Level));
  furniture.GetNode().SetAnchoredPosition({0, kFallHeight});
  furniture.SetAlpha(0);
  falling.Insert(0, engine::TweenColor(furniture, {1, 1, 1, 1}, {kFall / 2}))
      .Insert(0, engine::TweenAnchoredPosition(furniture.GetNode(), {0, 0},
                                               {kFall + 0.15f, Ease::OutBounce}));
  if (m_Plan) {
    falling.Insert(0, engine::TweenColor(*m_Plan, {1, 1, 1, 0}, {kFall}));
  }
  co_await falling;
  if (m_Plan) m_Plan->GetNode().Destroy();
  AddPlan();
  if (m_Plan) {
    m_Plan->SetAlpha(0);
    engine::TweenColor(*m_Plan, {1, 1, 1, 1}, {0.3f});
  }
}

}  // namespace velmora
