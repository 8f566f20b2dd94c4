#pragma once

#include "engine/canvas/CanvasPart.h"
#include "slots/reels/ReelCylinder.h"
#include "slots/reels/SymbolWidgetsPool.h"

namespace velmora {

// What one reel shows: cells one above the other that fill its node, and a hidden one at each end.
// At rest a cell holds the widget of its symbol. While the reel moves, all cells are pictures in
// one mesh, cut off at the node's upper and lower edge.
//
// A reel may have a second one that doesn't scroll: what lies there covers or frames the symbols
// that pass. Its cells are empty until a symbol is put there.
//
// Rows count from the lowest visible one. Distances are in cells and grow upwards.
class CylinderCellsController final : public engine::CanvasPart {
  ENGINE_TYPE(CylinderCellsController)
 public:
  // With a cylinder it scrolls.
  void Initialize(SymbolWidgetsPool& pool, ReelCylinder* cylinder, int rows);

  int GetInnerCellCount() const { return int(m_Cells.size()) - 2; }
  // In pixels of the display.
  engine::Rect GetWorldRect(int row, float scaleFactor) const;

  // Puts a new widget into the cell, which takes part in the next spin like any other.
  engine::Ref<SymbolWidget> ReplaceSymbolWidget(int row, int symbol, const std::any& data = {});
  // Moves what the one cell holds to the other, and leaves the first empty.
  void MoveSymbolWidget(int fromRow, int toRow);
  void Clear(int row) { Put(m_Cells[row + 1], {}); }
  // While the reel spins, only symbols have one that never show as a picture.
  engine::Ref<SymbolWidget> GetSymbolWidget(int row) const { return m_Cells[row + 1].widget; }
  std::vector<engine::Ref<SymbolWidget>> GetPlacedSymbolWidgets() const;

  // Shows what the cells hold as pictures, all of one kind.
  void ShowSprites(VisualType type);
  void SetVisualType(VisualType type) { m_VisualType = type; }
  // A picture takes the place of what was there.
  void SetSymbolSprite(int row, int symbol, const std::any& data = {});
  std::vector<ReelSymbol> GetSymbols() const;  // of the visible rows

  // Moves the whole reel. For each cell that leaves, the cylinder gives the next one.
  void Move(float cells);
  float GetOffset() const { return m_Offset; }
  // Where a symbol is, seen from its cell. One that falls draws a blurred copy of itself behind.
  void SetCellOffset(int row, float cells);
  float GetCellOffset(int row) const { return m_Cells[row + 1].offset; }
  void ResetOffsets();

  void Apply(engine::CanvasState& state) const override;
  void Draw(engine::DrawList& list, const engine::CanvasState& state) override;
  bool IsHit(engine::Vec2 position) const override;

 private:
  struct Cell {
    ReelSymbol symbol;
    const SymbolImage* image = nullptr;
    engine::Ref<SymbolWidget> widget;
    float offset = 0;
    float fall = 0;  // by so much it has just come down
  };
  void Put(Cell& cell, ReelSymbol symbol);
  // As it is shown while the reel moves.
  void PutMoving(Cell& cell, ReelSymbol symbol);
  void AddWidget(Cell& cell);
  void PlaceWidgets();
  // What is seen of the symbols while they move.
  engine::Rect GetWindow(const engine::Rect& clip) const;

  SymbolWidgetsPool* m_Pool = nullptr;
  ReelCylinder* m_Cylinder = nullptr;
  std::vector<Cell> m_Cells;  // with the hidden ones
  VisualType m_VisualType = VisualType::Base;
  float m_Offset = 0;
  bool m_HasMovingWidgets = false;
  engine::Mesh m_Mesh;
};

}  // namespace velmora
