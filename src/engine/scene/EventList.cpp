#include "engine/scene/EventList.h"

#include <algorithm>
#include <map>

#include "engine/data/Json.h"
#include "engine/log/Log.h"
#include "engine/scene/Node.h"

namespace engine {
namespace {

using Operations = std::multimap<std::string, Operation, std::less<>>;

Operations& AllOperations() {
  static Operations operations;
  return operations;
}

template <bool isActive>
bool SetNodeActive(Object& object, const Variant&) {
  auto* node = dynamic_cast<Node*>(&object);
  if (node) node->SetActive(isActive);
  return node != nullptr;
}
const OperationRegistration g_Show("Show", &SetNodeActive<true>);
const OperationRegistration g_Hide("Hide", &SetNodeActive<false>);

bool RunOn(Node& node, const std::string& name, const Variant& value) {
  const auto [begin, end] = AllOperations().equal_range(name);
  const auto run = [&, begin = begin, end = end](Object& object) {
    return std::any_of(begin, end, [&](const auto& entry) { return entry.second(object, value); });
  };
  // Components first: they may have an operation of their own by that name. Held, as the call may
  // remove them.
  for (const std::shared_ptr<Component>& component : std::vector(node.GetComponents())) {
    if (run(*component)) return true;
  }
  return run(node);
}

}  // namespace

OperationRegistration::OperationRegistration(const char* name, Operation operation) {
  AllOperations().emplace(name, operation);
}

bool ReadOperationValue(const Variant& from, const ValueType& type, void* value) {
  if (from.IsNull()) return false;
  try {
    ReadJson(type, value, JsonDocument(ToJson(from), "value"));
    return true;
  } catch (const JsonError&) {
    return false;
  }
}

void EventList::Call::DescribeTo(Fields& fields) {
  fields.Add("Target", target);
  fields.Add("Operation", operation);
  fields.Add("Value", value);
}

void EventList::Emit() const {
  Run(m_Calls);
  Signal::Emit();
}

// By value: a call may destroy the list's owner.
void EventList::Run(std::vector<Call> calls) {
  for (const auto& [target, operation, value] : calls) {
    if (!target || RunOn(*target, operation, value)) continue;
    LogWarning("Nothing on \"{}\" has an operation {}{}", target->GetName(), operation,
               value.IsNull() ? "" : " for " + ToJson(value));
  }
}

}  // namespace engine
