// Makes the game's font atlases: velmora_fonts PACKAGES FOLDER
// PACKAGES is the folder node_modules with the fonts; FOLDER gets fonts.json and one NAME.sdf for
// each atlas. Font.cpp reads them.

#include <fmt/format.h>
#include <ft2build.h>
#include <harfbuzz/hb-ft.h>
#include <harfbuzz/hb.h>
#include <stb/stb_rect_pack.h>

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <fstream>
#include <set>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include FT_FREETYPE_H
#include FT_MODULE_H

namespace {

using SignRange = std::pair<char32_t, char32_t>;

constexpr SignRange kPrintable = {0x20, 0x7E};
constexpr SignRange kEverything = {0x20, 0xFFFF};

// What neither game font has: names and prices from other countries, and signs.
const std::vector<SignRange> kFallbackSigns = {
    {0x20, 0x7E},     {0xA0, 0x17F},    {0x218, 0x21B},   {0x384, 0x3CE},   {0x400, 0x45F},
    {0x490, 0x491},   {0x2010, 0x2026}, {0x2030, 0x203A}, {0x20A0, 0x20BF}, {0x2122, 0x2122},
    {0x2190, 0x2199}, {0x21BA, 0x21BB}, {0x2212, 0x2212}, {0x221A, 0x221E}, {0x2248, 0x2248},
    {0x2260, 0x2265}, {0x25A0, 0x25A1}, {0x25B2, 0x25B2}, {0x25B6, 0x25B6}, {0x25BA, 0x25BC},
    {0x25C0, 0x25C0}, {0x25C4, 0x25CF}, {0x2605, 0x2606}, {0x2660, 0x266B}, {0x2713, 0x2718},
    {0xFFFD, 0xFFFD}};

struct Face {
  std::string name;
  std::vector<std::string> files;  // a sign comes from the first that has it
  std::vector<SignRange> signs;
};

struct Atlas {
  std::string name;
  int size;    // of the font, in pixels
  int spread;  // how far the distance field reaches
  int width;
  std::vector<Face> faces;
};

struct Glyph {
  char32_t sign = 0;
  double advance = 0;
  int left = 0, top = 0;  // of the bitmap, from the pen on the base line
  int width = 0, height = 0;
  std::vector<uint8_t> pixels;
  stbrp_rect place{};
};

struct FontData {
  double ascent = 0, descent = 0, lineHeight = 0, capHeight = 0;
  std::vector<Glyph> glyphs;
  std::string kerning;
};

void Check(int error, const std::string& what) {
  if (error) throw std::runtime_error(fmt::format("{} (FreeType error {})", what, error));
}

class FontReader {
 public:
  FontReader(const Atlas& atlas) : m_Size(atlas.size) {
    Check(FT_Init_FreeType(&m_Library), "FreeType does not start");
    Check(FT_Property_Set(m_Library, "sdf", "spread", &atlas.spread), "no distance fields");
  }
  ~FontReader() { FT_Done_FreeType(m_Library); }

  FontData Read(const Face& face) {
    FontData data;
    std::set<char32_t> done;
    for (const std::string& file : face.files) ReadFile(file, face.signs, done, data);
    return data;
  }

 private:
  void ReadFile(const std::string& file, const std::vector<SignRange>& signs,
                std::set<char32_t>& done, FontData& data) {
    FT_Face face = nullptr;
    Check(FT_New_Face(m_Library, file.c_str(), 0, &face), file);
    Check(FT_Set_Pixel_Sizes(face, 0, unsigned(m_Size)), file);
    const double em = 64.0 * m_Size;
    if (done.empty()) {
      data.ascent = double(face->size->metrics.ascender) / em;
      data.descent = -double(face->size->metrics.descender) / em;
      data.lineHeight = double(face->size->metrics.height) / em;
      Check(FT_Load_Char(face, 'H', FT_LOAD_NO_HINTING), file + " has no H");
      data.capHeight = double(face->glyph->metrics.horiBearingY) / em;
    }
    std::vector<char32_t> added;
    unsigned index = 0;
    for (char32_t sign = char32_t(FT_Get_First_Char(face, &index)); index;
         sign = char32_t(FT_Get_Next_Char(face, sign, &index))) {
      const bool wanted = std::any_of(signs.begin(), signs.end(), [sign](const SignRange& range) {
        return sign >= range.first && sign <= range.second;
      });
      if (!wanted || !done.insert(sign).second) continue;
      added.push_back(sign);
      data.glyphs.push_back(ReadGlyph(face, index, sign));
    }
    AddKerning(face, added, em, data.kerning);
    FT_Done_Face(face);
  }

