#pragma once

#include <array>
#include <map>
#include <optional>
#include <set>
#include <type_traits>
#include <unordered_map>
#include <unordered_set>

#include "engine/data/EnumNames.h"
#include "engine/data/ValueType.h"
#include "engine/object/Ref.h"

// How a C++ type becomes a ValueType. To describe a class, read Fields.h; nothing here is needed.
namespace engine {

// A friend of described classes, so that their hooks may be private.
struct ClassAccess {
  template <typename T>
  static constexpr bool kHasOnRead = requires(T& object) { object.OnRead(); };

  template <typename T>
  static void CallOnRead(void* object) {
    static_cast<T*>(object)->OnRead();
  }
};

template <typename T>
concept Described = requires(T& object, Fields& fields) { object.DescribeTo(fields); };

template <typename T>
concept HasParse = requires(std::string_view text) {
  { T::Parse(text) } -> std::same_as<std::optional<T>>;
};

template <typename T>
concept HasText = HasParse<T> && requires(const T& value) {
  { value.ToText() } -> std::convertible_to<std::string>;
};

template <typename T>
concept FoundByName = requires(const std::string& name) {
  { T::FindByName(name) } -> std::convertible_to<std::shared_ptr<T>>;
};

template <typename T>
concept HasStandIn = requires {
  { T::StandIn() } -> std::convertible_to<std::shared_ptr<T>>;
};

class Asset;
std::shared_ptr<Asset> LoadAsset(const std::string& path);

template <typename T>
concept SharedByName = FoundByName<T> || std::is_base_of_v<Asset, T>;

template <SharedByName T>
bool FindShared(void* pointer, const std::string& name) {
  auto& found = *static_cast<std::shared_ptr<T>*>(pointer);
  if constexpr (FoundByName<T>) {
    found = T::FindByName(name);
  } else {
    found = std::dynamic_pointer_cast<T>(LoadAsset(name));
  }
  return found != nullptr;
}

template <HasParse T>
bool AssignText(void* value, std::string_view text) {
  const std::optional<T> parsed = T::Parse(text);
  if (parsed) *static_cast<T*>(value) = *parsed;
  return parsed.has_value();
}

template <typename T>
struct TypeFor;

template <typename T>
const ValueType& TypeOf() {
  return TypeFor<T>::value;
}

template <typename T>
constexpr ValueType BasicType(ValueKind kind) {
  ValueType type{kind, std::is_trivially_copyable_v<T>, sizeof(T), nullptr, nullptr};
  if constexpr (std::is_copy_assignable_v<T>) {
    type.copy = [](void* to, const void* from) {
      *static_cast<T*>(to) = *static_cast<const T*>(from);
    };
  }
  if constexpr (std::is_move_assignable_v<T> && std::is_default_constructible_v<T>) {
    type.reset = [](void* value) { *static_cast<T*>(value) = T(); };
  }
  return type;
}

template <>
struct TypeFor<bool> {
  static constexpr ValueType value = BasicType<bool>(ValueKind::Bool);
};

template <typename T>
  requires std::is_integral_v<T>
struct TypeFor<T> {
  static constexpr IntegerType value{BasicType<T>(ValueKind::Integer), std::is_signed_v<T>};
};

template <typename T>
  requires std::is_floating_point_v<T>
struct TypeFor<T> {
  static_assert(sizeof(T) <= sizeof(double));
  static constexpr ValueType value = BasicType<T>(ValueKind::Real);
};

template <>
struct TypeFor<std::string> {
  static constexpr ValueType value = BasicType<std::string>(ValueKind::String);
};

template <typename T>
  requires std::is_enum_v<T>
struct TypeFor<T> {
  static constexpr EnumType value{
      {BasicType<T>(ValueKind::Enum), std::is_signed_v<std::underlying_type_t<T>>}, &NamesOf<T>};
};

template <typename T>
  requires(HasText<T> && !Described<T>)
struct TypeFor<T> {
  static constexpr TextType value{
      BasicType<T>(ValueKind::Text),
      [](const void* value) -> std::string { return static_cast<const T*>(value)->ToText(); },
      &AssignText<T>};
};

template <typename T>
struct TypeFor<std::vector<T>> {
  static_assert(!std::is_same_v<T, bool>, "std::vector<bool> has no addressable entries");
  using List = std::vector<T>;
  static constexpr ListType value{
      {BasicType<List>(ValueKind::List), &TypeFor<T>::value},
      [](const void* list) { return static_cast<const List*>(list)->size(); },
      [](void* list) -> void* { return static_cast<List*>(list)->data(); },
      [](void* list, size_t count) { static_cast<List*>(list)->resize(count); }};
};

template <typename T, size_t N>
struct TypeFor<std::array<T, N>> {
  using List = std::array<T, N>;
  static constexpr ListType value{
      {BasicType<List>(ValueKind::Array), &TypeFor<T>::value},
      [](const void*) { return N; },
      [](void* list) -> void* { return static_cast<List*>(list)->data(); },
      [](void*, size_t) {}};
};

// Of what has no copy of its own: the compiler takes long over those of maps and sets, and entry by
// entry will do.
template <typename Container>
constexpr ValueType ContainerBase(ValueKind kind) {
  return {kind, false, sizeof(Container), nullptr,
          [](void* container) { static_cast<Container*>(container)->clear(); }};
}

template <typename Set>
struct SetTypeFor {
  using T = typename Set::value_type;
  static constexpr SetType value{
      {ContainerBase<Set>(ValueKind::Set), &TypeFor<T>::value},
      [](void* set, void* context, bool (*fill)(void*, void*)) {
        T entry{};
        if (fill(context, &entry)) static_cast<Set*>(set)->insert(std::move(entry));
      },
      [](const void* set, void* context, void (*visitor)(void*, const void*)) {
        for (const T& entry : *static_cast<const Set*>(set)) visitor(context, &entry);
      }};
};

template <typename T>
struct TypeFor<std::set<T>> : SetTypeFor<std::set<T>> {};
template <typename T, typename H, typename E>
struct TypeFor<std::unordered_set<T, H, E>> : SetTypeFor<std::unordered_set<T, H, E>> {};

template <typename K>
bool KeyFromText(std::string_view text, K& key) {
  if constexpr (std::is_enum_v<K>) {
    const auto named = EnumFromName<K>(text);
    if (named) key = *named;
    return named.has_value();
  } else if constexpr (std::is_integral_v<K>) {
    static_assert(sizeof(K) < 8 || std::is_signed_v<K>, "too large for a key");
    const auto number = IntegerFromText(text);
    if (number) key = static_cast<K>(*number);
    return number && key == *number;
  } else if constexpr (HasText<K>) {
    return AssignText<K>(&key, text);
  } else {
    key = text;
    return true;
  }
}

template <typename K>
std::string KeyToText(const K& key) {
  if constexpr (std::is_enum_v<K>) {
    return EnumName(key);
  } else if constexpr (std::is_integral_v<K>) {
    return IntegerToText(key);
  } else if constexpr (HasText<K>) {
    return key.ToText();
  } else {
    return key;
  }
}

template <typename Map>
struct MapTypeFor {
  using K = typename Map::key_type;
  using V = typename Map::mapped_type;
  static constexpr MapType value{
      {ContainerBase<Map>(ValueKind::Map), &TypeFor<V>::value},
      [](void* map, std::string_view text) -> void* {
        K key{};
        return KeyFromText(text, key) ? &(*static_cast<Map*>(map))[key] : nullptr;
      },
      [](void* map, std::string_view text) {
        K key{};
        if (KeyFromText(text, key)) static_cast<Map*>(map)->erase(key);
      },
      [](const void* map, void* context, void (*visitor)(void*, std::string_view, const void*)) {
        for (const auto& [key, entry] : *static_cast<const Map*>(map)) {
          visitor(context, KeyToText(key), &entry);
        }
      }};
};

template <typename K, typename V, typename C>
struct TypeFor<std::map<K, V, C>> : MapTypeFor<std::map<K, V, C>> {};
template <typename K, typename V, typename H, typename E>
struct TypeFor<std::unordered_map<K, V, H, E>> : MapTypeFor<std::unordered_map<K, V, H, E>> {};

template <typename T>
struct TypeFor<std::optional<T>> {
  using Optional = std::optional<T>;
  static constexpr OptionalType value{
      {BasicType<Optional>(ValueKind::Optional), &TypeFor<T>::value},
      [](const void* optional) -> const void* {
        const auto& held = *static_cast<const Optional*>(optional);
        return held ? &*held : nullptr;
      },
      [](void* optional) -> void* { return &static_cast<Optional*>(optional)->emplace(); }};
};

template <typename T>
constexpr ClassType MakeClassType(std::atomic<const FieldTable*>* table) {
  ClassType type{BasicType<T>(ValueKind::Class)};
  type.type = &typeid(T);
  type.table = table;
  type.describe = [](void* object, Fields& fields) { static_cast<T*>(object)->DescribeTo(fields); };
  if constexpr (std::is_base_of_v<Object, T>) {
    type.asObject = [](void* object) -> Object* { return static_cast<T*>(object); };
    if constexpr (!std::is_abstract_v<T> && std::is_default_constructible_v<T>) {
      type.create = []() -> std::shared_ptr<void> { return Make<T>(); };
    }
  } else if constexpr (!std::is_abstract_v<T> && std::is_default_constructible_v<T>) {
    type.create = []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
  }
  if constexpr (ClassAccess::kHasOnRead<T>) type.onRead = &ClassAccess::CallOnRead<T>;
  if constexpr (HasParse<T>) type.fromText = &AssignText<T>;
  if constexpr (requires { typename T::DescribedClass; }) {
    static_assert(std::is_same_v<typename T::DescribedClass, T>,
                  "this class needs its own ENGINE_TYPE and ENGINE_DESCRIBE");
    type.filledInPlace = true;
  }
  return type;
}

template <Described T>
struct TypeFor<T> {
  static inline std::atomic<const FieldTable*> table;
  static constexpr ClassType value = MakeClassType<T>(&table);
};

template <typename T>
ObjectView ViewOf(T* object) {
  if constexpr (std::is_polymorphic_v<T>) {
    if (!object) return {};
    void* whole = dynamic_cast<void*>(object);
    return {whole, &typeid(*object), reinterpret_cast<char*>(object) - static_cast<char*>(whole)};
  } else {
    return {object, &typeid(T), 0};
  }
}

template <typename T>
T* PartOf(void* object, ptrdiff_t part) {
  return reinterpret_cast<T*>(static_cast<char*>(object) + part);
}

// False when an object of that class is no T; the pointer then stays as it is.
template <typename T>
bool PointTo(std::shared_ptr<T>& pointer, std::shared_ptr<void> object, const ClassType& type) {
  T* target = nullptr;
  if (*type.type == typeid(T)) {
    target = static_cast<T*>(object.get());
  } else if constexpr (std::is_polymorphic_v<T>) {
    if (type.asObject) target = dynamic_cast<T*>(type.asObject(object.get()));
  }
  if (target) pointer = std::shared_ptr<T>(std::move(object), target);
  return target != nullptr;
}

template <typename T>
struct TypeFor<std::shared_ptr<T>> {
  using Pointer = std::shared_ptr<T>;

