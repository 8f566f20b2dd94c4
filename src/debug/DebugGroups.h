#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace velmora {

// A button of the testers' panel.
struct KeyAction {
  std::string name;
  std::function<void()> callback;
  bool autoClose = true;  // the panel closes before it runs
};

struct DebugGroup {
  std::string name;
  std::vector<KeyAction> actions;
};

// The buttons of the testers' panel.
class DebugGroups {
 public:
  void Add(const std::string& group, KeyAction action) {
    m_Groups[group].push_back(std::move(action));
  }
  void Remove(const std::string& group) { m_Groups.erase(group); }
  // The first of that name. The group stays, even if it is empty then.
  void Remove(const std::string& group, const std::string& name);

  bool IsEmpty() const { return m_Groups.empty(); }
  // A group with a button for each group, and the active one; the first if there is none of that
  // name.
  std::vector<DebugGroup> WithTabs(const std::string& active,
                                   const std::function<void(const std::string&)>& select) const;

 private:
  std::map<std::string, std::vector<KeyAction>> m_Groups;
};

}  // namespace velmora
