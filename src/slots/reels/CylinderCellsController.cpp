#include "slots/reels/CylinderCellsController.h"

#include <algorithm>

#include "engine/scene/Node.h"

namespace velmora {

using engine::Rect;
using engine::Ref;
using engine::Vec2;

namespace {

constexpr float kTrail = 3;            // frames that the copy of a falling symbol lies behind it
constexpr float kLongestTrail = 0.5f;  // cells

}  // namespace

ENGINE_DESCRIBE(CylinderCellsController) {}

void CylinderCellsController::Initialize(SymbolWidgetsPool& pool, ReelCylinder* cylinder,
                                         int rows) {
  m_Pool = &pool;
  m_Cylinder = cylinder;
  m_Cells.resize(rows + 2);
  for (Cell& cell : m_Cells) {
    if (cylinder) Put(cell, cylinder->GetFillerSymbol());
  }
}

void CylinderCellsController::Put(Cell& cell, ReelSymbol symbol) {
  if (cell.widget) m_Pool->ReturnSymbolVisual(*cell.widget);
  cell.widget = nullptr;
  cell.symbol = std::move(symbol);
  cell.image = m_Pool->GetSymbolSprite(cell.symbol.index);
}

void CylinderCellsController::PutMoving(Cell& cell, ReelSymbol symbol) {
  Put(cell, std::move(symbol));
  if (!cell.image || !cell.image->isWidgetOnly) return;
  AddWidget(cell);
  m_HasMovingWidgets = true;
}

void CylinderCellsController::AddWidget(Cell& cell) {
  cell.widget = m_Pool->GetSymbolVisual(cell.symbol.index);
  if (!cell.widget) return;
  if (cell.symbol.data.has_value()) cell.widget->SetSymbolData(cell.symbol.data);
  cell.widget->GetNode().SetParent(GetNode());
  PlaceWidgets();
}

void CylinderCellsController::PlaceWidgets() {
  for (std::size_t i = 0; i < m_Cells.size(); ++i) {
    if (!m_Cells[i].widget) continue;
    engine::Node& node = m_Cells[i].widget->GetNode();
    const float height = float(i) - 0.5f + m_Offset + m_Cells[i].offset;
    node.SetAnchors({0.5f, height / float(GetInnerCellCount())});
    node.SetAnchoredPosition({});
  }
}

Ref<SymbolWidget> CylinderCellsController::ReplaceSymbolWidget(int row, int symbol,
                                                               const std::any& data) {
  Cell& cell = m_Cells[row + 1];
  Put(cell, {symbol, data});
  AddWidget(cell);
  return cell.widget;
}

void CylinderCellsController::MoveSymbolWidget(int fromRow, int toRow) {
  if (fromRow == toRow) return;
  Cell &from = m_Cells[fromRow + 1], &to = m_Cells[toRow + 1];
  Put(to, {});
  std::swap(from, to);
  std::swap(from.offset, to.offset);  // where a symbol is, is up to its cell
  PlaceWidgets();
}

std::vector<Ref<SymbolWidget>> CylinderCellsController::GetPlacedSymbolWidgets() const {
  std::vector<Ref<SymbolWidget>> widgets;
  for (const Cell& cell : m_Cells) {
    if (cell.widget) widgets.push_back(cell.widget);
  }
  return widgets;
}

std::vector<ReelSymbol> CylinderCellsController::GetSymbols() const {
  std::vector<ReelSymbol> symbols;
  for (int row = 0; row < GetInnerCellCount(); ++row) symbols.push_back(m_Cells[row + 1].symbol);
  return symbols;
}

void CylinderCellsController::ShowSprites(VisualType type) {
  for (Cell& cell : m_Cells) {
    // A widget that moves stays as it is: what has left it must not come back.
    if (cell.widget && cell.image && cell.image->isWidgetOnly) {
      m_HasMovingWidgets = true;
    } else {
      PutMoving(cell, cell.symbol);
    }
  }
  SetVisualType(type);
}

void CylinderCellsController::SetSymbolSprite(int row, int symbol, const std::any& data) {
  PutMoving(m_Cells[row + 1], {symbol, data});
}

void CylinderCellsController::SetCellOffset(int row, float cells) {
  Cell& cell = m_Cells[row + 1];
  cell.fall = std::exchange(cell.offset, cells) - cells;
  PlaceWidgets();
}

void CylinderCellsController::Move(float cells) {
  constexpr float kNextCell = 1 - 1e-4f;  // sums of small steps may fall short of it
  m_Offset += cells;
  for (; m_Offset <= -kNextCell; ++m_Offset) {
    std::ranges::rotate(m_Cells, m_Cells.begin() + 1);
    PutMoving(m_Cells.back(), m_Cylinder->GetNextSymbol());
  }
  for (; m_Offset >= kNextCell; --m_Offset) {
    std::ranges::rotate(m_Cells, m_Cells.end() - 1);
    PutMoving(m_Cells.front(), m_Cylinder->GetNextSymbol());
  }
  PlaceWidgets();
}

void CylinderCellsController::ResetOffsets() {
  m_Offset = 0;
  for (Cell& cell : m_Cells) cell.offset = 0;
  if (!std::exchange(m_HasMovingWidgets, false)) return;
  for (Cell* hidden : {&m_Cells.front(), &m_Cells.back()}) Put(*hidden, hidden->symbol);
}

// Symbols never leave sideways: with one clip for all reels they can share a draw call.
Rect CylinderCellsController::GetWindow(const Rect& clip) const {
  const Rect window = GetNode().GetRect();
  const float low = GetNode().ToWorld(window.Min()).y, high = GetNode().ToWorld(window.Max()).y;
  return Intersection(clip, {clip.x, low, clip.width, high - low});
}

void CylinderCellsController::Apply(engine::CanvasState& state) const {
  if (m_HasMovingWidgets) state.clip.rect = GetWindow(state.clip.rect);
}

void CylinderCellsController::Draw(engine::DrawList& list, const engine::CanvasState& state) {
  if (m_Cells.empty()) return;  // the slot is still being made
  const engine::Node& node = GetNode();
  const Rect window = node.GetRect();
  const float height = window.height / float(GetInnerCellCount());
  engine::DrawState drawState{.clip = state.clip};
  drawState.clip.rect = GetWindow(state.clip.rect);
  const engine::Matrix4 place =
      state.bend ? *state.bend * node.GetWorldMatrix() : node.GetWorldMatrix();

  const auto flush = [&] {
    list.Add(m_Mesh, drawState, place, state.color);
    m_Mesh.Clear();
  };
  // At rest all visible cells hold widgets: the hidden ones alone would cost a draw call.
  const bool isAtRest =
      m_Offset == 0 && std::all_of(m_Cells.begin() + 1, m_Cells.end() - 1,
                                   [](const Cell& cell) { return bool(cell.widget); });
  const auto add = [&](const Cell& cell, const engine::Sprite& sprite, float behind,
                       engine::Color32 color) {
    const bool isEnd = &cell == &m_Cells.front() || &cell == &m_Cells.back();
    if (isEnd && isAtRest && cell.offset == 0) return;
    if (drawState.texture != sprite.texture.get()) flush();
    drawState.texture = sprite.texture.get();
    const float row = float(&cell - m_Cells.data()) - 0.5f + m_Offset + cell.offset + behind;
    const Vec2 size = cell.image->size;
    AddSprite(
        m_Mesh, sprite,
        {window.Center().x - size.x / 2, window.y + row * height - size.y / 2, size.x, size.y},
        color);
  };
  for (const Cell& cell : m_Cells) {
    if (!cell.image || cell.offset <= 0 || cell.fall <= 0) continue;
    const float behind = std::min(kTrail * cell.fall, kLongestTrail);
    add(cell, *cell.image->blurred, behind, engine::Color{1, 1, 1, behind});
  }
  for (const Cell& cell : m_Cells) {
    if (!cell.widget && cell.image) add(cell, cell.image->GetSprite(m_VisualType), 0, {});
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
