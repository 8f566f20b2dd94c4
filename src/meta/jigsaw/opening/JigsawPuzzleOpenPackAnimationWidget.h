#pragma once

#include "engine/motion/Puppet.h"
#include "framework/screens/ScreenWidget.h"
#include "meta/packs/PackSettings.h"

namespace velmora {

// A pack of one kind that bursts open.
class JigsawPuzzleOpenPackAnimationWidget final : public ScreenWidget {
  ENGINE_TYPE(JigsawPuzzleOpenPackAnimationWidget)
 public:
  const PackSettingsId& PackId() const { return m_PackId; }
  // Ends when it is open.
  engine::Task<> Play();
  void ShowOpen();

 private:
  PackSettingsId m_PackId;
  engine::Ref<engine::Puppet> m_Puppet;
};

}  // namespace velmora
