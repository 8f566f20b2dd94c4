/*
 * Lays out a text in its style and draws the resulting parts, each with its own texture and
 * material. Layout and measurement are cached separately: the first depends on the node's
 * rectangle, the second on the width asked for. Changing the text or a style value drops both,
 * while colour is applied at drawing and drops neither.
 */
#include "engine/canvas/Label.h"

#include "engine/canvas/TextStyles.h"
#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(Label) {
  Graphic::DescribeTo(fields);
  fields.Add("Text", m_Text);
  fields.Add("Style", m_Style);
  fields.Add("Size", m_Size);
  fields.Add("MinSize", m_MinSize);
  fields.Add("Align", m_Align);
  fields.Add("Place", m_Place);
}

// What is written on a button must not keep taps from it.
Label::Label() : Graphic(false) {}

template <typename T>
void Label::Change(T& field, T value) {
  // An unset optional differs from any value, so setting the very size that the style has still
  // stores it, and it then holds against the style.
  if (field == value) return;
  field = std::move(value);
  m_IsStale = true;
  m_MeasuredWidth = -1;
}

void Label::SetText(std::string text) { Change(m_Text, std::move(text)); }
void Label::SetFontSize(float size) { Change(m_Size, std::optional(size)); }
void Label::SetMinSize(float size) { Change(m_MinSize, std::optional(size)); }
void Label::SetAlign(TextAlign align) { Change(m_Align, std::optional(align)); }

// Lays the text out first if needed, since shrinking to fit decides the size.
float Label::GetFontSize() const { return CurrentPicture().fontSize; }

float Label::GetMinSize() const { return CurrentStyle().minSize; }

// Reading writes the fields without Change, so both caches are dropped here.
void Label::OnRead() {
  Graphic::OnRead();
  m_IsStale = true;
  m_MeasuredWidth = -1;
}

TextStyle Label::CurrentStyle() const {
  // Works on a copy: the values set here must not alter the style that other labels use.
  TextStyle style = TextStyles::Main().Find(m_Style);
  if (m_Size) style.size = *m_Size;
  if (m_MinSize) style.minSize = *m_MinSize;
  if (m_Align) style.align = *m_Align;
  if (m_Place) style.place = *m_Place;
  return style;
}

const TextPicture& Label::CurrentPicture() const {
  const Rect rect = GetNode().GetRect();
  // A moved node keeps its picture; a resized one, or a changed pivot, needs a new layout.
  if (m_IsStale || m_PictureRect != rect) {
    TextStyle style = CurrentStyle();
    // A node without a size sets no limits.
    if (rect.width <= 0) style.wrap = false;
    if (rect.IsEmpty()) style.minSize = 0;
    m_Picture = LayOutText(m_Text, style, rect);
    m_PictureRect = rect;
    m_IsStale = false;
  }
  return m_Picture;
}

Vec2 Label::GetPreferredSize(float width) const {
  // Remembers a single width, so asking for two in turn measures each time.
  if (m_MeasuredWidth != width) {
    m_MeasuredSize = MeasureText(m_Text, CurrentStyle(), width);
    m_MeasuredWidth = width;
  }
  return m_MeasuredSize;
}

void Label::Draw(DrawList& list, const CanvasState& state) {
  const Color color = GetColor() * state.color;
  // Leaves before the layout, so a hidden or empty label costs none.
  if (color.a <= 0 || m_Text.empty()) return;
  const Matrix4 place = PlaceFor(state);
  for (const TextPicture::Part& part : CurrentPicture().parts) {
    DrawState drawState = StateFor(state, part.texture.get());
    // The part's own material replaces the one that StateFor took from the graphic.
    drawState.material = part.material.get();
    list.Add(part.mesh, drawState, place, color);
  }
}

}  // namespace engine