  static Glyph ReadGlyph(FT_Face face, unsigned index, char32_t sign) {
    Check(FT_Load_Glyph(face, index, FT_LOAD_NO_HINTING),
          fmt::format("sign {:#x}", uint32_t(sign)));
    const FT_GlyphSlot slot = face->glyph;
    Glyph glyph;
    glyph.sign = sign;
    glyph.advance = double(slot->linearHoriAdvance) / 65536 / face->size->metrics.y_ppem;
    if (slot->outline.n_points == 0) return glyph;  // a space
    Check(FT_Render_Glyph(slot, FT_RENDER_MODE_SDF), fmt::format("sign {:#x}", uint32_t(sign)));
    const FT_Bitmap& bitmap = slot->bitmap;
    glyph.left = slot->bitmap_left;
    glyph.top = slot->bitmap_top;
    glyph.width = int(bitmap.width);
    glyph.height = int(bitmap.rows);
    for (int y = 0; y < glyph.height; ++y) {
      const uint8_t* row = bitmap.buffer + y * bitmap.pitch;
      glyph.pixels.insert(glyph.pixels.end(), row, row + glyph.width);
    }
    return glyph;
  }

  // The game sets text sign by sign, so each pair's distance is measured here once.
  static void AddKerning(FT_Face face, const std::vector<char32_t>& signs, double em,
                         std::string& pairs) {
    hb_font_t* font = hb_ft_font_create_referenced(face);
    hb_ft_font_set_load_flags(font, FT_LOAD_NO_HINTING);
    hb_buffer_t* buffer = hb_buffer_create();
    const auto width = [&](uint32_t left, uint32_t right, bool withKerning) {
      const uint32_t pair[] = {left, right};
      const hb_feature_t features[] = {{HB_TAG('k', 'e', 'r', 'n'), withKerning, 0, unsigned(-1)},
                                       {HB_TAG('l', 'i', 'g', 'a'), 0, 0, unsigned(-1)}};
      hb_buffer_clear_contents(buffer);
      hb_buffer_add_utf32(buffer, pair, 2, 0, 2);
      hb_buffer_guess_segment_properties(buffer);
      hb_shape(font, buffer, features, 2);
      unsigned count = 0;
      const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
      int sum = 0;
      for (unsigned i = 0; i < count; ++i) sum += places[i].x_advance;
      return sum;
    };
    for (const char32_t left : signs) {
      for (const char32_t right : signs) {
        const double kerning = (width(left, right, true) - width(left, right, false)) / em;
        if (std::abs(kerning) < 0.002) continue;
        pairs += fmt::format("{}[{},{},{:.4f}]", pairs.empty() ? "" : ",", uint32_t(left),
                             uint32_t(right), kerning);
      }
    }
    hb_buffer_destroy(buffer);
    hb_font_destroy(font);
  }

