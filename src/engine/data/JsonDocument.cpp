#include "engine/data/JsonDocument.h"

#include <boost/json/basic_parser_impl.hpp>
#include <charconv>
#include <cstring>
#include <unordered_set>

#include "engine/log/Log.h"

namespace engine {

// Takes what the library's parser finds. Its own value type reads a quarter of all doubles slightly
// wrong, so that numbers would drift each time they are stored, and it copies every text.
class JsonBuilder {
 public:
  using Text = boost::json::string_view;
  using Error = boost::json::error_code;

  static constexpr size_t max_array_size = -1;
  static constexpr size_t max_object_size = -1;
  static constexpr size_t max_string_size = -1;
  static constexpr size_t max_key_size = -1;

  JsonBuilder(std::string_view text, std::string_view source, std::pmr::memory_resource& memory)
      : m_Text(text), m_Source(source), m_Memory(memory) {}

  JsonValue TakeRoot() { return m_Stack.front(); }

  bool on_document_begin(Error&) { return true; }
  bool on_document_end(Error&) { return true; }

  bool on_array_begin(Error&) { return Open(JsonValue::Kind::List); }
  bool on_array_end(size_t count, Error&) { return Close(count); }
  bool on_object_begin(Error&) { return Open(JsonValue::Kind::Object); }
  bool on_object_end(size_t count, Error&) { return Close(DropRepeated(count)); }

  bool on_key_part(Text part, size_t, Error&) { return AddPart(part); }
  bool on_key(Text rest, size_t, Error&) {
    m_Stack.emplace_back().m_Key = TakeText(rest);
    m_HasKey = true;
    return true;
  }
  bool on_string_part(Text part, size_t, Error&) { return AddPart(part); }
  bool on_string(Text rest, size_t, Error&) {
    const std::string_view text = TakeText(rest);
    JsonValue& value = Add(JsonValue::Kind::Text);
    value.m_Text = text.data();
    value.m_Size = static_cast<uint32_t>(text.size());
    return true;
  }

  bool on_number_part(Text, Error&) { return true; }
  bool on_int64(int64_t number, Text, Error&) {
    Add(JsonValue::Kind::Integer).m_Integer = number;
    return true;
  }
  bool on_uint64(uint64_t number, Text, Error&) {
    Add(JsonValue::Kind::Large).m_Integer = static_cast<int64_t>(number);
    return true;
  }
  bool on_double(double number, Text digits, Error&) {
    double& exact = Add(JsonValue::Kind::Real).m_Real;
    exact = number;  // stays where the text is out of range
    std::from_chars(digits.data(), digits.data() + digits.size(), exact);
    return true;
  }
  bool on_bool(bool value, Error&) {
    Add(JsonValue::Kind::Bool).m_Integer = value;
    return true;
  }
  bool on_null(Error&) {
    Add(JsonValue::Kind::Null);
    return true;
  }
  bool on_comment_part(Text, Error&) { return true; }
  bool on_comment(Text, Error&) { return true; }

 private:
  // A member's value stands already on the stack, with its key.
  JsonValue& Add(JsonValue::Kind kind) {
    JsonValue& value = m_HasKey ? m_Stack.back() : m_Stack.emplace_back();
    m_HasKey = false;
    value.m_Kind = kind;
    return value;
  }

  bool Open(JsonValue::Kind kind) {
    Add(kind);
    return true;
  }

  // The entries lie on top of their list or object.
  bool Close(size_t count) {
    const JsonValue* first = m_Stack.data() + m_Stack.size() - count;
    void* entries = m_Memory.allocate(count * sizeof(JsonValue), alignof(JsonValue));
    std::memcpy(entries, static_cast<const void*>(first), count * sizeof(JsonValue));
    m_Stack.resize(m_Stack.size() - count);
    m_Stack.back().m_Entries = static_cast<const JsonValue*>(entries);
    m_Stack.back().m_Size = static_cast<uint32_t>(count);
    return true;
  }

