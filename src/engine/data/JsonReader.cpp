#include "engine/data/Entries.h"
#include "engine/data/Json.h"
#include "engine/data/JsonDocument.h"
#include "engine/data/JsonScalar.h"
#include "engine/data/Variant.h"
#include "engine/log/Log.h"

namespace engine {
namespace {

using Kind = JsonValue::Kind;

// Where a value stands. Lives on the stack beside the call that reads it.
struct Place {
  const Place* parent = nullptr;
  std::string_view name = {};
  size_t index = 0;
  Object* object = nullptr;  // whose member it is, if that is one
  const JsonValue* entry = nullptr;

  std::vector<Object*> Owners() const {
    std::vector<Object*> owners;
    for (const Place* place = this; place; place = place->parent) {
      if (place->object) owners.push_back(place->object);
    }
    return owners;
  }

  std::string Path() const {
    std::string path;
    AddPath(path);
    return path;
  }

  void AddPath(std::string& path) const {
    if (!parent) return;
    parent->AddPath(path);
    if (name.empty()) {
      path.append("[").append(std::to_string(index)).append(EntryName()).append("]");
    } else {
      if (!path.empty()) path += '.';
      path += name;
    }
  }

  // People find an entry of a long list by its name or class.
  std::string EntryName() const {
    for (const char* key : {"Name", "$type"}) {
      const JsonValue* label = entry ? entry->Find(key) : nullptr;
      if (label && label->GetKind() == Kind::Text) return " " + std::string(label->Text());
    }
    return {};
  }
};

class Reader {
 public:
  Reader(const JsonDocument& document, bool fillsStructs)
      : m_Source(document.Source()), m_Use(document.Use()), m_FillsStructs(fillsStructs) {}

  void Read(const ValueType& type, void* value, const JsonValue& from, const Place& place);
  void Resolve(IReferenceResolver& resolver);

 private:
  struct Pending {
    const ReferenceType& type;
    void* reference;
    std::vector<Object*> owners;
    std::string text;
    std::string place;
  };

  // A class that a kind of pointer can take, remembered as many entries of a list are alike.
  struct Fit {
    const OwnedType* pointer;
    std::string_view name;
    const ClassType& type;
    std::optional<ptrdiff_t> part = {};  // where the pointer's target lies in such an object
  };

  void ReadList(const ListType& type, void* list, const JsonValue& from, const Place& place);
  void ReadSet(const SetType& type, void* set, const JsonValue& from, const Place& place);
  void ReadMap(const MapType& type, void* map, const JsonValue& from, const Place& place);
  void ReadClass(const ClassType& type, void* object, const JsonValue& from, const Place& place);
  void ReadFields(const ClassType& type, void* object, const JsonValue& from, const Place& place);
  void ReadOwned(const OwnedType& type, void* pointer, const JsonValue& from, const Place& place);
  void ReadObject(const OwnedType& type, void* pointer, const JsonValue& from, const Place& place);
  void CallOnRead(const ClassType& type, void* object, const Place& place) const;
  bool ReadEntry(const ValueType& type, void* entry, const JsonValue& from, const Place& place);
  Fit& FindFit(const OwnedType& pointer, const JsonValue& from, const Place& place);

  std::string Message(const Place& place, std::string_view fault) const;
  void Report(const Place& place, std::string_view fault) const;  // fails, or warns for content
  [[noreturn]] void Fail(const Place& place, std::string_view fault) const;
  // Calls a type's own reading of texts, which may say what is wrong.
  template <typename Call>
  auto Explained(const Place& place, Call read) const {
    try {
      return read();
    } catch (const std::invalid_argument& error) {
      Fail(place, error.what());
    }
  }
  [[noreturn]] void FailKind(const Place& place, std::string_view expected,
                             const JsonValue& found) const;

