#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "framework/screens/ScreenWidget.h"
#include "meta/packs/Pack.h"

namespace velmora {

// The packs of one kind that the player has; none: grey.
class JigsawPuzzlePackWidget final : public ScreenWidget {
  ENGINE_TYPE(JigsawPuzzlePackWidget)
 public:
  const PackSettingsId& PackId() const { return m_PackSettingsId; }
  void SetCount(int count);

  engine::Signal<const PackSettingsId&> ButtonClick;

 private:
  void OnInitialized() override;
  void OnButtonClicked() { ButtonClick.Emit(m_PackSettingsId); }

  PackSettingsId m_PackSettingsId;
  engine::Ref<engine::Button> m_Button;
  engine::Ref<engine::Image> m_PackImage;
  engine::Ref<engine::Label> m_PackCountText;
  engine::Ref<engine::Node> m_NotificationBubbleWidget;
};

}  // namespace velmora
