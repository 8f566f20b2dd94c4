#pragma once

#include <optional>
#include <string>

#include "engine/canvas/Graphic.h"
#include "engine/canvas/LayoutContent.h"
#include "engine/draw/Text.h"

namespace engine {

// Shows a text; see LayOutText for the tags that it may hold. Its look is a named style, of which
// single values can be changed here.
class Label final : public Graphic, public ILayoutContent {
  ENGINE_TYPE(Label)
 public:
  Label();

  const std::string& GetText() const { return m_Text; }
  void SetText(std::string text);

  // The size it shows with; an automatic one is found when it is laid out.
  float GetFontSize() const;
  void SetFontSize(float size);
  // Shrinks the text to fit its rectangle, at most to this size; 0 switches that off.
  float GetMinSize() const;
  void SetMinSize(float size);
  void SetAlign(TextAlign align);

  Vec2 GetPreferredSize(float width) const override;
  void Draw(DrawList& list, const CanvasState& state) override;

 private:
  void OnRead();
  void FillMesh(Mesh&, const Rect&) override {}
  template <typename T>
  void Change(T& field, T value);
  TextStyle CurrentStyle() const;
  const TextPicture& CurrentPicture() const;

  std::string m_Text;
  std::string m_Style = "text";
  std::optional<float> m_Size;
  std::optional<float> m_MinSize;
  std::optional<TextAlign> m_Align;
  std::optional<TextPlace> m_Place;

  mutable bool m_IsStale = true;
  mutable Rect m_PictureRect;
  mutable TextPicture m_Picture;
  mutable float m_MeasuredWidth = -1;
  mutable Vec2 m_MeasuredSize;
};

}  // namespace engine
