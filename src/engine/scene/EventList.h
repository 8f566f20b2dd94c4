#pragma once

#include <string>
#include <vector>

#include "engine/data/Fields.h"
#include "engine/data/Variant.h"
#include "engine/object/Ref.h"
#include "engine/object/Signal.h"

namespace engine {

class Node;

// A signal whose first listeners stand in a template: operations of components, by name.
//
//   fields.Add("Opened", m_Opened.GetStoredCalls());   in the owner's description
//   "Opened": [["Panel", "Play"]]                      in a template: Play on the node Panel
//   ENGINE_OPERATION(Intro, Play);                     in Intro.cpp, offers it to templates
//
// Every node has Show and Hide. An operation may want a value, the third entry of its call:
//
//   "Opened": [["Panel", "PlayFrom", 0.5]]
//   ENGINE_VALUE_OPERATION(Intro, PlayFrom, float);
class EventList : public Signal<> {
 public:
  // An entry of the template.
  struct Call {
    Ref<Node> target;
    std::string operation;
    Variant value = {};
    void DescribeTo(Fields& fields);
  };

  // Those of the template first, then the others; each in its order.
  void Emit() const;
  // Calls alone, for who stores some in a field of its own.
  static void Run(std::vector<Call> calls);

  std::vector<Call>& GetStoredCalls() { return m_Calls; }
  const std::vector<Call>& GetStoredCalls() const { return m_Calls; }
  bool HasListeners() const { return !m_Calls.empty() || Signal::HasListeners(); }

 private:
  std::vector<Call> m_Calls;
};

// Calls a component if it is of the operation's class and the value is what it wants.
using Operation = bool (*)(Object& object, const Variant& value);
struct OperationRegistration {
  OperationRegistration(const char* name, Operation operation);
};
// False: it is of another kind.
bool ReadOperationValue(const Variant& from, const ValueType& type, void* value);

}  // namespace engine

#define ENGINE_OPERATION(Class, Method)                                       \
  static const ::engine::OperationRegistration g_##Class##Method(             \
      #Method, [](::engine::Object& object, const ::engine::Variant& value) { \
        auto* target = dynamic_cast<Class*>(&object);                         \
        if (!target || !value.IsNull()) return false;                         \
        target->Method();                                                     \
        return true;                                                          \
      })

#define ENGINE_VALUE_OPERATION(Class, Method, Type)                                           \
  static const ::engine::OperationRegistration g_##Class##Method##Value(                      \
      #Method, [](::engine::Object& object, const ::engine::Variant& from) {                  \
        auto* target = dynamic_cast<Class*>(&object);                                         \
        Type value{};                                                                         \
        if (!target || !::engine::ReadOperationValue(from, ::engine::TypeOf<Type>(), &value)) \
          return false;                                                                       \
        target->Method(value);                                                                \
        return true;                                                                          \
      })
