#pragma once

#include "engine/canvas/CanvasPart.h"
#include "engine/data/Fields.h"

namespace engine {

// What is drawn and tapped: images, texts and buttons show only below a canvas.
//
// The topmost canvas fills the display, scaled so that a layout made for the reference size fits:
// a wider screen gives the layout more width, a narrower one more height. A canvas further down
// keeps its rectangle; with a layer or order of its own it and what is below it are lifted above
// (or put below) everything with a lower one, wherever that stands in the tree.
class Canvas final : public CanvasPart {
  ENGINE_TYPE(Canvas)
 public:
  Vec2 GetReferenceSize() const { return m_ReferenceSize; }
  void SetReferenceSize(Vec2 size);
  // Pixels per unit of the layout.
  float GetScaleFactor() const;

  bool HasOwnOrder() const { return m_HasOwnOrder || IsTopmost(); }
  int GetLayer() const { return m_Layer; }
  int GetOrder() const { return m_Order; }
  void SetOrder(int order, int layer = 0);
  void InheritOrder() { m_HasOwnOrder = false; }
  // Whether what is on it can be tapped. Off, it only lifts the drawing.
  bool TakesTaps() const { return m_TakesTaps; }
  void SetTakesTaps(bool takes) { m_TakesTaps = takes; }

  bool IsTopmost() const;
  void Apply(CanvasState& state) const override;

 private:
  void OnAwake() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void FitDisplay();

  Vec2 m_ReferenceSize = {1920, 1080};
  bool m_HasOwnOrder = false;
  int m_Layer = 0;
  int m_Order = 0;
  bool m_TakesTaps = true;
};

}  // namespace engine
