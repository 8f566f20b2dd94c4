#include "slots/reels/CylinderCellsController.h"

#include "engine/scene/Node.h"
#include "slots/reels/ReelCylinder.h"

namespace velmora {

using engine::Rect;
using engine::Ref;
using engine::Vec2;

ENGINE_DESCRIBE(CylinderCellsController) {}

void CylinderCellsController::Initialize(SymbolWidgetsPool& pool, ReelCylinder& cylinder,
                                         int rows) {
  m_Pool = &pool;
  m_Cylinder = &cylinder;
  m_Cells.resize(rows + 2);
  for (Cell& cell : m_Cells) Put(cell, cylinder.GetFillerSymbol());
}

void CylinderCellsController::Put(Cell& cell, std::int32_t symbol) {
  if (cell.widget) m_Pool->ReturnSymbolVisual(*cell.widget);
  cell.widget = nullptr;
  cell.symbol = symbol;
  cell.image = m_Pool->GetSymbolSprite(symbol);
}

Ref<SymbolWidget> CylinderCellsController::ReplaceSymbolWidget(int row, int symbol,
                                                               const std::any& data) {
  Cell& cell = m_Cells[row + 1];
  Put(cell, symbol);
  cell.widget = m_Pool->GetSymbolVisual(symbol);
  if (!cell.widget) return nullptr;
  engine::Node& node = cell.widget->GetNode();
  node.SetParent(GetNode());
  node.SetAnchors({0.5f, (float(row) + 0.5f) / float(GetInnerCellCount())});
  node.SetAnchoredPosition({});
  cell.widget->SetSymbolData(data);
  return cell.widget;
}

std::vector<Ref<SymbolWidget>> CylinderCellsController::GetPlacedSymbolWidgets() const {
  std::vector<Ref<SymbolWidget>> widgets;
  for (const Cell& cell : m_Cells) {
    if (cell.widget) widgets.push_back(cell.widget);
  }
  return widgets;
}

std::vector<std::int32_t> CylinderCellsController::GetSymbols() const {
  std::vector<std::int32_t> symbols;
  for (int row = 0; row < GetInnerCellCount(); ++row) symbols.push_back(m_Cells[row + 1].symbol);
  return symbols;
}

void CylinderCellsController::ShowSprites(VisualType type) {
  for (Cell& cell : m_Cells) Put(cell, cell.symbol);
  SetVisualType(type);
}

void CylinderCellsController::Move(float cells) {
  constexpr float kNextCell = 1 - 1e-4f;  // sums of small steps may fall short of it
  m_Offset += cells;
  for (; m_Offset <= -kNextCell; ++m_Offset) {
    for (std::size_t i = 1; i < m_Cells.size(); ++i) Put(m_Cells[i - 1], m_Cells[i].symbol);
    Put(m_Cells.back(), m_Cylinder->GetNextSymbol());
  }
  for (; m_Offset >= kNextCell; --m_Offset) {
    for (std::size_t i = m_Cells.size() - 1; i > 0; --i) Put(m_Cells[i], m_Cells[i - 1].symbol);
    Put(m_Cells.front(), m_Cylinder->GetNextSymbol());
  }
}

void CylinderCellsController::ResetOffsets() {
  m_Offset = 0;
  for (Cell& cell : m_Cells) cell.offset = 0;
}

void CylinderCellsController::Draw(engine::DrawList& list, const engine::CanvasState& state) {
  const engine::Node& node = GetNode();
  const Rect window = node.GetRect();
  const float height = window.height / float(GetInnerCellCount());
  // Symbols never leave sideways: with one clip for all reels they can share a draw call.
  engine::DrawState drawState{.clip = state.clip};
  Rect& clip = drawState.clip.rect;
  const float low = node.ToWorld(window.Min()).y, high = node.ToWorld(window.Max()).y;
  clip = Intersection(clip, {clip.x, low, clip.width, high - low});
  const engine::Matrix4 place =
      state.bend ? *state.bend * node.GetWorldMatrix() : node.GetWorldMatrix();

  const auto flush = [&] {
    list.Add(m_Mesh, drawState, place, state.color);
    m_Mesh.Clear();
  };
  for (std::size_t i = 0; i < m_Cells.size(); ++i) {
    const Cell& cell = m_Cells[i];
    if (cell.widget || !cell.image) continue;
    const engine::Sprite& sprite = cell.image->GetSprite(m_VisualType);
    if (drawState.texture != sprite.texture.get()) flush();
    drawState.texture = sprite.texture.get();
    const float middle = window.y + (float(i) - 0.5f + m_Offset + cell.offset) * height;
    const Vec2 size = cell.image->size;
    AddSprite(m_Mesh, sprite,
              {window.Center().x - size.x / 2, middle - size.y / 2, size.x, size.y});
  }
  flush();
}

bool CylinderCellsController::IsHit(Vec2 position) const {
  return GetNode().GetRect().Contains(GetNode().ToLocal(position).XY());
}

Rect CylinderCellsController::GetWorldRect(int row, float scaleFactor) const {
  const Rect window = GetNode().GetRect();
  const float height = window.height / float(GetInnerCellCount());
  const Vec2 low = GetNode().ToWorld({window.x, window.y + float(row) * height}).XY();
  const Vec2 high =
      GetNode().ToWorld({window.x + window.width, window.y + float(row + 1) * height}).XY();
  const Vec2 middle = (low + high) / 2, half = (high - low) * (scaleFactor / 2);
  return Rect::FromCorners(middle - half, middle + half);
}

}  // namespace velmora
