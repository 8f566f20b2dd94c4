#include "engine/draw/Paragraph.h"

#include <algorithm>

namespace engine {
namespace {

// From this size on, edges of the ordinary distance field look soft.
constexpr float kLargeText = 120;

bool IsSpace(const TextItem& item) { return item.sign == ' ' && !item.sprite; }

}  // namespace

Paragraph::Paragraph(std::string_view text, const TextStyle& style)
    : m_Style(style),
      m_Items(ReadTaggedText(text, style.size)),
      m_Font(FontStore::Main().Find(style.font)) {
  if (style.size <= kLargeText || !m_Font->large) return;
  const bool isComplete = std::ranges::all_of(m_Items, [this](const TextItem& item) {
    return item.sprite || item.sign == '\n' || m_Font->large->glyphs.contains(item.sign);
  });
  if (isComplete) m_Font = m_Font->large;
}

void Paragraph::Break(float width) {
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
    const bool isFull = x - m_Style.letterSpacing * m_Items[i].scale > width;
    if (isFull && !IsSpace(m_Items[i]) && space > first) {
      AddLine(first, space, widthAtSpace);
      i = space;
      first = space = i + 1;
      x = 0;
    }
  }
}

void Paragraph::AddLine(size_t first, size_t last, float width) {
  float scale = first == last ? 1 : 0;
  for (size_t i = first; i < last; ++i) scale = std::max(scale, m_Items[i].scale);
  // What stands between letters does not follow the last one.
  if (first < last) width -= m_Style.letterSpacing * m_Items[last - 1].scale;
  m_Lines.push_back({first, last, width, scale});
}

float Paragraph::Fit(Vec2 size) {
  // What MeasureText gave must fit in again, whatever became of its last digits on the way.
  size += {0.05f, 0.05f};
  const auto fits = [&](float fontSize) {
    Break(m_Style.wrap ? size.x / fontSize : 1e6f);
    const Vec2 needed = Size() * fontSize;
    return needed.x <= size.x && needed.y <= size.y;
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

float Paragraph::Advance(size_t i) const {
  const TextItem& item = m_Items[i];
  if (item.sprite) return item.sprite->size.x / item.sprite->size.y * item.scale;
  float advance = m_Font->digitWidth;
  if (!m_Style.equalDigits || !item.IsDigit()) {
    const char32_t next = i + 1 < m_Items.size() ? m_Items[i + 1].sign : 0;
    advance = m_Font->Find(item.sign).advance + m_Font->Kerning(item.sign, next);
  }
  return (advance + m_Style.letterSpacing) * item.scale;
}

float Paragraph::LineHeight(const Line& line) const {
  return m_Font->lineHeight * m_Style.lineSpacing * line.scale;
}

Vec2 Paragraph::Size() const {
  Vec2 size = {0, (m_Font->ascent + m_Font->descent) * m_Lines.front().scale};
  for (const Line& line : m_Lines) {
    size.x = std::max(size.x, line.width);
    if (&line != &m_Lines.front()) size.y += LineHeight(line);
  }
  return size;
}

}  // namespace engine
