#include "engine/draw/Text.h"

#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/draw/Font.h"
#include "engine/draw/MeshSize.h"
#include "engine/draw/SpriteStore.h"
#include "TestFolder.h"

namespace engine {
namespace {

// Letters half as wide as high, capitals as high as the font size; a 1 is narrower.
constexpr const char* kFont = R"({"Atlases": [{"File": "none.sdf", "Width": 100, "Height": 100}],
  "Fonts": [{"Name": "Test", "Atlas": 0, "Size": 10, "Ascent": 1, "Descent": 0, "LineHeight": 1.5,
    "CapHeight": 1, "Kerning": [[65, 66, -0.25]],
    "Glyphs": [[32, 0.5, 0, 0, 0, 0, 0, 0], [65, 0.5, 0, 0, 5, 10, 0, 10],
      [66, 0.5, 0, 0, 5, 10, 0, 10], [48, 0.5, 0, 0, 5, 10, 0, 10],
      [49, 0.2, 0, 0, 2, 10, 0, 10], [65533, 0.5, 0, 0, 5, 10, 0, 10]]}]})";

class TextTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    const TestFolder folder;
    WriteFile(folder / "fonts.json", kFont);
    s_FontsOfOthers = FontStore::Main();
    FontStore::Main().Load(folder / "fonts.json");
  }
  // A game that is drawn after this would miss its picture.
  static void TearDownTestSuite() { FontStore::Main() = std::exchange(s_FontsOfOthers, {}); }

  static inline FontStore s_FontsOfOthers;
  TextStyle m_Style{.font = "Test", .size = 10, .align = TextAlign::Left, .place = TextPlace::Top};
};

TEST_F(TextTest, LinesBreakAtSpacesAndWidthsCountKerning) {
  const struct {
    const char* text;
    float width;
    Vec2 size;
  } cases[] = {
      {"BB BB", 100, {25, 10}}, {"BB BB", 20, {10, 25}},         {"BBBBB BB", 20, {25, 25}},
      {"AB", 100, {7.5f, 10}},  {"B\nBB<br>B", 100, {10, 40}},   {"", 100, {0, 10}},
      {"B B B", 15, {15, 25}},  {"\xC3\x84\xFF", 100, {10, 10}},
  };
  for (const auto& [text, width, size] : cases) {
    EXPECT_EQ(MeasureText(text, m_Style, width), size) << text;
  }
}

TEST_F(TextTest, TextFitsIntoTheSizeThatWasMeasured) {
  m_Style.minSize = 1;
  m_Style.letterSpacing = 0.1f;
  for (const float size : {7.3f, 11.1f, 33.3f, 47.9f}) {
    m_Style.size = size;
    const Vec2 measured = MeasureText("AB BA AB B", m_Style);
    const float x = 1234.567f;  // as layouts add and take away positions
    const TextPicture picture =
        LayOutText("AB BA AB B", m_Style, {0, 0, measured.x + x - x, measured.y + x - x});
    EXPECT_EQ(picture.lines, 1);
    EXPECT_EQ(picture.fontSize, size);
  }
}

TEST_F(TextTest, TextStandsWhereTheStyleSays) {
  const struct {
    TextAlign align;
    TextPlace place;
    Rect bounds;
  } cases[] = {
      {TextAlign::Left, TextPlace::Top, {100, 190, 10, 10}},
      {TextAlign::Center, TextPlace::Middle, {145, 145, 10, 10}},
      {TextAlign::Right, TextPlace::Bottom, {190, 100, 10, 10}},
  };
  for (const auto& [align, place, bounds] : cases) {
    m_Style.align = align;
    m_Style.place = place;
    EXPECT_EQ(Bounds(LayOutText("BB", m_Style, {100, 100, 100, 100}).parts[0].mesh), bounds);
  }
}

TEST_F(TextTest, TextShrinksToFitButNotBelowItsSmallestSize) {
  m_Style.minSize = 4;
  m_Style.wrap = false;
  EXPECT_NEAR(LayOutText("BBBB", m_Style, {0, 0, 14, 100}).fontSize, 7, 0.1f);
  EXPECT_NEAR(LayOutText("BBBB", m_Style, {0, 0, 5, 100}).fontSize, 4, 0.1f);
  EXPECT_EQ(LayOutText("BBBB", m_Style, {0, 0, 50, 100}).fontSize, 10);
  m_Style.wrap = true;
  const TextPicture two = LayOutText("BBB BBB", m_Style, {0, 0, 12, 100});
  EXPECT_EQ(two.lines, 2);
  EXPECT_NEAR(two.fontSize, 8, 0.1f);
}

TEST_F(TextTest, TagsChangeColorAndSizeAndUnknownOnesAreText) {
  const auto sprite = Make<Sprite>(Make<Texture>(20, 10));
  SpriteStore::Main().Add("TextTest/coin", sprite);
  const TextPicture picture =
      LayOutText("B<color=#FF0000>B</color><size=200%>B</size><sprite=TextTest/coin>", m_Style,
                 {0, 0, 100, 100});
  ASSERT_EQ(picture.parts.size(), 2);
  const Mesh& letters = picture.parts[0].mesh;
  EXPECT_EQ(letters.vertices[0].color, Color32(255, 255, 255, 255));
  EXPECT_EQ(letters.vertices[4].color, Color32(255, 0, 0, 255));
  EXPECT_EQ(letters.vertices[8].color, Color32(255, 255, 255, 255));
  EXPECT_EQ(picture.parts[1].texture, sprite->texture);
  EXPECT_EQ(Bounds(picture.parts[1].mesh), Rect(20, 80, 20, 10));
  EXPECT_EQ(MeasureText("<B> </color><size=x>", m_Style).x, 5 * 12);
}

TEST_F(TextTest, EqualDigitsKeepTheWidthOfAmounts) {
  m_Style.equalDigits = true;
  EXPECT_EQ(MeasureText("1110", m_Style), MeasureText("0001", m_Style));
}

TEST_F(TextTest, LayersOfAWholeTextLieAboveEachOther) {
  m_Style.shadows = {{{0, -0.1f}, 0, {0, 0, 1, 1}}};
  m_Style.outline = 0.05f;
  m_Style.outlineColor = {0, 1, 0, 1};
  m_Style.gradient = {{1, 0, 0, 1}, {1, 1, 0, 1}, {1, 1, 1, 1}};
  const Mesh mesh = LayOutText("BB", m_Style, {0, 0, 100, 10}).parts[0].mesh;
  const std::vector<Vertex>& v = mesh.vertices;
  ASSERT_EQ(v.size(), 2 * (4 + 4 + 6));  // the gradient's middle needs a row of its own
  EXPECT_EQ(v[7].color, Color32(0, 0, 255, 255));
  EXPECT_EQ(v[7].position.y, -1);
  EXPECT_EQ(v[15].color, Color32(0, 255, 0, 255));
  EXPECT_EQ(v[16].color, Color32(255, 0, 0, 255));
  EXPECT_EQ(v[18].color, Color32(255, 255, 0, 255));
  EXPECT_EQ(v[18].position.y, 5);
  EXPECT_EQ(v[20].color, Color32(255, 255, 255, 255));
}

}  // namespace
}  // namespace engine
