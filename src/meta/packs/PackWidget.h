#pragma once

#include "framework/screens/ScreenWidget.h"
#include "meta/packs/PackSettings.h"

namespace velmora {

// The small picture of a pack, which can be out of reach.
class PackWidget final : public ScreenWidget {
  ENGINE_TYPE(PackWidget)
 public:
  const PackSettingsId& GetPack() const { return m_Pack; }
  // Dark and smaller.
  void SetLocked(bool locked);

 private:
  void OnInitialized() override;

  PackSettingsId m_Pack;
  engine::Color m_LockedColor = {0.54f, 0.49f, 0.72f, 1};
  float m_LockedScale = 0.8f;
};

}  // namespace velmora
