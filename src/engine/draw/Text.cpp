#include "engine/draw/Text.h"

#include <algorithm>
#include <array>
#include <span>

#include "engine/draw/Paragraph.h"

namespace engine {
namespace {

// A sign at its place.
struct PlacedSign {
  const Font::Glyph* glyph;
  Vec2 pen;
  float size;
  float stretch;  // of its width
  const std::optional<Color>* color;
};

// Turns placed signs into triangles: one call for each layer, the lowest first, since an outline
// drawn sign by sign would cover the sign before.
class TextMesh {
 public:
  TextMesh(Mesh& mesh, const Font& font, const std::vector<PlacedSign>& signs)
      : m_Mesh(mesh), m_Font(font), m_Signs(signs) {}

  // `grow` and `softness` as fractions of the font size.
  void AddLayer(Vec2 offset, float grow, float softness, Color32 color) {
    m_Effect = Vec2(grow, softness) * m_Font.fieldSize;
    for (const PlacedSign& sign : m_Signs) {
      const Rect& quad = sign.glyph->quad;
      const std::array<Row, 2> rows = {{{quad.Max().y, color}, {quad.y, color}}};
      AddRows(sign, offset * sign.size, rows);
    }
  }

  void AddFill(const TextStyle& style) {
    m_Effect = {};
    const std::vector<Color>& gradient = style.gradient;
    std::vector<Row> rows;
    for (const PlacedSign& sign : m_Signs) {
      const float top = sign.glyph->quad.Max().y, bottom = sign.glyph->quad.y;
      rows.clear();
      if (*sign.color || gradient.empty()) {
        const Color32 color = sign.color->value_or(style.color);
        rows = {{top, color}, {bottom, color}};
      } else {
        rows.push_back({top, GradientAt(gradient, top)});
        for (size_t i = 0; i < gradient.size(); ++i) {
          const float y =
              m_Font.capHeight * (1 - float(i) / float(std::max<size_t>(gradient.size() - 1, 1)));
          if (y < top && y > bottom) rows.push_back({y, gradient[i]});
        }
        rows.push_back({bottom, GradientAt(gradient, bottom)});
      }
      AddRows(sign, {}, rows);
    }
  }

 private:
  struct Row {
    float y;
    Color32 color;
  };

  Color GradientAt(const std::vector<Color>& gradient, float y) const {
    const float place = Clamp01(1 - y / m_Font.capHeight) * float(gradient.size() - 1);
    const size_t i = size_t(place);
    return i + 1 < gradient.size() ? Lerp(gradient[i], gradient[i + 1], place - float(i))
                                   : gradient[i];
  }

  // The sign as a stack of quads, from the top down.
  void AddRows(const PlacedSign& sign, Vec2 offset, std::span<const Row> rows) {
    const Rect& quad = sign.glyph->quad;
    const Rect& uv = sign.glyph->uv;
    const uint32_t first = uint32_t(m_Mesh.vertices.size());
    const float left = sign.pen.x + offset.x + quad.x * sign.size * sign.stretch;
    const float right = left + quad.width * sign.size * sign.stretch;
    for (const Row& row : rows) {
      const float v = uv.y + uv.height * (row.y - quad.y) / quad.height;
      const float y = sign.pen.y + offset.y + row.y * sign.size;
      m_Mesh.vertices.push_back({{left, y}, {uv.x, v}, m_Effect, row.color});
      m_Mesh.vertices.push_back({{right, y}, {uv.x + uv.width, v}, m_Effect, row.color});
    }
    for (uint32_t i = first; i + 2 < m_Mesh.vertices.size(); i += 2) {
      m_Mesh.indices.insert(m_Mesh.indices.end(), {i, i + 1, i + 2, i + 1, i + 3, i + 2});
    }
  }

  Mesh& m_Mesh;
  const Font& m_Font;
  const std::vector<PlacedSign>& m_Signs;
  Vec2 m_Effect;
};

float FirstBaseLine(const Paragraph& paragraph, TextPlace place, float size, const Rect& rect) {
  const Font& font = paragraph.GetFont();
  const float scale = paragraph.Lines().front().scale;
  const float height = paragraph.Size().y;
  switch (place) {
    case TextPlace::Top:
      return rect.Max().y - font.ascent * scale * size;
    case TextPlace::Bottom:
      return rect.y + (height - font.ascent * scale) * size;
    case TextPlace::Middle:
      // In the middle stands what the eye sees: capitals at the top, the last base line below.
      const float toLastBaseLine = height - (font.ascent + font.descent) * scale;
      return rect.Center().y + (toLastBaseLine - font.capHeight * scale) / 2 * size;
  }
}

}  // namespace

TextPicture LayOutText(std::string_view text, const TextStyle& style, const Rect& rect) {
  Paragraph paragraph(text, style);
  const float size = paragraph.Fit(rect.Size());
  const Font& font = paragraph.GetFont();
  TextPicture picture;
  picture.fontSize = size;
  picture.size = paragraph.Size() * size;
  picture.lines = int(paragraph.Lines().size());
  picture.parts.push_back({{}, font.texture, font.material});

  std::vector<PlacedSign> signs;
  float y = FirstBaseLine(paragraph, style.place, size, rect);
  for (const Paragraph::Line& line : paragraph.Lines()) {
    if (&line != &paragraph.Lines().front()) y -= paragraph.LineHeight(line) * size;
    const float toSide = style.align == TextAlign::Left    ? 0
                         : style.align == TextAlign::Right ? 1
                                                           : 0.5f;
    float x = rect.x + (rect.width - line.width * size) * toSide;
    for (size_t i = line.first; i < line.last; ++i) {
      const TextItem& item = paragraph.Items()[i];
      const float itemSize = size * item.scale;
      const float advance = paragraph.Advance(i) * size;
      if (item.sprite) {
        // As high as the font size, around the middle of the capitals.
        const Rect place = {x, y + (font.capHeight * itemSize - itemSize) / 2, advance, itemSize};
        if (picture.parts.size() == 1 || picture.parts.back().texture != item.sprite->texture) {
          picture.parts.push_back({{}, item.sprite->texture, nullptr});
        }
        AddSprite(picture.parts.back().mesh, *item.sprite, place);
      } else if (const Font::Glyph& glyph = font.Find(item.sign); !glyph.quad.IsEmpty()) {
        PlacedSign sign = {&glyph, {x, y}, itemSize, 1, &item.color};
        if (style.equalDigits && item.IsDigit()) {
          // A wide 0 is condensed, a narrow 1 stands in the middle.
          sign.stretch = std::min(font.digitWidth / glyph.advance, 1.0f);
          sign.pen.x += (font.digitWidth - glyph.advance * sign.stretch) / 2 * itemSize;
        }
        signs.push_back(sign);
      }
      x += advance;
    }
  }

  TextMesh mesh(picture.parts.front().mesh, font, signs);
  for (const TextShadow& shadow : style.shadows) {
    mesh.AddLayer(shadow.offset, style.outline, shadow.softness, shadow.color);
  }
  if (style.outline > 0) mesh.AddLayer({}, style.outline, 0, style.outlineColor);
  mesh.AddFill(style);
  return picture;
}

Vec2 MeasureText(std::string_view text, const TextStyle& style, float maxWidth) {
  Paragraph paragraph(text, style);
  paragraph.Break(style.wrap ? maxWidth / style.size : 1e6f);
  return paragraph.Size() * style.size;
}

}  // namespace engine
