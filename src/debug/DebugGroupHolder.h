#pragma once

#include "debug/DebugGroups.h"
#include "engine/canvas/Label.h"
#include "engine/scene/Template.h"

namespace velmora {

// The box of one group in the testers' panel.
class DebugGroupHolder final : public engine::Component {
  ENGINE_TYPE(DebugGroupHolder)
 public:
  // Scripted runs find a button as "Group.Button", both without spaces, line breaks and slashes:
  // "Currencies.Coins1M".
  void Setup(const DebugGroup& group, const std::function<void(const KeyAction&)>& onPressed);

 private:
  engine::Ref<engine::Label> m_GroupName;
  engine::Ref<engine::Node> m_Content;
  std::shared_ptr<engine::Template> m_ActionButton;
};

}  // namespace velmora
