#pragma once

#include "economy/levels/LevelInfoPanels.h"
#include "services/screens/NotificationPanelController.h"

namespace velmora {

// Shows the reminders that come due while the player is in the lobby or in a slot, between two
// spins and when nothing else has something to say. A new level takes its place; who had no time
// to read it sees it again.
class ReminderWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(ReminderWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override { m_Context = std::move(context); }
  void DeInitialize() override {}

 private:
  void OnUpdate(float time, bool isTopScreen) override;
  void ShowNext();
  bool IsQuiet() const;

  engine::Ref<NotificationPanelController> m_Panel;
  engine::Ref<LevelInfoPanels> m_Levels;
  engine::Ref<engine::Image> m_Icon;
  engine::Ref<engine::Label> m_Title;
  engine::Ref<engine::Label> m_Text;

  engine::Ref<IContext> m_Context;
  bool m_IsShowing = false;
};

}  // namespace velmora
