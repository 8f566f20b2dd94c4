#include "debug/DebugGroups.h"

#include <algorithm>

namespace velmora {

void DebugGroups::Remove(const std::string& group, const std::string& name) {
  const auto found = m_Groups.find(group);
  if (found == m_Groups.end()) return;
  const auto action = std::ranges::find(found->second, name, &KeyAction::name);
  if (action != found->second.end()) found->second.erase(action);
}

std::vector<DebugGroup> DebugGroups::WithTabs(
    const std::string& active, const std::function<void(const std::string&)>& select) const {
  DebugGroup tabs{"Groups", {}};
  for (const auto& [name, actions] : m_Groups) {
    tabs.actions.push_back({name, [select, name] { select(name); }});
  }
  const auto found = m_Groups.find(active);
  const auto& [name, actions] = found == m_Groups.end() ? *m_Groups.begin() : *found;
  return {tabs, {name, actions}};
}

}  // namespace velmora
