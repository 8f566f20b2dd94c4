#include <charconv>
#include <cmath>

#include "engine/data/Entries.h"
#include "engine/data/Json.h"
#include "engine/data/Variant.h"
#include "engine/text/Encoding.h"

namespace engine {
namespace {

class Writer {
 public:
  explicit Writer(JsonStyle style) : m_Style(style) {}

  void Write(const ValueType& type, const void* value);
  std::string Take() { return std::move(m_Text); }

 private:
  void WriteInteger(const IntegerType& type, const void* value);
  void WriteReal(const ValueType& type, const void* value);
  void WriteText(std::string_view text);
  void WriteEscape(unsigned unit);
  void WriteList(const ListType& type, const void* list);
  void WriteFields(const ClassType& type, const void* object, bool named);
  void WriteOwned(const OwnedType& type, const void* pointer);
  void WriteVariant(const Variant& value);

  void Open(char bracket);
  void Next();                      // before each entry
  void Key(std::string_view name);  // before each member
  void Close(char bracket);
  void BreakLine();

  JsonStyle m_Style;
  std::string m_Text;
  int m_Depth = 0;
  bool m_Empty = true;  // nothing stands yet in the innermost brackets
};

void Writer::BreakLine() {
  if (m_Style != JsonStyle::Indented) return;
  m_Text += '\n';
  m_Text.append(static_cast<size_t>(m_Depth) * 2, ' ');
}

void Writer::Open(char bracket) {
  m_Text += bracket;
  ++m_Depth;
  m_Empty = true;
}

void Writer::Next() {
  if (!m_Empty) m_Text += ',';
  m_Empty = false;
  BreakLine();
}

void Writer::Key(std::string_view name) {
  Next();
  WriteText(name);
  m_Text += m_Style == JsonStyle::Indented ? ": " : ":";
}

void Writer::Close(char bracket) {
  --m_Depth;
  if (!m_Empty) BreakLine();
  m_Text += bracket;
  m_Empty = false;
}

void Writer::Write(const ValueType& type, const void* value) {
  switch (type.kind) {
    case ValueKind::Bool:
      m_Text += *static_cast<const bool*>(value) ? "true" : "false";
      return;
    case ValueKind::Integer:
    case ValueKind::Enum:
      return WriteInteger(static_cast<const IntegerType&>(type), value);
    case ValueKind::Real:
      return WriteReal(type, value);
    case ValueKind::String:
      return WriteText(*static_cast<const std::string*>(value));
    case ValueKind::Text:
      return WriteText(static_cast<const TextType&>(type).toText(value));
    case ValueKind::List:
    case ValueKind::Array:
      return WriteList(static_cast<const ListType&>(type), value);
    case ValueKind::Set: {
      const auto& set = static_cast<const SetType&>(type);
      Open('[');
      ForEachEntry(set, value, [&](const void* entry) {
        Next();
        Write(*set.element, entry);
      });
      return Close(']');
    }
    case ValueKind::Map: {
      const auto& map = static_cast<const MapType&>(type);
      Open('{');
      ForEachEntry(map, value, [&](std::string_view key, const void* entry) {
        Key(key);
        Write(*map.element, entry);
      });
      return Close('}');
    }
    case ValueKind::Optional: {
      const auto& optional = static_cast<const OptionalType&>(type);
      const void* held = optional.get(value);
      if (held) return Write(*optional.element, held);
      m_Text += "null";
      return;
    }
    case ValueKind::Class:
      return WriteFields(static_cast<const ClassType&>(type), value, false);
    case ValueKind::Owned:
      return WriteOwned(static_cast<const OwnedType&>(type), value);
    case ValueKind::Variant:
      return WriteVariant(*static_cast<const Variant*>(value));
    case ValueKind::Shared:
    case ValueKind::Reference:
      m_Text += "null";
      return;
  }
}

void Writer::WriteInteger(const IntegerType& type, const void* value) {
  uint64_t bits = 0;
  std::memcpy(&bits, value, type.size);
  char digits[24];
  std::to_chars_result end{};
  if (type.isSigned) {
    const int unused = 64 - static_cast<int>(type.size) * 8;
    end = std::to_chars(digits, std::end(digits), static_cast<int64_t>(bits << unused) >> unused);
  } else {
    end = std::to_chars(digits, std::end(digits), bits);
  }
  m_Text.append(digits, end.ptr);
}

void Writer::WriteReal(const ValueType& type, const void* value) {
  // The shortest text that reads back as the same number, of the type's own precision.
  char digits[40];
  std::to_chars_result end{};
  double number = 0;
  if (type.size == sizeof(float)) {
    number = *static_cast<const float*>(value);
    end = std::to_chars(digits, std::end(digits), *static_cast<const float*>(value));
  } else {
    number = *static_cast<const double*>(value);
    end = std::to_chars(digits, std::end(digits), number);
  }
  if (!std::isfinite(number)) {
    m_Text += std::isnan(number) ? "\"NaN\"" : number > 0 ? "\"Infinity\"" : "\"-Infinity\"";
    return;
  }
  const std::string_view text(digits, end.ptr);
  m_Text += text;
  // Keeps it a real number for readers that tell the two apart.
  if (text.find_first_of(".e") == std::string_view::npos) m_Text += ".0";
}

void Writer::WriteEscape(unsigned unit) {
  fmt::format_to(std::back_inserter(m_Text), "\\u{:04x}", unit);
}

void Writer::WriteText(std::string_view text) {
  const bool ascii = m_Style == JsonStyle::Ascii;
  m_Text += '"';
  size_t written = 0;
  for (size_t i = 0; i < text.size(); ++i) {
    const auto letter = static_cast<unsigned char>(text[i]);
    const bool plain = letter >= 0x20 && letter != '"' && letter != '\\' &&
                       !(ascii && (letter >= 0x80 || letter == '@'));
    if (plain) continue;
    m_Text.append(text, written, i - written);
    if (letter == '"' || letter == '\\') {
      m_Text += '\\';
      m_Text += text[i];
    } else if (letter == '\n') {
      m_Text += "\\n";
    } else if (letter < 0x80) {
      WriteEscape(letter);
    } else {
      size_t end = i + 1;
      while (end < text.size() && static_cast<unsigned char>(text[end]) >= 0x80) ++end;
      for (const char16_t unit : ToUtf16(text.substr(i, end - i))) WriteEscape(unit);
      i = end - 1;
    }
    written = i + 1;
  }
  m_Text.append(text, written);
  m_Text += '"';
}

void Writer::WriteList(const ListType& type, const void* list) {
  const auto* entry = static_cast<const char*>(type.first(const_cast<void*>(list)));
  Open('[');
  for (size_t i = 0, count = type.count(list); i < count; ++i, entry += type.element->size) {
    Next();
    Write(*type.element, entry);
  }
  Close(']');
}

void Writer::WriteFields(const ClassType& type, const void* object, bool named) {
  const FieldTable& table = type.TableOf(object);
  Open('{');
  if (named) {
    Key("$type");
    WriteText(table.className);
  }
  for (const Field& field : table.fields) {
    if (!field.inJson) continue;
    Key(field.name);
    Write(*field.type, static_cast<const char*>(object) + field.offset);
  }
  Close('}');
}

void Writer::WriteOwned(const OwnedType& type, const void* pointer) {
  const ObjectView held = type.get(pointer);
  if (!held.object) {
    m_Text += "null";
  } else {
    WriteFields(ClassOf(type, held), held.object, *held.type != *type.target);
  }
}

void Writer::WriteVariant(const Variant& value) {
  if (const auto* list = value.If<Variant::List>()) {
    Open('[');
    for (const Variant& entry : *list) {
      Next();
      WriteVariant(entry);
    }
    Close(']');
  } else if (const auto* map = value.If<Variant::Map>()) {
    Open('{');
    for (const auto& [key, member] : *map) {
      Key(key);
      WriteVariant(member);
    }
    Close('}');
  } else if (const auto* text = value.If<std::string>()) {
    WriteText(*text);
  } else if (const auto* integer = value.If<int64_t>()) {
    Write(TypeOf<int64_t>(), integer);
  } else if (const auto* real = value.If<double>()) {
    Write(TypeOf<double>(), real);
  } else if (const auto* flag = value.If<bool>()) {
    Write(TypeOf<bool>(), flag);
  } else {
    m_Text += "null";
  }
}

}  // namespace

std::string WriteJson(const ValueType& type, const void* value, JsonStyle style) {
  Writer writer(style);
  writer.Write(type, value);
  return writer.Take();
}

}  // namespace engine
