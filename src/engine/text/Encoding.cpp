#include "engine/text/Encoding.h"

#include <fmt/format.h>
#include <openssl/evp.h>
#include <zlib.h>

#include <algorithm>
#include <array>
#include <bit>
#include <cstring>
#include <memory>

namespace engine {
namespace {

constexpr char32_t kReplacement = 0xFFFD;

void Append(std::string& text, char32_t character) {
  if (character < 0x80) {
    text += static_cast<char>(character);
    return;
  }
  const int more = character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
  text += static_cast<char>((0xFF00 >> (more + 1) & 0xFF) | character >> 6 * more);
  for (int i = more - 1; i >= 0; --i) {
    text += static_cast<char>(0x80 | (character >> 6 * i & 0x3F));
  }
}

std::string Digest(std::string_view bytes, const EVP_MD* kind) {
  std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
  unsigned size = 0;
  if (!EVP_Digest(bytes.data(), bytes.size(), digest.data(), &size, kind, nullptr)) {
    throw EncodingError("This system has no such digest");
  }
  return {reinterpret_cast<const char*>(digest.data()), size};
}

Bytef* ZipInput(std::string_view bytes) {
  return const_cast<Bytef*>(reinterpret_cast<const Bytef*>(bytes.data()));
}

constexpr int kGZipWindow = 15 + 16;  // zlib's way to ask for GZip's header

}  // namespace

std::string ToBase64(std::string_view bytes) {
  std::string text((bytes.size() + 2) / 3 * 4, '\0');
  EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                  reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
  return text;
}

std::string FromBase64(std::string_view text) {
  std::string bytes(text.size() / 4 * 3, '\0');
  const int size =
      text.size() % 4 != 0
          ? -1
          : EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                            reinterpret_cast<const unsigned char*>(text.data()), text.size());
  if (size >= 0) {
    const size_t padding = text.ends_with("==") ? 2 : text.ends_with("=") ? 1 : 0;
    bytes.resize(size - padding);
    if (ToBase64(bytes) == text) return bytes;  // the library is more forgiving
  }
  throw EncodingError("This is no Base64 text");
}

std::string ToBase64Url(std::string_view bytes) {
  std::string text = ToBase64(bytes);
  std::ranges::replace(text, '+', '-');
  std::ranges::replace(text, '/', '_');
  text.erase(text.find_last_not_of('=') + 1);
  return text;
}

std::string FromBase64Url(std::string_view text) {
  if (text.find_first_of("+/=") != text.npos)
    throw EncodingError("This is no Base64 of an address");
  std::string standard(text);
  std::ranges::replace(standard, '-', '+');
  std::ranges::replace(standard, '_', '/');
  standard.append((4 - standard.size() % 4) % 4, '=');
  return FromBase64(standard);
}

std::string ToHex(std::string_view bytes) {
  std::string text;
  text.reserve(2 * bytes.size());
  for (const unsigned char byte : bytes) fmt::format_to(std::back_inserter(text), "{:02x}", byte);
  return text;
}

std::string Md5(std::string_view bytes) { return Digest(bytes, EVP_md5()); }
std::string Sha256(std::string_view bytes) { return Digest(bytes, EVP_sha256()); }

std::string GZip(std::string_view bytes) {
  z_stream stream{};
  if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, kGZipWindow, 8,
                   Z_DEFAULT_STRATEGY) != Z_OK) {
    throw EncodingError("Can't compress");
  }
  std::string result(deflateBound(&stream, bytes.size()), '\0');
  stream.next_in = ZipInput(bytes);
  stream.avail_in = bytes.size();
  stream.next_out = reinterpret_cast<Bytef*>(result.data());
  stream.avail_out = result.size();
  const int status = deflate(&stream, Z_FINISH);
  result.resize(stream.total_out);
  deflateEnd(&stream);
  if (status != Z_STREAM_END) throw EncodingError("Can't compress");
  return result;
}

std::string UnGZip(std::string_view bytes, size_t limit) {
  z_stream stream{};
  if (inflateInit2(&stream, kGZipWindow) != Z_OK) throw EncodingError("Can't decompress");
  const std::unique_ptr<z_stream, decltype(&inflateEnd)> end(&stream, &inflateEnd);
  stream.next_in = ZipInput(bytes);
  stream.avail_in = bytes.size();
  std::string result;
  int status = Z_OK;
  while (status == Z_OK) {
    if (stream.total_out > limit)
      throw EncodingError("Too much data comes out of this GZip stream");
    if (stream.total_out == result.size()) result.resize(std::max<size_t>(4096, 2 * result.size()));
    stream.next_out = reinterpret_cast<Bytef*>(result.data()) + stream.total_out;
    stream.avail_out = result.size() - stream.total_out;
    status = inflate(&stream, Z_NO_FLUSH);
  }
  result.resize(stream.total_out);
  if (status != Z_STREAM_END) throw EncodingError("This is no whole GZip stream");
  if (result.size() > limit) throw EncodingError("Too much data comes out of this GZip stream");
  return result;
}

char32_t TakeCharacter(std::string_view& text) {
  const auto byte = [&](size_t i) { return static_cast<unsigned char>(text[i]); };
  const unsigned first = byte(0);
  const size_t length = first < 0x80 ? 1 : first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : 2;
  constexpr std::array<char32_t, 5> kSmallest{0, 0, 0x80, 0x800, 0x10000};
  char32_t character = length == 1 ? first : first & (0x7F >> length);
  size_t used = 1;
  while (used < length && used < text.size() && (byte(used) & 0xC0) == 0x80) {
    character = character << 6 | (byte(used++) & 0x3F);
  }
  const bool isValid = used == length && first < 0xF8 && (first < 0x80 || first >= 0xC0) &&
                       character >= kSmallest[length] && character <= 0x10FFFF &&
                       (character < 0xD800 || character > 0xDFFF);
  text.remove_prefix(isValid ? used : 1);
  return isValid ? character : kReplacement;
}

std::u16string ToUtf16(std::string_view text) {
  std::u16string result;
  result.reserve(text.size());
  while (!text.empty()) {
    const char32_t character = TakeCharacter(text);
    if (character < 0x10000) {
      result += static_cast<char16_t>(character);
    } else {
      result += static_cast<char16_t>(0xD7C0 + (character >> 10));
      result += static_cast<char16_t>(0xDC00 + (character & 0x3FF));
    }
  }
  return result;
}

std::string FromUtf16(std::u16string_view text) {
  std::string result;
  result.reserve(text.size());
  for (size_t i = 0; i < text.size(); ++i) {
    char32_t character = text[i];
    if (character >= 0xD800 && character < 0xE000) {
      const bool isPair = character < 0xDC00 && i + 1 < text.size() && text[i + 1] >= 0xDC00 &&
                          text[i + 1] < 0xE000;
      character =
          isPair ? 0x10000 + ((character & 0x3FF) << 10) + (text[++i] & 0x3FF) : kReplacement;
    }
    Append(result, character);
  }
  return result;
}

static_assert(std::endian::native == std::endian::little);

std::string ToUtf16Bytes(std::string_view text) {
  const std::u16string units = ToUtf16(text);
  return {reinterpret_cast<const char*>(units.data()), 2 * units.size()};
}

std::string FromUtf16Bytes(std::string_view bytes) {
  if (bytes.size() % 2 != 0) throw EncodingError("This UTF-16 text ends within a character");
  std::u16string units(bytes.size() / 2, u'\0');
  std::memcpy(units.data(), bytes.data(), bytes.size());
  return FromUtf16(units);
}

}  // namespace engine
