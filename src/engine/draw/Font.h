#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <unordered_map>

#include "engine/draw/Material.h"
#include "engine/draw/Texture.h"

namespace engine {

// The signs of one face as distance fields. All lengths are fractions of the font size, y up.
class Font final : public Object {
 public:
  struct Glyph {
    Rect quad;  // from the pen on the base line, with the field's margin; empty for a space
    Rect uv;    // its height is negative, as uvs grow downwards
    float advance = 0;
  };

  std::string name;
  std::shared_ptr<Texture> texture;
  std::shared_ptr<Material> material;
  float fieldSize = 64;  // the font size at which a pixel of the texture is one on the screen
  float ascent = 0, descent = 0, lineHeight = 0, capHeight = 0;
  float digitWidth = 0;  // of a cell that holds any digit
  std::unordered_map<char32_t, Glyph> glyphs;
  std::unordered_map<uint64_t, float> kerning;
  std::shared_ptr<Font> large;  // the same face with a finer field but fewer signs, or null

  // For a sign that the font lacks, the one that stands for it.
  const Glyph& Find(char32_t sign) const;
  float Kerning(char32_t left, char32_t right) const;
};

// Fonts by name: "Lilita One" for titles, numbers and buttons, "Fredoka" for sentences.
class FontStore {
 public:
  // The one that texts ask.
  static FontStore& Main();

  // Adds what a fonts.json lists, made by tools/fonts; the textures lie beside it.
  void Load(const std::filesystem::path& index);

  // Never null: a missing font is logged once, and the first one stands in for it.
  std::shared_ptr<Font> Find(const std::string& name);
  // All that texts are drawn from.
  std::set<std::shared_ptr<Texture>> GetTextures() const;

 private:
  std::map<std::string, std::shared_ptr<Font>> m_Fonts;
};

}  // namespace engine
