#include "debug/DebugGroupHolder.h"

#include "engine/canvas/Button.h"

namespace velmora {
namespace {

std::string ToNodeName(std::string text) {
  std::erase_if(text, [](unsigned char letter) { return std::isspace(letter) || letter == '/'; });
  return text;
}

}  // namespace

ENGINE_DESCRIBE(DebugGroupHolder) {
  fields.Add("GroupName", m_GroupName);
  fields.Add("Content", m_Content);
  fields.Add("ActionButton", m_ActionButton);
}

void DebugGroupHolder::Setup(const DebugGroup& group,
                             const std::function<void(const KeyAction&)>& onPressed) {
  m_GroupName->SetText(group.name);
  for (const KeyAction& action : group.actions) {
    engine::Node& button = engine::Instantiate(*m_ActionButton, *m_Content);
    button.SetName(ToNodeName(group.name + "." + action.name));
    button.FindInChildren<engine::Label>()->SetText(action.name);
    button.Find<engine::Button>()->clicked.Connect([onPressed, action] { onPressed(action); });
  }
}

}  // namespace velmora
