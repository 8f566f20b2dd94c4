#pragma once

#include "debug/DebugGroupHolder.h"
#include "engine/canvas/ScrollView.h"

namespace velmora {

class DebugService;

// What testers see of their panel: boxes of buttons, one below the other, and a line of text. It is
// no screen, but lies over all screens.
class InstaCodesScreenView final : public engine::Component {
  ENGINE_TYPE(InstaCodesScreenView)
 public:
  void Init(DebugService& service);

  // Makes all boxes anew.
  void Show(const std::vector<DebugGroup>& groups);
  void Hide() { GetNode().SetActive(false); }
  void LogMessage(const std::string& message) { m_Log->SetText(message); }

  // For its own buttons.
  void Close();
  void GoOnTop() { m_ScrollRect->SetProgress({0, 1}); }
  void GoToBottom() { m_ScrollRect->SetProgress({0, 0}); }

 private:
  std::shared_ptr<engine::Template> m_GroupHolder;
  engine::Ref<engine::Node> m_GroupContent;
  engine::Ref<engine::ScrollView> m_ScrollRect;
  engine::Ref<engine::Label> m_Log;
  engine::Ref<DebugService> m_DebugService;
};

}  // namespace velmora