  const std::string& m_Source;
  const JsonUse m_Use;
  const bool m_FillsStructs;
  std::vector<Pending> m_Pending;
  std::deque<Fit> m_Fits;  // stay in place while others come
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

void Reader::Report(const Place& place, std::string_view fault) const {
  if (m_Use != JsonUse::Content) Fail(place, fault);
  LogWarning("{}", Message(place, fault));
}

void Reader::FailKind(const Place& place, std::string_view expected, const JsonValue& found) const {
  Fail(place, WrongKind(expected, found));
}

void Reader::Read(const ValueType& type, void* value, const JsonValue& from, const Place& place) {
  const bool isScalar = type.kind <= ValueKind::Text;
  if (isScalar) {
    const std::string fault = ReadScalar(type, value, from);
    if (!fault.empty()) Fail(place, fault);
    return;
  }
  if (from.GetKind() == Kind::Null) {
    if (type.reset) type.reset(value);
    return;
  }
  switch (type.kind) {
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
    case ValueKind::Variant:
      *static_cast<Variant*>(value) = Variant(from);
      return;
    case ValueKind::Shared: {
      const auto& shared = static_cast<const SharedType&>(type);
      if (from.GetKind() != Kind::Text) FailKind(place, "a name", from);
      if (!shared.find(value, std::string(from.Text()))) {
        Fail(place, fmt::format("there is no {} \"{}\"", ClassName(*shared.target), from.Text()));
      }
      return;
    }
    case ValueKind::Reference:
      if (from.GetKind() != Kind::Text) FailKind(place, "the path of an object", from);
      m_Pending.push_back({static_cast<const ReferenceType&>(type), value, place.Owners(),
                           std::string(from.Text()), Message(place, "")});
      return;
    default:
      return;
  }
}

// Reads a list's entry. False: to be left out, with a warning.
bool Reader::ReadEntry(const ValueType& type, void* entry, const JsonValue& from,
                       const Place& place) {
  const size_t pending = m_Pending.size();
  try {
    // Player data may keep holes in its lists; nobody who uses settings expects them.
    const bool isObject = type.kind == ValueKind::Owned || type.kind == ValueKind::Class;
    const bool isHole = isObject && from.GetKind() == Kind::Null;
    if (isHole && m_Use != JsonUse::Data) FailKind(place, "an object", from);
    Read(type, entry, from, place);
    return true;
  } catch (const UnfitClass& error) {
    if (m_Use == JsonUse::Patch) throw;
    LogWarning("{}; the entry is left out", error.what());
  } catch (const JsonError& error) {
    if (m_Use != JsonUse::Content) throw;
    LogWarning("{}; the entry is left out", error.what());
  }
  while (m_Pending.size() > pending) m_Pending.pop_back();  // they go with the entry
  return false;
}

void Reader::ReadList(const ListType& type, void* list, const JsonValue& from, const Place& place) {
  if (from.GetKind() != Kind::List) FailKind(place, "a list", from);
  const std::span<const JsonValue> entries = from.Entries();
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
    if (ReadEntry(element, entry, entries[i], {&place, {}, i, nullptr, &entries[i]})) {
      entry += element.size;
      ++kept;
    } else if (element.reset) {
      element.reset(entry);
    }
  }
  if (kept != entries.size()) type.resize(list, kept);
}

void Reader::ReadSet(const SetType& type, void* set, const JsonValue& from, const Place& place) {
  if (from.GetKind() != Kind::List) FailKind(place, "a list", from);
  type.reset(set);
  for (size_t i = 0; i < from.Entries().size(); ++i) {
    const JsonValue& entry = from.Entries()[i];
    const Place inner{&place, {}, i, nullptr, &entry};
    AddEntry(type, set, [&](void* value) { return ReadEntry(*type.element, value, entry, inner); });
  }
}

void Reader::ReadMap(const MapType& type, void* map, const JsonValue& from, const Place& place) {
  if (from.GetKind() != Kind::Object) FailKind(place, "an object", from);
  for (const JsonValue& entry : from.Entries()) {
    const Place inner{&place, entry.Key()};
    void* value = Explained(inner, [&] { return type.insert(map, entry.Key()); });
    if (!value) Fail(inner, "this key is malformed");
    if (!m_FillsStructs && type.element->reset) type.element->reset(value);
    if (!ReadEntry(*type.element, value, entry, inner)) type.erase(map, entry.Key());
  }
}

void Reader::ReadClass(const ClassType& type, void* object, const JsonValue& from,
                       const Place& place) {
  if (!type.filledInPlace && !m_FillsStructs && type.reset) type.reset(object);
  if (from.GetKind() == Kind::Object) {
    ReadFields(type, object, from, place);
  } else if (from.GetKind() == Kind::Text && type.fromText) {
    if (!Explained(place, [&] { return type.fromText(object, from.Text()); })) {
      Fail(place, fmt::format("\"{}\" is malformed", from.Text()));
    }
  } else if (from.GetKind() == Kind::List && !type.filledInPlace) {
    const auto& fields = type.FieldsOf(object);
    const std::span<const JsonValue> values = from.Entries();
    if (values.size() > fields.size()) {
      Fail(place, fmt::format("{} values for {} fields", values.size(), fields.size()));
    }
    for (size_t i = 0; i < values.size(); ++i) {
      Read(*fields[i].type, static_cast<char*>(object) + fields[i].offset, values[i],
           {&place, fields[i].name});
    }
    CallOnRead(type, object, place);
  } else {
    FailKind(place, "an object", from);
  }
}

void Reader::ReadFields(const ClassType& type, void* object, const JsonValue& from,
                        const Place& place) {
  Object* const owner = type.asObject ? type.asObject(object) : nullptr;
  const std::vector<Field>& fields = type.FieldsOf(object);
  size_t next = 0;  // members mostly come in the order of the fields
  for (const JsonValue& member : from.Entries()) {
    size_t tried = 0;
    while (tried < fields.size() && fields[next].name != member.Key()) {
      next = next + 1 == fields.size() ? 0 : next + 1;
      ++tried;
    }
    if (tried == fields.size()) {
      // In what people wrote that is a slip of the pen.
      if (m_Use != JsonUse::Data && !member.Key().starts_with('$')) {
        LogWarning("{}", Message(place, fmt::format("there is no field {}", member.Key())));
      }
      continue;
    }
    const Field& field = fields[next];
    if (!field.inJson && m_Use != JsonUse::Content) continue;
    const Place inner{&place, field.name, 0, owner};
    try {
      Read(*field.type, static_cast<char*>(object) + field.offset, member, inner);
    } catch (const JsonError& error) {
      if (m_Use != JsonUse::Content) throw;
      LogWarning("{}", error.what());
    }
    next = next + 1 == fields.size() ? 0 : next + 1;
  }
  for (const Field& field : fields) {
    if (field.required && !from.Find(field.name)) {
      Report(place, fmt::format("{} is missing", field.name));
    }
  }
  CallOnRead(type, object, place);
}

void Reader::CallOnRead(const ClassType& type, void* object, const Place& place) const {
  if (!type.onRead) return;
  try {
    type.onRead(object);
  } catch (const std::exception& error) {
    Report(place, error.what());
  }
}

// The class that "$type" names, or else the declared one.
Reader::Fit& Reader::FindFit(const OwnedType& pointer, const JsonValue& from, const Place& place) {
  const JsonValue* member = from.Find("$type");
  if (!member && (!pointer.declared || !pointer.declared->create)) {
    Fail(place, "\"$type\" must name a class");
  }
  if (member && member->GetKind() != Kind::Text) {
    FailKind(place, "the name of a class in \"$type\"", *member);
  }
  const std::string_view name = member ? member->Text() : std::string_view();
  for (Fit& known : m_Fits) {
    if (known.pointer == &pointer && known.name == name) return known;
  }
  const ClassType* type = member ? FindClass(name) : pointer.declared;
  if (!type || !type->create) {
    throw UnfitClass(Message(place, fmt::format("there is no class {}", name)));
  }
  if (!IsA(*type->type, *pointer.target)) {
    throw UnfitClass(Message(place, fmt::format("{} is no {}", name, ClassName(*pointer.target))));
  }
  return m_Fits.emplace_back(Fit{&pointer, name, *type});
}

void Reader::ReadOwned(const OwnedType& type, void* pointer, const JsonValue& from,
                       const Place& place) {
  try {
    ReadObject(type, pointer, from, place);
  } catch (const JsonError& error) {
    if (m_Use != JsonUse::Content || !type.setStandIn) throw;
    LogWarning("{}", error.what());
    type.setStandIn(pointer);
  }
}

void Reader::ReadObject(const OwnedType& type, void* pointer, const JsonValue& from,
                        const Place& place) {
  if (from.GetKind() != Kind::Object) FailKind(place, "an object", from);
  const ObjectView held = type.get(pointer);
  if (held.object && !from.Find("$type")) {
    return ReadFields(ClassOf(type, held), held.object, from, place);
  }
  Fit& fit = FindFit(type, from, place);
  if (held.object && *held.type == *fit.type.type) {
    return ReadFields(fit.type, held.object, from, place);
  }
  std::shared_ptr<void> object = fit.type.create();
  void* const address = object.get();
  if (fit.part) {
    type.setPart(pointer, std::move(object), *fit.part);
  } else {
    if (!type.set(pointer, std::move(object), fit.type)) {
      throw UnfitClass(Message(place, fmt::format("{} is a {} in more than one way", fit.name,
                                                  ClassName(*type.target))));
    }
    fit.part = type.get(pointer).part;
  }
  ReadFields(fit.type, address, from, place);
}

void Reader::Resolve(IReferenceResolver& resolver) {
  for (const Pending& pending : m_Pending) {
    const std::vector<Object*> found = resolver.Find(pending.text, pending.owners);
    const auto set = [&](Object* target) { return pending.type.set(pending.reference, target); };
    if (found.empty()) {
      LogWarning("{}there is no object \"{}\"", pending.place, pending.text);
    } else if (std::none_of(found.begin(), found.end(), set)) {
      LogWarning("{}\"{}\" is of another type: {}", pending.place, pending.text,
                 ClassName(*found.front()));
    }
  }
}

}  // namespace

void ReadJson(const ValueType& type, void* value, const JsonDocument& document,
              IReferenceResolver* resolver, bool fillsStructs) {
  Reader reader(document, fillsStructs);
  reader.Read(type, value, document.Root(), Place());
  if (resolver) reader.Resolve(*resolver);
}

}  // namespace engine
