#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/draw/Texture.h"

namespace engine {

// The glyphs of one face as distance fields. All lengths are fractions of the font size, y up.
class Font final : public Object {
 public:
  struct Glyph {
    Rect quad;  // from the pen on the base line, with the field's margin; empty for a space
    Rect uv;
    float advance = 0;
  };

  std::string name;
  std::shared_ptr<Texture> texture;
  float ascent = 0, descent = 0, lineHeight = 0, capHeight = 0;
  float spread = 0;      // how far the field reaches beyond the outline
  float digitWidth = 0;  // the widest digit, for cells of equal width
  std::unordered_map<char32_t, Glyph> glyphs;
  std::unordered_map<uint64_t, float> kerning;

  // Null if the font lacks the sign and has no box to show in its place.
  const Glyph* Find(char32_t sign) const;
  float Kerning(char32_t left, char32_t right) const;
};

// Fonts by name: "Lilita One" for titles, numbers and buttons, "Fredoka" for sentences.
class FontStore {
 public:
  static FontStore& Main();

  // Adds all fonts of a folder that tools/fonts made.
  void Load(const std::filesystem::path& folder);
  void Add(std::shared_ptr<Font> font);

  // The finer one of two atlases for large sizes. Never null once a font was loaded: an unknown
  // name is logged once and gives the first.
  std::shared_ptr<Font> Find(const std::string& name, float size);

 private:
  std::multimap<std::string, std::shared_ptr<Font>> m_Fonts;
};

}  // namespace engine
