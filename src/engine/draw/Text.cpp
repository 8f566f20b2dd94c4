#include "engine/draw/Text.h"

#include <algorithm>
#include <array>
#include <span>

#include "engine/draw/Font.h"
#include "engine/draw/TextTags.h"

namespace engine {
namespace {

// From this size on, edges of the ordinary distance field look soft.
constexpr float kLargeText = 120;

struct Line {
  size_t first = 0, last = 0;  // items; the last one is not included
  float width = 0;
  float scale = 1;  // of its largest item
};

bool IsSpace(const TextItem& item) { return item.sign == ' ' && !item.sprite; }
bool IsDigit(const TextItem& item) { return item.sign >= '0' && item.sign <= '9'; }

// A text broken into lines. All lengths are fractions of the font size, so that the size can be
// chosen last.
class Paragraph {
 public:
  Paragraph(std::string_view text, const TextStyle& style)
      : m_Style(style),
        m_Items(ReadTaggedText(text, style.size)),
        m_Font(FontStore::Main().Find(style.font)) {
    if (style.size <= kLargeText || !m_Font->large) return;
    const bool complete = std::ranges::all_of(m_Items, [this](const TextItem& item) {
      return item.sprite || item.sign == '\n' || m_Font->large->glyphs.contains(item.sign);
    });
    if (complete) m_Font = m_Font->large;
  }

  const Font& GetFont() const { return *m_Font; }
  const std::vector<TextItem>& Items() const { return m_Items; }
  const std::vector<Line>& Lines() const { return m_Lines; }

  // How far the pen moves on at this item.
  float Advance(size_t i) const {
    const TextItem& item = m_Items[i];
    if (item.sprite) return item.sprite->size.x / item.sprite->size.y * item.scale;
    if (m_Style.equalDigits && IsDigit(item)) {
      return (m_Font->digitWidth + m_Style.letterSpacing) * item.scale;
    }
    const float kerning =
        i + 1 < m_Items.size() ? m_Font->Kerning(item.sign, m_Items[i + 1].sign) : 0;
    return (m_Font->Find(item.sign).advance + kerning + m_Style.letterSpacing) * item.scale;
  }

  // At spaces; a word that is too long for a line sticks out.
  void Break(float width) {
    m_Lines.clear();
    size_t first = 0, space = 0;
    float x = 0, widthAtSpace = 0;
    for (size_t i = 0; i <= m_Items.size(); ++i) {
      if (i == m_Items.size() || m_Items[i].sign == '\n') {
        AddLine(first, i, x);
        first = space = i + 1;
        x = 0;
        continue;
      }
      if (IsSpace(m_Items[i])) {
        space = i;
        widthAtSpace = x;
      }
      x += Advance(i);
      if (x > width && !IsSpace(m_Items[i]) && space > first) {
        AddLine(first, space, widthAtSpace);
        i = space;
        first = space = i + 1;
        x = 0;
      }
    }
  }

  float Width() const {
    float width = 0;
    for (const Line& line : m_Lines) width = std::max(width, line.width);
    return width;
  }
  // From the base line above to that of this line.
  float LineHeight(const Line& line) const {
    return m_Font->lineHeight * m_Style.lineSpacing * line.scale;
  }
  float Height() const {
    float height = (m_Font->ascent + m_Font->descent) * m_Lines.front().scale;
    for (size_t i = 1; i < m_Lines.size(); ++i) height += LineHeight(m_Lines[i]);
    return height;
  }

  // Breaks the lines for the largest font size that fits, and returns it.
  float Fit(Vec2 size) {
    const auto fits = [&](float fontSize) {
      Break(m_Style.wrap ? size.x / fontSize : 1e6f);
      return Width() * fontSize <= size.x && Height() * fontSize <= size.y;
    };
    if (fits(m_Style.size) || m_Style.minSize <= 0) return m_Style.size;
    float low = std::min(m_Style.minSize, m_Style.size), high = m_Style.size;
    for (int i = 0; i < 8; ++i) {
      const float middle = (low + high) / 2;
      (fits(middle) ? low : high) = middle;
    }
    fits(low);
    return low;
  }

 private:
  void AddLine(size_t first, size_t last, float width) {
    float scale = first == last ? 1 : 0;
    for (size_t i = first; i < last; ++i) scale = std::max(scale, m_Items[i].scale);
    // What stands between letters does not follow the last one.
    if (first < last) width -= m_Style.letterSpacing * m_Items[last - 1].scale;
    m_Lines.push_back({first, last, width, scale});
  }

