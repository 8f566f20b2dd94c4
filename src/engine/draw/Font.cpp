#include "engine/draw/Font.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"

namespace engine {
namespace {

// Stands for signs that a font lacks.
constexpr char32_t kReplacement = 0xFFFD;
// Its signs complete those of the other fonts.
constexpr const char* kFallback = "DejaVu Sans";

uint64_t PairKey(char32_t left, char32_t right) { return uint64_t(left) << 32 | right; }

// The members of fonts.json.
struct FieldAtlas {
  std::string file;
  int width = 0, height = 0, spread = 0;
  void DescribeTo(Fields& fields) {
    fields.Add("File", file);
    fields.Add("Width", width);
    fields.Add("Height", height);
    fields.Add("Spread", spread);
  }
};

// Given as a list of these values.
struct StoredGlyph {
  uint32_t sign = 0;
  float advance = 0;
  float x = 0, y = 0, width = 0, height = 0;  // in the texture
  float left = 0, top = 0;                    // from the pen, in pixels of the texture
  void DescribeTo(Fields& fields) {
    fields.Add("Sign", sign);
    fields.Add("Advance", advance);
    fields.Add("X", x);
    fields.Add("Y", y);
    fields.Add("Width", width);
    fields.Add("Height", height);
    fields.Add("Left", left);
    fields.Add("Top", top);
  }
};

struct StoredPair {
  uint32_t left = 0, right = 0;
  float kerning = 0;
  void DescribeTo(Fields& fields) {
    fields.Add("Left", left);
    fields.Add("Right", right);
    fields.Add("Kerning", kerning);
  }
};

struct StoredFont {
  std::string name;
  size_t atlas = 0;
  float size = 0, ascent = 0, descent = 0, lineHeight = 0, capHeight = 0;
  std::vector<StoredGlyph> glyphs;
  std::vector<StoredPair> kerning;
  void DescribeTo(Fields& fields) {
    fields.Add("Name", name);
    fields.Add("Atlas", atlas);
    fields.Add("Size", size);
    fields.Add("Ascent", ascent);
    fields.Add("Descent", descent);
    fields.Add("LineHeight", lineHeight);
    fields.Add("CapHeight", capHeight);
    fields.Add("Glyphs", glyphs);
    fields.Add("Kerning", kerning);
  }
};

struct FontIndex {
  std::vector<FieldAtlas> atlases;
  std::vector<StoredFont> fonts;
  void DescribeTo(Fields& fields) {
    fields.Add("Atlases", atlases);
    fields.Add("Fonts", fonts);
  }
};

std::shared_ptr<Font> MakeFont(const StoredFont& stored, std::shared_ptr<Texture> texture,
                               std::shared_ptr<Material> material) {
  auto font = Make<Font>();
  font->name = stored.name;
  font->fieldSize = stored.size;
  font->ascent = stored.ascent;
  font->descent = stored.descent;
  font->lineHeight = stored.lineHeight;
  font->capHeight = stored.capHeight;
  const Vec2 size = texture->Size();
  float widestDigit = 0, allDigits = 0;
  for (const StoredGlyph& glyph : stored.glyphs) {
    const Vec2 corner = Vec2(glyph.x, glyph.y), extent = Vec2(glyph.width, glyph.height);
    font->glyphs[glyph.sign] = {
        Rect(glyph.left / stored.size, (glyph.top - glyph.height) / stored.size,
             glyph.width / stored.size, glyph.height / stored.size),
        Rect::FromCorners(Vec2(corner.x, corner.y + extent.y) / size,
                          Vec2(corner.x + extent.x, corner.y) / size),
        glyph.advance};
    if (glyph.sign >= '0' && glyph.sign <= '9') {
      widestDigit = std::max(widestDigit, glyph.advance);
      allDigits += glyph.advance;
    }
  }
  // Cells as wide as the widest digit would leave holes around a 1.
  font->digitWidth = (widestDigit + allDigits / 10) / 2;
  for (const StoredPair& pair : stored.kerning) {
    font->kerning[PairKey(pair.left, pair.right)] = pair.kerning;
  }
  font->texture = std::move(texture);
  font->material = std::move(material);
  return font;
}

}  // namespace

const Font::Glyph& Font::Find(char32_t sign) const {
  static const Glyph none;
  auto found = glyphs.find(sign);
  if (found == glyphs.end()) found = glyphs.find(kReplacement);
  return found == glyphs.end() ? none : found->second;
}

float Font::Kerning(char32_t left, char32_t right) const {
  const auto found = kerning.find(PairKey(left, right));
  return found == kerning.end() ? 0 : found->second;
}

FontStore& FontStore::Main() {
  static FontStore store;
  return store;
}

void FontStore::Load(const std::filesystem::path& index) {
  const auto content = FromJson<FontIndex>(ReadFile(index), index.string(), JsonUse::Content);
  std::vector<std::shared_ptr<Texture>> textures;
  std::vector<std::shared_ptr<Material>> materials;
  for (const FieldAtlas& atlas : content.atlases) {
    textures.push_back(
        Make<Texture>(index.parent_path() / atlas.file, atlas.width, atlas.height, 1, 1));
    materials.push_back(Make<Material>("text"));
    materials.back()->Set("Spread", float(atlas.spread));
  }
  for (const StoredFont& stored : content.fonts) {
    if (stored.atlas >= textures.size() || !(stored.size > 0)) {
      LogWarning("{}: the font {} has no atlas or no size", index.string(), stored.name);
      continue;
    }
    auto font = MakeFont(stored, textures[stored.atlas], materials[stored.atlas]);
    const auto [place, added] = m_Fonts.try_emplace(stored.name, font);
    if (!added) place->second->large = font;
  }
  const auto fallback = m_Fonts.find(kFallback);
  if (fallback == m_Fonts.end()) return;
  for (const auto& [name, font] : m_Fonts) {
    if (font != fallback->second && font->texture == fallback->second->texture) {
      font->glyphs.insert(fallback->second->glyphs.begin(), fallback->second->glyphs.end());
    }
  }
}

std::set<std::shared_ptr<Texture>> FontStore::GetTextures() const {
  std::set<std::shared_ptr<Texture>> textures;
  for (const auto& [name, font] : m_Fonts) {
    textures.insert(font->texture);
    if (font->large) textures.insert(font->large->texture);
  }
  return textures;
}

std::shared_ptr<Font> FontStore::Find(const std::string& name) {
  const auto found = m_Fonts.find(name);
  if (found != m_Fonts.end()) return found->second;
  LogWarning("The font \"{}\" is missing", name);
  return m_Fonts[name] = m_Fonts.empty() ? Make<Font>() : m_Fonts.begin()->second;
}

}  // namespace engine