  // Of members with the same key the last one counts. Returns how many are left.
  size_t DropRepeated(size_t count) {
    const auto first = m_Stack.end() - static_cast<ptrdiff_t>(count);
    const std::string_view* repeated = FindRepeated({first, m_Stack.end()});
    if (!repeated) return count;

    LogWarning("{}: \"{}\" stands twice in one object; the last one counts", m_Source, *repeated);
    std::unordered_set<std::string_view> seen;
    auto kept = m_Stack.end();
    for (auto member = m_Stack.end(); member != first;) {
      --member;
      if (seen.insert(member->m_Key).second) *--kept = *member;
    }
    m_Stack.erase(first, kept);
    return seen.size();
  }

  const std::string_view* FindRepeated(std::span<const JsonValue> members) {
    constexpr size_t kFew = 16;  // then comparing all is faster than sorting them
    if (members.size() <= kFew) {
      for (auto member = members.begin(); member != members.end(); ++member) {
        for (auto other = members.begin(); other != member; ++other) {
          if (other->m_Key == member->m_Key) return &member->m_Key;
        }
      }
      return nullptr;
    }
    m_Keys.clear();
    for (const JsonValue& member : members) m_Keys.push_back(member.m_Key);
    std::sort(m_Keys.begin(), m_Keys.end());
    const auto repeated = std::adjacent_find(m_Keys.begin(), m_Keys.end());
    return repeated == m_Keys.end() ? nullptr : &*repeated;
  }

  bool AddPart(Text part) {
    m_Parts.append(part.data(), part.size());
    return true;
  }

  // Texts with escapes come in parts, or from a buffer of the parser.
  std::string_view TakeText(Text rest) {
    const bool isInText =
        rest.data() >= m_Text.data() && rest.data() <= m_Text.data() + m_Text.size();
    if (m_Parts.empty() && isInText) return {rest.data(), rest.size()};
    AddPart(rest);
    char* copy = static_cast<char*>(m_Memory.allocate(m_Parts.size(), 1));
    std::memcpy(copy, m_Parts.data(), m_Parts.size());
    const std::string_view text(copy, m_Parts.size());
    m_Parts.clear();
    return text;
  }

  std::string_view m_Text;
  std::string_view m_Source;
  std::pmr::memory_resource& m_Memory;
  std::vector<JsonValue> m_Stack;
  std::vector<std::string_view> m_Keys;
  std::string m_Parts;
  bool m_HasKey = false;
};

std::string_view JsonValue::KindName() const {
  switch (m_Kind) {
    case Kind::Null:
      return "null";
    case Kind::Bool:
      return "true or false";
    case Kind::Integer:
    case Kind::Large:
    case Kind::Real:
      return "a number";
    case Kind::Text:
      return "a text";
    case Kind::List:
      return "a list";
    case Kind::Object:
      return "an object";
  }
  return {};
}

const JsonValue* JsonValue::Find(std::string_view key) const {
  for (const JsonValue& entry : Entries()) {
    if (entry.m_Key == key) return &entry;
  }
  return nullptr;
}

JsonDocument::JsonDocument(std::string text, std::string source, JsonUse use)
    : m_Text(std::move(text)),
      m_Source(std::move(source)),
      m_Use(use),
      m_Memory(m_Text.size() + 64) {
  boost::json::parse_options options;
  options.max_depth = 250;
  options.allow_comments = options.allow_trailing_commas = use == JsonUse::Content;
  options.allow_invalid_utf8 = true;  // a cut-off name must not make player data unreadable
  boost::json::basic_parser<JsonBuilder> parser(options, m_Text, m_Source, m_Memory);
  boost::json::error_code error;
  size_t end = parser.write_some(false, m_Text.data(), m_Text.size(), error);
  end = std::min(end, m_Text.size());  // after half a comment it answers with more
  if (!error && end < m_Text.size()) error = boost::json::error::extra_data;
  if (error) {
    const auto line = 1 + std::count(m_Text.begin(), m_Text.begin() + static_cast<long>(end), '\n');
    throw JsonError(fmt::format("{}: line {}: {}", m_Source, line, error.message()));
  }
  m_Root = parser.handler().TakeRoot();
}

}  // namespace engine