  const TextStyle& m_Style;
  std::vector<TextItem> m_Items;
  std::shared_ptr<Font> m_Font;
  std::vector<Line> m_Lines;
};

// A sign at its place.
struct Placed {
  const Font::Glyph* glyph;
  Vec2 pen;
  float size;
  const std::optional<Color>* color;
};

// Turns placed signs into triangles: one call for each layer, the lowest first, since an outline
// drawn sign by sign would cover the sign before.
class TextMesh {
 public:
  TextMesh(Mesh& mesh, const Font& font, const std::vector<Placed>& signs)
      : m_Mesh(mesh), m_Font(font), m_Signs(signs) {}

  // `grow` and `softness` as fractions of the font size.
  void AddLayer(Vec2 offset, float grow, float softness, Color32 color) {
    m_Effect = Vec2(grow, softness) * m_Font.fieldSize;
    for (const Placed& sign : m_Signs) {
      const Rect& quad = sign.glyph->quad;
      const std::array<Row, 2> rows = {{{quad.Max().y, color}, {quad.y, color}}};
      AddRows(sign, offset * sign.size, rows);
    }
  }

  void AddFill(const TextStyle& style) {
    m_Effect = {};
    const std::vector<Color>& gradient = style.gradient;
    std::vector<Row> rows;
    for (const Placed& sign : m_Signs) {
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
  void AddRows(const Placed& sign, Vec2 offset, std::span<const Row> rows) {
    const Rect& quad = sign.glyph->quad;
    const Rect& uv = sign.glyph->uv;
    const uint32_t first = uint32_t(m_Mesh.vertices.size());
    for (const Row& row : rows) {
      const float v = uv.y + uv.height * (row.y - quad.y) / quad.height;
      const Vec2 left = sign.pen + offset + Vec2(quad.x, row.y) * sign.size;
      m_Mesh.vertices.push_back({left, {uv.x, v}, m_Effect, row.color});
      m_Mesh.vertices.push_back(
          {{left.x + quad.width * sign.size, left.y}, {uv.x + uv.width, v}, m_Effect, row.color});
    }
    for (uint32_t i = first; i + 2 < m_Mesh.vertices.size(); i += 2) {
      m_Mesh.indices.insert(m_Mesh.indices.end(), {i, i + 1, i + 2, i + 1, i + 3, i + 2});
    }
  }

  Mesh& m_Mesh;
  const Font& m_Font;
  const std::vector<Placed>& m_Signs;
  Vec2 m_Effect;
};

}  // namespace

TextPicture LayOutText(std::string_view text, const TextStyle& style, const Rect& rect) {
  Paragraph paragraph(text, style);
  const Font& font = paragraph.GetFont();
  TextPicture picture;
  const float size = picture.fontSize = paragraph.Fit(rect.Size());
  picture.size = Vec2(paragraph.Width(), paragraph.Height()) * size;
  picture.lines = int(paragraph.Lines().size());
  picture.parts.push_back({{}, font.texture, font.material});

  // In the middle stands what the eye sees: from the top of the capitals to the last base line.
  const Line& firstLine = paragraph.Lines().front();
  const float aboveFirst = font.ascent * firstLine.scale * size;
  const float belowFirst = picture.size.y - aboveFirst - font.descent * firstLine.scale * size;
  float y = style.place == TextPlace::Top ? rect.Max().y - aboveFirst
            : style.place == TextPlace::Bottom
                ? rect.y + picture.size.y - aboveFirst
                : rect.Center().y + (belowFirst - font.capHeight * firstLine.scale * size) / 2;
  const float toSide = style.align == TextAlign::Left     ? 0
                       : style.align == TextAlign::Center ? 0.5f
                                                          : 1;

  std::vector<Placed> signs;
  for (const Line& line : paragraph.Lines()) {
    if (&line != &firstLine) y -= paragraph.LineHeight(line) * size;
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
        const bool cell = style.equalDigits && IsDigit(item);
        const float inCell = cell ? (font.digitWidth - glyph.advance) / 2 * itemSize : 0;
        signs.push_back({&glyph, {x + inCell, y}, itemSize, &item.color});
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
  return Vec2(paragraph.Width(), paragraph.Height()) * style.size;
}

}  // namespace engine
