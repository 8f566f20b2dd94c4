#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/draw/Font.h"
#include "engine/draw/Text.h"
#include "engine/draw/TextTags.h"

namespace engine {

// A text broken into lines, for LayOutText. Lengths are fractions of the font size where nothing
// else is said, so that the size can be chosen last.
class Paragraph {
 public:
  struct Line {
    size_t first = 0, last = 0;  // items; the last one is not included
    float width = 0;
    float scale = 1;  // of its largest item
  };

  Paragraph(std::string_view text, const TextStyle& style);

  // At spaces; a word that is too long for a line sticks out.
  void Break(float width);
  // Breaks the lines for the largest font size that fits into `size` pixels, and returns it.
  float Fit(Vec2 size);

  const Font& GetFont() const { return *m_Font; }
  const std::vector<TextItem>& Items() const { return m_Items; }
  const std::vector<Line>& Lines() const { return m_Lines; }

  // How far the pen moves on at this item.
  float Advance(size_t item) const;
  // From the base line above to that of this line.
  float LineHeight(const Line& line) const;
  Vec2 Size() const;

 private:
  void AddLine(size_t first, size_t last, float width);

  const TextStyle& m_Style;
  std::vector<TextItem> m_Items;
  std::shared_ptr<Font> m_Font;
  std::vector<Line> m_Lines;
};

}  // namespace engine
