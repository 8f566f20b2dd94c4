#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/scene/Node.h"
#include "framework/screens/ScreenWidget.h"
#include "meta/packs/PackSettings.h"

namespace velmora {

// A kind of pack and how many of it wait.
class BlueprintPackButton final : public ScreenWidget {
  ENGINE_TYPE(BlueprintPackButton)
 public:
  const PackSettingsId& GetPack() const { return m_Pack; }
  engine::Button& GetButton() const { return *m_Button; }
  void SetCount(int count);

  engine::Signal<const PackSettingsId&> Clicked;

 private:
  void OnInitialized() override;
  void OnClick() { Clicked.Emit(m_Pack); }

  PackSettingsId m_Pack;
  bool m_HidesNone = false;  // there is only ever one of it
  engine::Ref<engine::Button> m_Button;
  engine::Ref<engine::Image> m_Picture;
  engine::Ref<engine::Label> m_Count;
  engine::Ref<engine::Node> m_Badge;
  engine::Ref<engine::Node> m_Get;  // leads to the shop when there are none
  engine::Color m_NoneColor = {0.5f, 0.47f, 0.66f, 1};
};

}  // namespace velmora
