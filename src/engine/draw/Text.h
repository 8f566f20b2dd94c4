#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Material.h"
#include "engine/draw/Mesh.h"

namespace engine {

enum class TextAlign { Left, Center, Right };
enum class TextPlace { Top, Middle, Bottom };

// One copy of the text below it: a hard shadow, a soft one, or a glow (no offset).
struct TextShadow {
  Vec2 offset;
  float softness = 0;
  Color color = {0, 0, 0, 0.5f};
  void DescribeTo(auto& fields) {
    fields.Add("Offset", offset);
    fields.Add("Softness", softness);
    fields.Add("Color", color);
  }
};

// Lengths other than `size` are fractions of it, so that a style serves all sizes.
struct TextStyle {
  std::string font = "Fredoka";
  float size = 32;
  float minSize = 0;  // above 0 the text shrinks down to it to fit the rectangle
  Color color;
  std::vector<Color> gradient;  // from the top of the capitals to the base line, evenly spaced
  float outline = 0;
  Color outlineColor = {0, 0, 0, 1};
  std::vector<TextShadow> shadows;  // the lowest first
  float letterSpacing = 0;
  float lineSpacing = 1;     // times the font's own
  bool wrap = true;          // breaks lines at spaces to fit the width
  bool equalDigits = false;  // for amounts that count: their width does not jump
  TextAlign align = TextAlign::Center;
  TextPlace place = TextPlace::Middle;

  void DescribeTo(auto& fields) {
    fields.Add("Font", font);
    fields.Add("Size", size);
    fields.Add("MinSize", minSize);
    fields.Add("Color", color);
    fields.Add("Gradient", gradient);
    fields.Add("Outline", outline);
    fields.Add("OutlineColor", outlineColor);
    fields.Add("Shadows", shadows);
    fields.Add("LetterSpacing", letterSpacing);
    fields.Add("LineSpacing", lineSpacing);
    fields.Add("Wrap", wrap);
    fields.Add("EqualDigits", equalDigits);
    fields.Add("Align", align);
    fields.Add("Place", place);
  }
};

// A text ready to draw: add its parts to a DrawList in order.
struct TextPicture {
  struct Part {
    Mesh mesh;
    std::shared_ptr<Texture> texture;
    std::shared_ptr<Material> material;
  };
  std::vector<Part> parts;
  Vec2 size;           // of the lines, without shadows and outlines
  float fontSize = 0;  // what minSize led to
  int lines = 0;
};

// Sets the text into a rectangle. It may hold tags: <color=#FFCF4D>, <size=40> or <size=70%>, both
// ended by </color> and </size>; <sprite=NAME> for an inline picture; <br>. Others show as written.
TextPicture LayOutText(std::string_view text, const TextStyle& style, const Rect& rect);

// The size that the text needs when lines may be this wide.
Vec2 MeasureText(std::string_view text, const TextStyle& style, float maxWidth = 1e6f);

}  // namespace engine
