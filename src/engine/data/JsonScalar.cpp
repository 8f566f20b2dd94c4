#include "engine/data/JsonScalar.h"

#include <fmt/format.h>

#include <cmath>
#include <cstring>
#include <limits>

#include "engine/data/EnumNames.h"

namespace engine {
namespace {

using Kind = JsonValue::Kind;

std::string ReadInteger(const IntegerType& type, void* value, const JsonValue& from) {
  const Kind kind = from.GetKind();
  int64_t number = 0;
  if (kind == Kind::Integer || kind == Kind::Large) {
    number = from.Integer();
  } else if (kind == Kind::Real && std::trunc(from.Real()) == from.Real() &&
             std::abs(from.Real()) < 9007199254740992.0) {
    number = static_cast<int64_t>(from.Real());
  } else {
    return WrongKind("a whole number", from);
  }
  // A large number has all 64 bits in use and no sign.
  const bool negative = kind != Kind::Large && number < 0;
  const auto bits = static_cast<uint64_t>(number);

  const int width = static_cast<int>(type.size) * 8;
  bool fits = false;
  if (type.isSigned) {
    const uint64_t limit = uint64_t{1} << (width - 1);
    fits = negative ? ~bits < limit : bits < limit;
  } else {
    fits = !negative && (width == 64 || bits >> width == 0);
  }
  if (!fits) {
    return fmt::format("{} doesn't fit into {} bits",
                       negative ? fmt::to_string(number) : fmt::to_string(bits), width);
  }
  std::memcpy(value, &bits, type.size);  // little-endian: the low bytes come first
  return {};
}

std::string ReadReal(const ValueType& type, void* value, const JsonValue& from) {
  double number = 0;
  if (from.GetKind() == Kind::Real) {
    number = from.Real();
  } else if (from.GetKind() == Kind::Integer) {
    number = static_cast<double>(from.Integer());
  } else if (from.GetKind() == Kind::Large) {
    number = static_cast<double>(from.Large());
  } else if (from.GetKind() == Kind::Text && from.Text() == "NaN") {
    number = std::numeric_limits<double>::quiet_NaN();
  } else if (from.GetKind() == Kind::Text && from.Text() == "Infinity") {
    number = std::numeric_limits<double>::infinity();
  } else if (from.GetKind() == Kind::Text && from.Text() == "-Infinity") {
    number = -std::numeric_limits<double>::infinity();
  } else {
    return WrongKind("a number", from);
  }
  if (type.size == sizeof(float)) {
    *static_cast<float*>(value) = static_cast<float>(number);
  } else {
    *static_cast<double*>(value) = number;
  }
  return {};
}

std::string ReadEnum(const EnumType& type, void* value, const JsonValue& from) {
  if (from.GetKind() != Kind::Text) return ReadInteger(type, value, from);
  const auto named = type.names().Find(from.Text());
  if (!named) return fmt::format("there is no value \"{}\"", from.Text());
  std::memcpy(value, &*named, type.size);
  return {};
}

}  // namespace

std::string WrongKind(std::string_view expected, const JsonValue& found) {
  return fmt::format("expected {}, found {}", expected, found.KindName());
}

std::string ReadScalar(const ValueType& type, void* value, const JsonValue& from) {
  switch (type.kind) {
    case ValueKind::Bool:
      if (from.GetKind() != Kind::Bool) return WrongKind("true or false", from);
      *static_cast<bool*>(value) = from.Bool();
      return {};
    case ValueKind::Integer:
      return ReadInteger(static_cast<const IntegerType&>(type), value, from);
    case ValueKind::Real:
      return ReadReal(type, value, from);
    case ValueKind::Enum:
      return ReadEnum(static_cast<const EnumType&>(type), value, from);
    default:
      break;
  }
  // Texts can be cleared.
  if (from.GetKind() == Kind::Null) {
    type.reset(value);
    return {};
  }
  if (from.GetKind() != Kind::Text) return WrongKind("a text", from);
  if (type.kind == ValueKind::String) {
    static_cast<std::string*>(value)->assign(from.Text());
  } else if (!static_cast<const TextType&>(type).fromText(value, from.Text())) {
    return fmt::format("\"{}\" is malformed", from.Text());
  }
  return {};
}

}  // namespace engine
