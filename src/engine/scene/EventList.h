#pragma once

#include <string>
#include <vector>

#include "engine/data/Fields.h"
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
// Every node has Show and Hide.
class EventList : public Signal<> {
 public:
  // An entry of the template.
  struct Call {
    Ref<Node> target;
    std::string operation;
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

// Calls a component if it is of the operation's class.
using Operation = bool (*)(Object& object);
struct OperationRegistration {
  OperationRegistration(const char* name, Operation operation);
};

}  // namespace engine

#define ENGINE_OPERATION(Class, Method)                           \
  static const ::engine::OperationRegistration g_##Class##Method( \
      #Method, [](::engine::Object& object) {                     \
        auto* target = dynamic_cast<Class*>(&object);             \
        if (target) target->Method();                             \
        return target != nullptr;                                 \
      })
