#pragma once

#include <span>

#include "economy/CurrencySettings.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/motion/Tween.h"
#include "framework/animation/AnimationCommand.h"
#include "slots/presentation/lines/WinLine.h"
#include "slots/runtime/ISlotVisual.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// Draws winning lines over the reels: one with what it pays, or all together. Subclasses say how a
// line runs.
class WinLineWidget : public engine::Graphic {
 public:
  WinLineWidget() : Graphic(false) {}
  void Initialize(engine::Ref<ISlotContext> context);

  void SetLineDefinitions(std::vector<WinDefinition> wins) { m_Wins = std::move(wins); }
  void ShowLine(int index);
  // Only their ways, fanned out so that those that begin in one row don't cover each other.
  void ShowAllLines();
  void Clear();
  // The reels have another size or place.
  void Refresh();

  // Skipped, these clear the widget at once.
  std::shared_ptr<AnimationCommand> GetWinLineAnimationTask(int index, float seconds);
  std::shared_ptr<AnimationCommand> GetMultiLineAnimationTask(std::vector<WinDefinition> wins,
                                                              float seconds);

  struct Cell {
    engine::Rect rect;
    bool isMarked;  // a winning symbol, to be framed
  };
  using Stroke = WinLine::Stroke;

  // From the left to the right.
  virtual std::vector<Stroke> GetStrokes(std::span<const Cell> cells) const = 0;
  virtual Stroke GetFrame(const Cell& cell) const = 0;

 protected:
  void DescribeTo(engine::Fields& fields);

 private:
  enum class Shown { Nothing, One, All };

  void FillMesh(engine::Mesh& mesh, const engine::Rect& rect) override;
  engine::Texture* GetTexture() const override {
    return m_Ribbon ? m_Ribbon->texture.get() : nullptr;
  }
  void AddLine(int index, bool isFlat, engine::Vec2 offset);
  void Appear(Shown shown);
  engine::Rect GetRect(SymbolCoordinates cell) const;
  engine::Color GetLineColor(const WinDefinition& win);
  void ShowWinLabel(const WinDefinition& win, const engine::Color& color);

  std::vector<engine::Color> m_Colors;  // of the lines, one after another
  float m_Width = 10;
  std::shared_ptr<engine::Sprite> m_Ribbon;    // what they are made of; none: light
  engine::Vec2 m_Offset = {0, 12};             // from one line to the next when all are shown
  engine::Ref<engine::Label> m_WinLabel;       // may be missing
  engine::Ref<engine::Image> m_WinLabelImage;  // gets the line's colour, with the label on it
  bool m_LabelAtLeft = false;
  bool m_SkipIndexedLines = false;  // shows lines only all together
  CurrencyFormatType m_WinLabelFormatType = CurrencyFormatType::SemiShort;

  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<ISlotVisual> m_SlotVisual;
  std::vector<WinDefinition> m_Wins;
  std::vector<WinLine> m_Lines;                      // that are seen
  std::vector<SymbolCoordinatesSet> m_ColoredLines;  // each has the colour of its place here
  int m_ColoredSpin = 0;
  Shown m_Shown = Shown::Nothing;
  int m_ShownIndex = 0;
  engine::Tween m_Growing;
  float m_Grown = 1;  // how much of each line shows
};

}  // namespace velmora
