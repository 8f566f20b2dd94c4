#include <boost/json.hpp>
#include <cmath>
#include <limits>

#include "engine/data/Json.h"
#include "engine/log/Log.h"

namespace engine {
namespace {

namespace json = boost::json;

// Where a value stands, for messages. Lives on the stack beside the call that reads it.
struct Place {
  const Place* parent = nullptr;
  std::string_view name = {};
  size_t index = 0;

  std::string Path() const {
    if (!parent) return {};
    const std::string before = parent->Path();
    if (name.empty()) return fmt::format("{}[{}]", before, index);
    return before.empty() ? std::string(name) : fmt::format("{}.{}", before, name);
  }
};

std::string_view KindName(const json::value& value) {
  switch (value.kind()) {
    case json::kind::null:
      return "null";
    case json::kind::bool_:
      return "true or false";
    case json::kind::string:
      return "a text";
    case json::kind::array:
      return "a list";
    case json::kind::object:
      return "an object";
    default:
      return "a number";
  }
}

std::string_view View(const json::string& text) { return {text.data(), text.size()}; }

class Reader {
 public:
  Reader(std::string_view source, JsonUse use) : m_Source(source), m_Use(use) {}

  void Read(const ValueType& type, void* value, const json::value& from, const Place& place);
  void Resolve(IReferenceResolver& resolver);

 private:
  struct Pending {
    const ReferenceType& type;
    void* reference;
    Object* owner;
    std::string text;
    std::string place;
  };

  void ReadInteger(const IntegerType& type, void* value, const json::value& from,
                   const Place& place);
  void ReadReal(const ValueType& type, void* value, const json::value& from, const Place& place);
  void ReadEnum(const EnumType& type, void* value, const json::value& from, const Place& place);
  void ReadList(const ListType& type, void* list, const json::value& from, const Place& place);
  void ReadSet(const SetType& type, void* set, const json::value& from, const Place& place);
  void ReadMap(const MapType& type, void* map, const json::value& from, const Place& place);
  void ReadClass(const ClassType& type, void* object, const json::value& from, const Place& place);
  void ReadFields(const ClassType& type, void* object, const json::object& from,
                  const Place& place);
  void ReadOwned(const OwnedType& type, void* pointer, const json::value& from, const Place& place);
  bool ReadEntry(const ValueType& type, void* entry, const json::value& from, const Place& place);
  const ClassType& NamedClass(const OwnedType& type, const json::object& from,
                              const Place& place) const;

  std::string Message(const Place& place, std::string_view fault) const;
  [[noreturn]] void Fail(const Place& place, std::string_view fault) const;
  [[noreturn]] void FailKind(const Place& place, std::string_view expected,
                             const json::value& found) const;

