#pragma once

#include <cstdint>
#include <memory>
#include <memory_resource>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A part of a JsonDocument. What it points to lives as long as that does.
class JsonValue {
 public:
  enum class Kind : uint8_t {
    Null,
    Bool,
    Integer,
    Large,  // whole, above the largest Integer
    Real,
    Text,
    List,
    Object,
  };

  Kind GetKind() const { return m_Kind; }
  std::string_view KindName() const;  // for messages: "a text"
  std::string_view Key() const { return m_Key; }

  // Only for values of that kind.
  bool Bool() const { return m_Integer != 0; }
  int64_t Integer() const { return m_Integer; }
  uint64_t Large() const { return static_cast<uint64_t>(m_Integer); }
  double Real() const { return m_Real; }
  std::string_view Text() const { return {m_Text, m_Size}; }

  // The entries of a list, the members of an object in their order; else nothing.
  std::span<const JsonValue> Entries() const {
    return m_Kind >= Kind::List ? std::span(m_Entries, m_Size) : std::span<const JsonValue>();
  }
  const JsonValue* Find(std::string_view key) const;

 private:
  friend class JsonBuilder;

  std::string_view m_Key;
  Kind m_Kind = Kind::Null;
  uint32_t m_Size = 0;
  union {
    int64_t m_Integer = 0;
    double m_Real;
    const char* m_Text;
    const JsonValue* m_Entries;
  };
};

enum class JsonUse {
  // The player's: what doesn't fit throws; fields that are not for JSON are left alone.
  Data,
  // A remote patch: the same, and a list's entry that is null or of an unknown class throws, too.
  // Names that no field has give a warning.
  Patch,
  // What people wrote: comments and commas before a closing bracket are fine; a member that doesn't
  // fit keeps its value; that and names that no field has give a warning.
  Content,
};

// Names the source, the member and what is wrong: "shop.json: Prices[3].Amount: expected ...".
class JsonError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// A parsed JSON text, named in messages by its source. Any thread may make one. Throws a JsonError
// with the line where the text is malformed.
class JsonDocument {
 public:
  JsonDocument(std::string text, std::string source, JsonUse use = JsonUse::Data);

  const JsonValue& Root() const { return m_Root; }
  const std::string& Source() const { return m_Source; }
  JsonUse Use() const { return m_Use; }

 private:
  std::string m_Text;  // most texts of values are views of it
  std::string m_Source;
  JsonUse m_Use;
  std::pmr::monotonic_buffer_resource m_Memory;
  JsonValue m_Root;
};

}  // namespace engine