  FT_Library m_Library = nullptr;
  int m_Size;
};

// Returns the atlas's height.
int Pack(std::vector<FontData>& fonts, int width) {
  constexpr int kGap = 1;
  std::vector<stbrp_rect> rects;
  for (const FontData& font : fonts) {
    for (const Glyph& glyph : font.glyphs) {
      rects.push_back({int(rects.size()), glyph.width + kGap, glyph.height + kGap, 0, 0, 0});
    }
  }
  std::vector<stbrp_node> nodes{size_t(width)};
  stbrp_context context;
  stbrp_init_target(&context, width, 1 << 14, nodes.data(), width);
  if (!stbrp_pack_rects(&context, rects.data(), int(rects.size()))) {
    throw std::runtime_error("the glyphs do not fit into the atlas");
  }
  int height = 0;
  auto rect = rects.begin();
  for (FontData& font : fonts) {
    for (Glyph& glyph : font.glyphs) {
      glyph.place = *rect++;
      height = std::max(height, glyph.place.y + glyph.height);
    }
  }
  return height;
}

std::string Describe(const Face& face, const FontData& font, int atlas, int size) {
  std::string glyphs;
  for (const Glyph& glyph : font.glyphs) {
    glyphs += fmt::format("{}[{},{:.4f},{},{},{},{},{},{}]", glyphs.empty() ? "" : ",\n",
                          uint32_t(glyph.sign), glyph.advance, glyph.place.x, glyph.place.y,
                          glyph.width, glyph.height, glyph.left, glyph.top);
  }
  return fmt::format(
      "{{\"Name\":\"{}\",\"Atlas\":{},\"Size\":{},\"Ascent\":{:.4f},\"Descent\":{:.4f},"
      "\"LineHeight\":{:.4f},\"CapHeight\":{:.4f},\n\"Glyphs\":[{}],\n\"Kerning\":[{}]}}",
      face.name, atlas, size, font.ascent, font.descent, font.lineHeight, font.capHeight, glyphs,
      font.kerning);
}

void MakeFonts(const std::string& packages, const std::string& folder) {
  const auto files = [&](const std::string& package, int weight) {
    std::vector<std::string> list;
    for (const char* part : {"latin", "latin-ext"}) {
      list.push_back(fmt::format("{0}/@fontsource/{1}/files/{1}-{2}-{3}-normal.woff", packages,
                                 package, part, weight));
    }
    return list;
  };
  const Face title = {"Lilita One", files("lilita-one", 400), {kEverything}};
  const Face sentence = {"Fredoka", files("fredoka", 600), {kEverything}};
  const Face fallback = {
      "DejaVu Sans", {"/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf"}, kFallbackSigns};
  const Face largeTitle = {title.name, title.files, {kPrintable}};
  // All faces of a size share one texture, so that a text with a fallback sign stays one piece.
  const std::vector<Atlas> atlases = {{"text", 64, 8, 2048, {title, sentence, fallback}},
                                      {"title", 128, 10, 1536, {largeTitle}}};

  std::string atlasList, fontList;
  for (size_t i = 0; i < atlases.size(); ++i) {
    const Atlas& atlas = atlases[i];
    FontReader reader(atlas);
    std::vector<FontData> fonts;
    for (const Face& face : atlas.faces) fonts.push_back(reader.Read(face));
    const int height = Pack(fonts, atlas.width);

    std::string pixels(size_t(atlas.width) * height, '\0');
    for (const FontData& font : fonts) {
      for (const Glyph& glyph : font.glyphs) {
        for (int y = 0; y < glyph.height; ++y) {
          std::copy_n(glyph.pixels.data() + size_t(y) * glyph.width, glyph.width,
                      pixels.data() + size_t(glyph.place.y + y) * atlas.width + glyph.place.x);
        }
      }
    }
    const std::string file = atlas.name + ".sdf";
    std::ofstream(folder + "/" + file, std::ios::binary) << pixels;
    atlasList += fmt::format("{}{{\"File\":\"{}\",\"Width\":{},\"Height\":{},\"Spread\":{}}}",
                             i ? "," : "", file, atlas.width, height, atlas.spread);
    for (size_t f = 0; f < fonts.size(); ++f) {
      fontList += fontList.empty() ? "" : ",\n";
      fontList += Describe(atlas.faces[f], fonts[f], int(i), atlas.size);
    }
  }
  std::ofstream index(folder + "/fonts.json");
  index << fmt::format("{{\"Atlases\":[{}],\n\"Fonts\":[{}]}}\n", atlasList, fontList);
  if (!index.flush()) throw std::runtime_error(folder + " can't be written");
}

}  // namespace

int main(int argc, char** argv) {
  if (argc != 3) {
    std::fputs("Usage: velmora_fonts PACKAGES FOLDER\n", stderr);
    return 2;
  }
  try {
    MakeFonts(argv[1], argv[2]);
    return 0;
  } catch (const std::exception& error) {
    fmt::print(stderr, "fonts: {}\n", error.what());
    return 1;
  }
}