  std::string_view m_Source;
  JsonUse m_Use;
  Object* m_Owner = nullptr;
  std::vector<Pending> m_Pending;
};

// Names a class that there is not, or that doesn't fit: a list goes on without the entry.
class UnfitClass : public JsonError {
 public:
  using JsonError::JsonError;
};

std::string Reader::Message(const Place& place, std::string_view fault) const {
  const std::string path = place.Path();
  return path.empty() ? fmt::format("{}: {}", m_Source, fault)
                      : fmt::format("{}: {}: {}", m_Source, path, fault);
}

void Reader::Fail(const Place& place, std::string_view fault) const {
  throw JsonError(Message(place, fault));
}

void Reader::FailKind(const Place& place, std::string_view expected,
                      const json::value& found) const {
  Fail(place, fmt::format("expected {}, found {}", expected, KindName(found)));
}

void Reader::Read(const ValueType& type, void* value, const json::value& from, const Place& place) {
  switch (type.kind) {
    case ValueKind::Bool:
      if (!from.is_bool()) FailKind(place, "true or false", from);
      *static_cast<bool*>(value) = from.get_bool();
      return;
    case ValueKind::Integer:
      return ReadInteger(static_cast<const IntegerType&>(type), value, from, place);
    case ValueKind::Real:
      return ReadReal(type, value, from, place);
    case ValueKind::Enum:
      return ReadEnum(static_cast<const EnumType&>(type), value, from, place);
    default:
      break;
  }
  // From here on null is a value like others: it clears.
  if (from.is_null()) {
    if (type.reset) type.reset(value);
    return;
  }
  switch (type.kind) {
    case ValueKind::String:
      if (!from.is_string()) FailKind(place, "a text", from);
      static_cast<std::string*>(value)->assign(View(from.get_string()));
      return;
    case ValueKind::Text:
      if (!from.is_string()) FailKind(place, "a text", from);
      if (!static_cast<const TextType&>(type).fromText(value, View(from.get_string()))) {
        Fail(place, fmt::format("\"{}\" is malformed", View(from.get_string())));
      }
      return;
    case ValueKind::List:
    case ValueKind::Array:
      return ReadList(static_cast<const ListType&>(type), value, from, place);
    case ValueKind::Set:
      return ReadSet(static_cast<const SetType&>(type), value, from, place);
    case ValueKind::Map:
      return ReadMap(static_cast<const MapType&>(type), value, from, place);
    case ValueKind::Optional: {
      const auto& optional = static_cast<const OptionalType&>(type);
      return Read(*optional.element, optional.emplace(value), from, place);
    }
    case ValueKind::Class:
      return ReadClass(static_cast<const ClassType&>(type), value, from, place);
    case ValueKind::Owned:
      return ReadOwned(static_cast<const OwnedType&>(type), value, from, place);
    case ValueKind::Shared:
      if (!from.is_string()) FailKind(place, "a name", from);
      return static_cast<const SharedType&>(type).find(value, std::string(View(from.get_string())));
    case ValueKind::Reference:
      if (!from.is_string()) FailKind(place, "the path of an object", from);
      m_Pending.push_back({static_cast<const ReferenceType&>(type), value, m_Owner,
                           std::string(View(from.get_string())), Message(place, "")});
      return;
    default:
      return;
  }
}

void Reader::ReadInteger(const IntegerType& type, void* value, const json::value& from,
                         const Place& place) {
  // As 64 bits; whether they hold a negative number is told apart by `negative`.
  uint64_t bits = 0;
  bool negative = false;
  if (const int64_t* number = from.if_int64()) {
    bits = static_cast<uint64_t>(*number);
    negative = *number < 0;
  } else if (const uint64_t* large = from.if_uint64()) {
    bits = *large;
  } else if (const double* real = from.if_double();
             real && std::trunc(*real) == *real && std::abs(*real) < 9007199254740992.0) {
    bits = static_cast<uint64_t>(static_cast<int64_t>(*real));
    negative = *real < 0;
  } else {
    FailKind(place, "a whole number", from);
  }

  const int width = static_cast<int>(type.size) * 8;
  bool fits = false;
  if (type.isSigned) {
    const uint64_t limit = uint64_t{1} << (width - 1);
    fits = negative ? ~bits < limit : bits < limit;
  } else {
    fits = !negative && (width == 64 || bits >> width == 0);
  }
  if (!fits) {
    Fail(place,
         fmt::format("{} doesn't fit into {} bits",
                     negative ? fmt::to_string(static_cast<int64_t>(bits)) : fmt::to_string(bits),
                     width));
  }
  std::memcpy(value, &bits, type.size);  // little-endian: the low bytes come first
}

void Reader::ReadReal(const ValueType& type, void* value, const json::value& from,
                      const Place& place) {
  double number = 0;
  if (const double* real = from.if_double()) {
    number = *real;
  } else if (const int64_t* whole = from.if_int64()) {
    number = static_cast<double>(*whole);
  } else if (const uint64_t* large = from.if_uint64()) {
    number = static_cast<double>(*large);
  } else if (from == "NaN") {
    number = std::numeric_limits<double>::quiet_NaN();
  } else if (from == "Infinity") {
    number = std::numeric_limits<double>::infinity();
  } else if (from == "-Infinity") {
    number = -std::numeric_limits<double>::infinity();
  } else {
    FailKind(place, "a number", from);
  }
  if (type.size == sizeof(float)) {
    *static_cast<float*>(value) = static_cast<float>(number);
  } else {
    *static_cast<double*>(value) = number;
  }
}

void Reader::ReadEnum(const EnumType& type, void* value, const json::value& from,
                      const Place& place) {
  if (!from.is_string()) return ReadInteger(type, value, from, place);
  const auto named = type.names().Find(View(from.get_string()));
  if (!named) Fail(place, fmt::format("there is no value \"{}\"", View(from.get_string())));
  std::memcpy(value, &*named, type.size);
}

// Reads a list's entry. False: to be left out, with a warning.
bool Reader::ReadEntry(const ValueType& type, void* entry, const json::value& from,
                       const Place& place) {
  try {
    Read(type, entry, from, place);
    return true;
  } catch (const UnfitClass& error) {
    LogWarning("{}; the entry is left out", error.what());
  } catch (const JsonError& error) {
    if (m_Use == JsonUse::Data) throw;
    LogWarning("{}; the entry is left out", error.what());
  }
  return false;
}

void Reader::ReadList(const ListType& type, void* list, const json::value& from,
                      const Place& place) {
  if (!from.is_array()) FailKind(place, "a list", from);
  const json::array& entries = from.get_array();
  const ValueType& element = *type.element;
  if (type.kind == ValueKind::Array) {
    if (entries.size() > type.count(list)) {
      Fail(place, fmt::format("{} entries, only {} have room", entries.size(), type.count(list)));
    }
    type.reset(list);
  } else {
    type.resize(list, 0);
    type.resize(list, entries.size());
  }
  char* entry = static_cast<char*>(type.first(list));
  size_t kept = 0;
  for (size_t i = 0; i < entries.size(); ++i) {
    if (ReadEntry(element, entry, entries[i], {&place, {}, i})) {
      entry += element.size;
      ++kept;
    } else if (element.reset) {
      element.reset(entry);
    }
  }
  if (kept != entries.size()) type.resize(list, kept);
}

void Reader::ReadSet(const SetType& type, void* set, const json::value& from, const Place& place) {
  if (!from.is_array()) FailKind(place, "a list", from);
  type.reset(set);
  struct Context {
    Reader& reader;
    const SetType& type;
    const json::value& from;
    Place place;
  };
  for (size_t i = 0; i < from.get_array().size(); ++i) {
    Context context{*this, type, from.get_array()[i], {&place, {}, i}};
    type.add(set, &context, [](void* data, void* entry) {
      auto& [reader, type, from, place] = *static_cast<Context*>(data);
      return reader.ReadEntry(*type.element, entry, from, place);
    });
  }
}

void Reader::ReadMap(const MapType& type, void* map, const json::value& from, const Place& place) {
  if (!from.is_object()) FailKind(place, "an object", from);
  for (const auto& [key, entry] : from.get_object()) {
    const std::string_view name(key.data(), key.size());
    const Place inner{&place, name};
    void* value = type.insert(map, name);
    if (!value) Fail(inner, "this key is malformed");
    if (!ReadEntry(*type.element, value, entry, inner)) type.erase(map, name);
  }
}

void Reader::ReadClass(const ClassType& type, void* object, const json::value& from,
                       const Place& place) {
  if (!type.filledInPlace && type.reset) type.reset(object);
  if (const json::object* members = from.if_object()) {
    ReadFields(type, object, *members, place);
  } else if (from.is_string() && type.fromText) {
    if (!type.fromText(object, View(from.get_string()))) {
      Fail(place, fmt::format("\"{}\" is malformed", View(from.get_string())));
    }
  } else if (from.is_array() && !type.filledInPlace) {
    const auto& fields = type.FieldsOf(object);
    const json::array& values = from.get_array();
    if (values.size() > fields.size()) {
      Fail(place, fmt::format("{} values for {} fields", values.size(), fields.size()));
    }
    for (size_t i = 0; i < values.size(); ++i) {
      Read(*fields[i].type, static_cast<char*>(object) + fields[i].offset, values[i],
           {&place, fields[i].name});
    }
  } else {
    FailKind(place, "an object", from);
  }
}

void Reader::ReadFields(const ClassType& type, void* object, const json::object& from,
                        const Place& place) {
  Object* const outerOwner = m_Owner;
  if (type.asObject) m_Owner = type.asObject(object);
  const std::vector<Field>& fields = type.FieldsOf(object);
  size_t next = 0;  // members mostly come in the order of the fields
  for (const auto& member : from) {
    const std::string_view name(member.key().data(), member.key().size());
    size_t tried = 0;
    while (tried < fields.size() && fields[next].name != name) {
      next = next + 1 == fields.size() ? 0 : next + 1;
      ++tried;
    }
    if (tried == fields.size()) continue;
    const Field& field = fields[next];
    if (!field.inJson && m_Use == JsonUse::Data) continue;
    const Place inner{&place, field.name};
    try {
      Read(*field.type, static_cast<char*>(object) + field.offset, member.value(), inner);
    } catch (const JsonError& error) {
      if (m_Use == JsonUse::Data) throw;
      LogWarning("{}", error.what());
    }
    next = next + 1 == fields.size() ? 0 : next + 1;
  }
  for (const Field& field : fields) {
    if (field.required && !from.contains({field.name.data(), field.name.size()})) {
      Fail(place, fmt::format("{} is missing", field.name));
    }
  }
  if (type.onRead) {
    try {
      type.onRead(object);
    } catch (const std::exception& error) {
      Fail(place, error.what());
    }
  }
  m_Owner = outerOwner;
}

const ClassType& Reader::NamedClass(const OwnedType& type, const json::object& from,
                                    const Place& place) const {
  const json::value* name = from.if_contains("$type");
  if (!name) {
    if (!type.declared || !type.declared->create) Fail(place, "\"$type\" must name a class");
    return *type.declared;
  }
  if (!name->is_string()) FailKind(place, "the name of a class in \"$type\"", *name);
  const std::string_view text = View(name->get_string());
  const ClassType* named = FindClass(text);
  if (!named || !named->create)
    throw UnfitClass(Message(place, fmt::format("there is no class {}", text)));
  if (!IsA(*named->type, *type.target)) {
    throw UnfitClass(Message(place, fmt::format("{} is no {}", text, ClassName(*type.target))));
  }
  return *named;
}

void Reader::ReadOwned(const OwnedType& type, void* pointer, const json::value& from,
                       const Place& place) {
  if (!from.is_object()) FailKind(place, "an object", from);
  const json::object& members = from.get_object();
  const ObjectView held = type.get(pointer);
  if (held.object && !members.contains("$type")) {
    return ReadFields(ClassOf(*held.type), held.object, members, place);
  }
  const ClassType& named = NamedClass(type, members, place);
  if (held.object && *held.type == *named.type) {
    return ReadFields(named, held.object, members, place);
  }
  std::shared_ptr<void> object = named.create();
  void* const address = object.get();
  type.set(pointer, std::move(object), named);
  ReadFields(named, address, members, place);
}

void Reader::Resolve(IReferenceResolver& resolver) {
  for (const Pending& pending : m_Pending) {
    Object* target = resolver.Find(pending.text, pending.owner);
    if (!target) {
      LogWarning("{}there is no object \"{}\"", pending.place, pending.text);
    } else if (!pending.type.set(pending.reference, target)) {
      LogWarning("{}\"{}\" is of another type: {}", pending.place, pending.text,
                 ClassName(*target));
    }
  }
}

}  // namespace

void ReadJson(const ValueType& type, void* value, std::string_view text, std::string_view source,
              JsonUse use, IReferenceResolver* resolver) {
  json::monotonic_resource memory;
  json::parse_options options;
  options.max_depth = 200;
  options.allow_comments = options.allow_trailing_commas = use == JsonUse::Asset;
  json::parser parser({}, options);
  parser.reset(&memory);
  json::error_code error;
  const size_t end = parser.write_some({text.data(), text.size()}, error);
  if (!error && text.find_first_not_of(" \t\r\n", end) != std::string_view::npos) {
    error = json::error::extra_data;
  }
  if (error) {
    const auto line = 1 + std::count(text.begin(), text.begin() + static_cast<long>(end), '\n');
    throw JsonError(fmt::format("{}: line {}: {}", source, line, error.message()));
  }
  const json::value root = parser.release();
  Reader reader(source, use);
  reader.Read(type, value, root, Place());
  if (resolver) reader.Resolve(*resolver);
}

const ClassType& ClassOf(const std::type_info& type) {
  if (const ClassType* found = FindClass(type)) return *found;
  throw std::logic_error(ClassName(type) + " has no described fields");
}

}  // namespace engine
