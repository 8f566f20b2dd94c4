#include "engine/text/Encoding.h"

#include <gtest/gtest.h>

#include "engine/text/Guid.h"

namespace engine {
namespace {

TEST(EncodingTest, Base64IsReadStrictly) {
  EXPECT_EQ(ToBase64("M"), "TQ==");
  EXPECT_EQ(ToBase64Url("\xFB\xFF"), "-_8");
  for (const std::string& bytes :
       {std::string(), std::string("a\0b", 3), std::string("\xFF\xFE~?")}) {
    EXPECT_EQ(FromBase64(ToBase64(bytes)), bytes);
    EXPECT_EQ(FromBase64Url(ToBase64Url(bytes)), bytes);
  }
  for (const char* text : {"TQ", "TQ=", "TR==", " TQ==", "TQ==\n\n\n\n", "T?==", "====", "    "}) {
    EXPECT_THROW(FromBase64(text), EncodingError) << text;
  }
  EXPECT_THROW(FromBase64Url("TQ=="), EncodingError);
  EXPECT_THROW(FromBase64Url("A"), EncodingError);
}

TEST(EncodingTest, DigestsMatchKnownOnes) {
  EXPECT_EQ(ToHex(Md5("abc")), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(ToHex(Sha256("")), "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855");
}

TEST(EncodingTest, GZipRefusesDamagedAndExplodingStreams) {
  std::string bytes = "coins";
  for (int i = 0; i < 100'000; ++i) bytes += static_cast<char>(i % 251 * (i >> 7));
  const std::string zipped = GZip(bytes);
  EXPECT_EQ(UnGZip(zipped), bytes);
  EXPECT_EQ(UnGZip(zipped, bytes.size()), bytes);
  EXPECT_EQ(UnGZip(GZip("")), "");
  EXPECT_THROW(UnGZip(zipped, bytes.size() - 1), EncodingError);
  EXPECT_THROW(UnGZip(zipped.substr(0, zipped.size() / 2)), EncodingError);
  EXPECT_THROW(UnGZip("no stream"), EncodingError);
  EXPECT_THROW(UnGZip(GZip(std::string(10'000'000, '0')), 1'000'000), EncodingError);
}

TEST(EncodingTest, Utf16KeepsEveryCharacter) {
  const std::string text = "aé€😀\u07FF\uFFFD";
  EXPECT_EQ(ToUtf16(text), u"aé€😀\u07FF\uFFFD");
  EXPECT_EQ(FromUtf16(ToUtf16(text)), text);
  EXPECT_EQ(ToUtf16Bytes("é"), std::string("\xE9\0", 2));
  EXPECT_EQ(FromUtf16Bytes(ToUtf16Bytes(text)), text);
  EXPECT_THROW(FromUtf16Bytes("abc"), EncodingError);

  const char16_t lonely[] = {'a', 0xD83D, 'b', 0xDE00, 0xD83D};
  EXPECT_EQ(FromUtf16({lonely, 5}), "a\uFFFDb\uFFFD\uFFFD");
  // Cut off, too long a form, a surrogate, beyond the last character, a stray byte.
  for (const char* malformed :
       {"\xE2\x82", "\xC0\x80", "\xED\xA0\x80", "\xF4\x90\x80\x80", "\x80"}) {
    EXPECT_EQ(ToUtf16(malformed), std::u16string(std::strlen(malformed), u'\uFFFD'));
  }
}

TEST(GuidTest, HasALongAndAShortText) {
  const auto guid = Guid::Parse("00112233-4455-6677-8899-AABBCCDDEEFF");
  ASSERT_TRUE(guid);
  EXPECT_EQ(guid->ToText(), "00112233-4455-6677-8899-aabbccddeeff");
  EXPECT_EQ(guid->ToShortText(), "MyIRAFVEd2aImaq7zN3u_w");
  EXPECT_EQ(Guid::ParseShort(guid->ToShortText()), guid);
  EXPECT_EQ(Guid().ToShortText(), std::string(22, 'A'));
  EXPECT_FALSE(Guid::ParseShort("MyIRAFVEd2aImaq7zN3u_x"));  // no such ending is ever written
  EXPECT_FALSE(Guid::ParseShort("MyIRAFVEd2aImaq7zN3u/w"));
  EXPECT_FALSE(Guid::Parse("00112233-4455-6677-8899_AABBCCDDEEFF"));
  EXPECT_FALSE(Guid::Parse("00112233-4455-6677-8899-AABBCCDDEEF"));
  EXPECT_NE(Guid::Random(), Guid::Random());
}

}  // namespace
}  // namespace engine
