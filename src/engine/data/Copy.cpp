#include "engine/data/Copy.h"

#include <cstring>

#include "engine/data/Entries.h"

namespace engine {
namespace {

class Copier {
 public:
  std::shared_ptr<void> CopyObject(const ClassType& type, const void* from);
  void PointReferencesToCopies();

 private:
  struct Twins {
    const void* original;
    void* copy;
  };
  struct Reference {
    const ReferenceType& type;
    const void* from;
    void* to;
  };

  void CopyFields(const FieldTable& table, void* to, const void* from, Copying least);
  void CopyDeep(const ValueType& type, void* to, const void* from);
  void CopyAny(const ValueType& type, void* to, const void* from);
  void CopyList(const ListType& type, void* to, const void* from);

  std::vector<Twins> m_Twins;
  std::vector<Reference> m_References;
};

std::shared_ptr<void> Copier::CopyObject(const ClassType& type, const void* from) {
  if (!type.create) throw std::logic_error(type.Name() + " can't be created without arguments");
  std::shared_ptr<void> copy = type.create();
  m_Twins.push_back({from, copy.get()});
  CopyFields(type.TableOf(from), copy.get(), from, Copying::Bytes);
  if (type.onRead) type.onRead(copy.get());
  return copy;
}

// Those fields whose copying is at least `least`.
void Copier::CopyFields(const FieldTable& table, void* to, const void* from, Copying least) {
  for (const Field& field : table.fields) {
    if (field.copying < least) continue;
    void* const target = static_cast<char*>(to) + field.offset;
    const void* const source = static_cast<const char*>(from) + field.offset;
    switch (field.copying) {
      case Copying::Bytes:
        std::memcpy(target, source, field.type->size);
        break;
      case Copying::Value:
        field.type->copy(target, source);
        break;
      case Copying::Deep:
        CopyDeep(*field.type, target, source);
        break;
    }
  }
}

void Copier::CopyDeep(const ValueType& type, void* to, const void* from) {
  switch (type.kind) {
    case ValueKind::Owned: {
      const auto& owned = static_cast<const OwnedType&>(type);
      const ObjectView held = owned.get(from);
      if (!held.object) return type.reset(to);
      const ClassType& actual = ClassOf(owned, held);
      owned.setPart(to, CopyObject(actual, held.object), held.part);
      return;
    }
    case ValueKind::Reference:
      type.copy(to, from);
      m_References.push_back({static_cast<const ReferenceType&>(type), from, to});
      return;
    case ValueKind::Class: {
      const auto& described = static_cast<const ClassType&>(type);
      // A struct's own copy brings along what isn't described.
      if (type.copy) type.copy(to, from);
      CopyFields(described.TableOf(from), to, from, type.copy ? Copying::Deep : Copying::Bytes);
      if (!type.copy && described.onRead) described.onRead(to);
      return;
    }
    case ValueKind::List:
    case ValueKind::Array:
      return CopyList(static_cast<const ListType&>(type), to, from);
    case ValueKind::Optional: {
      const auto& optional = static_cast<const OptionalType&>(type);
      const void* held = optional.get(from);
      if (!held) return type.reset(to);
      return CopyAny(*optional.element, optional.emplace(to), held);
    }
    case ValueKind::Set: {
      const auto& set = static_cast<const SetType&>(type);
      type.reset(to);
      ForEachEntry(set, from, [&](const void* entry) {
        AddEntry(set, to, [&](void* copy) {
          CopyAny(*set.element, copy, entry);
          return true;
        });
      });
      return;
    }
    case ValueKind::Map: {
      const auto& map = static_cast<const MapType&>(type);
      type.reset(to);
      ForEachEntry(map, from, [&](std::string_view key, const void* value) {
        CopyAny(*map.element, map.insert(to, key), value);
      });
      return;
    }
    default:
      return type.copy(to, from);
  }
}

void Copier::CopyAny(const ValueType& type, void* to, const void* from) {
  if (type.isBytes) {
    std::memcpy(to, from, type.size);
  } else {
    CopyDeep(type, to, from);
  }
}

void Copier::CopyList(const ListType& type, void* to, const void* from) {
  const size_t count = type.count(from);
  const auto* source = static_cast<const char*>(type.first(const_cast<void*>(from)));
  const ValueType& element = *type.element;
  if (count > 0 && element.kind == ValueKind::Class && element.copy &&
      static_cast<const ClassType&>(element).TableOf(source).copying != Copying::Deep) {
    return type.copy(to, from);
  }
  type.resize(to, 0);
  type.resize(to, count);
  auto* target = static_cast<char*>(type.first(to));
  for (size_t i = 0; i < count; ++i, source += element.size, target += element.size) {
    CopyAny(element, target, source);
  }
}

void Copier::PointReferencesToCopies() {
  if (m_References.empty()) return;
  std::sort(m_Twins.begin(), m_Twins.end(),
            [](const Twins& a, const Twins& b) { return a.original < b.original; });
  for (const Reference& reference : m_References) {
    const ObjectView target = reference.type.get(reference.from);
    if (!target.object) continue;
    const auto twins = std::lower_bound(
        m_Twins.begin(), m_Twins.end(), target.object,
        [](const Twins& entry, const void* original) { return entry.original < original; });
    if (twins == m_Twins.end() || twins->original != target.object) continue;
    reference.type.setPart(reference.to, twins->copy, target.part);
  }
}

}  // namespace

std::shared_ptr<void> CopyObject(const ClassType& type, const void* object) {
  Copier copier;
  std::shared_ptr<void> copy = copier.CopyObject(type, object);
  copier.PointReferencesToCopies();
  return copy;
}

}  // namespace engine
