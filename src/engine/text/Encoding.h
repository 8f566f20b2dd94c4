#pragma once

#include <cstddef>
#include <stdexcept>
#include <string>
#include <string_view>

// Texts, bytes and their encodings. Bytes are kept in std::string, texts are UTF-8.
namespace engine {

class EncodingError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// Reading is strict: no line breaks, no missing or superfluous characters.
std::string ToBase64(std::string_view bytes);
std::string FromBase64(std::string_view text);
// The form for addresses and file names: "-" and "_" in place of "+" and "/", and no "=".
std::string ToBase64Url(std::string_view bytes);
std::string FromBase64Url(std::string_view text);

std::string ToHex(std::string_view bytes);  // lower-case

// Digests, as bytes.
std::string Md5(std::string_view bytes);
std::string Sha256(std::string_view bytes);

std::string GZip(std::string_view bytes);
// Fails when more than `limit` bytes would come out, as a few bytes can blow up to gigabytes.
std::string UnGZip(std::string_view bytes, size_t limit = 64 << 20);

// Takes the first character off a text that isn't empty. What is malformed gives U+FFFD.
char32_t TakeCharacter(std::string_view& text);

// Malformed parts become U+FFFD.
std::u16string ToUtf16(std::string_view text);
std::string FromUtf16(std::u16string_view text);
// As bytes, little-endian and without a mark in front.
std::string ToUtf16Bytes(std::string_view text);
std::string FromUtf16Bytes(std::string_view bytes);

}  // namespace engine