  static constexpr const ClassType* Declared() {
    if constexpr (Described<T>) return &TypeFor<T>::value;
    return nullptr;
  }
  static constexpr auto StandIn() -> void (*)(void*) {
    if constexpr (HasStandIn<T>) {
      return [](void* pointer) { *static_cast<Pointer*>(pointer) = T::StandIn(); };
    }
    return nullptr;
  }

  static constexpr OwnedType value{
      BasicType<Pointer>(ValueKind::Owned),
      &typeid(T),
      Declared(),
      [](const void* pointer) { return ViewOf(static_cast<const Pointer*>(pointer)->get()); },
      [](void* pointer, std::shared_ptr<void> object, const ClassType& type) {
        return PointTo(*static_cast<Pointer*>(pointer), std::move(object), type);
      },
      [](void* pointer, std::shared_ptr<void> object, ptrdiff_t part) {
        T* const target = PartOf<T>(object.get(), part);
        *static_cast<Pointer*>(pointer) = Pointer(std::move(object), target);
      },
      StandIn()};
};

template <SharedByName T>
struct TypeFor<std::shared_ptr<T>> {
  static constexpr SharedType value{BasicType<std::shared_ptr<T>>(ValueKind::Shared), &typeid(T),
                                    &FindShared<T>};
};

template <typename T>
struct TypeFor<Ref<T>> {
  static constexpr ReferenceType value{
      BasicType<Ref<T>>(ValueKind::Reference),
      [](void* reference, Object* target) {
        auto* fitting = dynamic_cast<T*>(target);
        *static_cast<Ref<T>*>(reference) = fitting;
        return fitting != nullptr;
      },
      [](const void* reference) { return ViewOf(static_cast<const Ref<T>*>(reference)->Get()); },
      [](void* reference, void* object, ptrdiff_t part) {
        *static_cast<Ref<T>*>(reference) = PartOf<T>(object, part);
      }};
};

}  // namespace engine
