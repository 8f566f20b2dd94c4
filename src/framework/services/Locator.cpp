/*
 * Answers lookups by type from the objects registered in a scope and passes on to the parent what
 * it can't answer itself. Lookups without a name are remembered per type, with the type's number
 * as index; registering or clearing discards what was remembered.
 */
#include "framework/services/Locator.h"

#include <stdexcept>

namespace velmora {

size_t ServiceType::NextNumber() {
  // Numbers count up from 0 across all types, which keeps them usable as vector indices.
  static size_t count = 0;
  return count++;
}

void DependencyLocator::RegisterObject(std::shared_ptr<engine::Object> dependency,
                                       std::string name) {
  if (!dependency) throw std::invalid_argument("Nothing can't be registered as a service");
  m_Entries.push_back({std::move(dependency), std::move(name)});
  // A remembered answer, even an empty one, could lack the new object.
  m_Answers.clear();
}

const std::vector<FoundService>& DependencyLocator::Own(const ServiceType& type) {
  // Type number 7 with three answers so far grows the vector to eight; the gaps stay unknown.
  // Growing may move the answers, so a returned reference holds only until the next lookup or
  // registration.
  if (type.Number() >= m_Answers.size()) m_Answers.resize(type.Number() + 1);
  Answer& answer = m_Answers[type.Number()];
  if (!answer.isKnown) {
    answer.isKnown = true;
    for (const Entry& entry : m_Entries) {
      if (void* service = type.Cast(*entry.object)) {
        answer.services.push_back({entry.object.get(), service});
      }
    }
  }
  return answer.services;
}

FoundService DependencyLocator::Find(const ServiceType& type) {
  const std::vector<FoundService>& own = Own(type);
  // The earliest registered match wins, and an own service hides the parent's.
  if (!own.empty()) return own.front();
  return m_Parent ? m_Parent->Find(type) : FoundService();
}

FoundService DependencyLocator::Find(const ServiceType& type, std::string_view name) {
  for (const Entry& entry : m_Entries) {
    // A matching name of the wrong type doesn't end the search.
    if (entry.name != name) continue;
    if (void* service = type.Cast(*entry.object)) return {entry.object.get(), service};
  }
  return m_Parent ? m_Parent->Find(type, name) : FoundService();
}

// Own services come first, then the parent's; here nothing is hidden.
void DependencyLocator::FindAll(const ServiceType& type, std::vector<FoundService>& found) {
  const std::vector<FoundService>& own = Own(type);
  found.insert(found.end(), own.begin(), own.end());
  if (m_Parent) m_Parent->FindAll(type, found);
}

void DependencyLocator::ClearLocator() {
  m_Answers.clear();
  // From here on a lookup no longer reaches the parent scope.
  m_Parent = nullptr;
  // The objects go last: their destructors may still look for others.
  const auto entries = std::exchange(m_Entries, {});
}

}  // namespace velmora
