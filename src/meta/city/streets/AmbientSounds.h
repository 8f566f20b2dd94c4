#pragma once

#include <vector>

#include "framework/audio/AudioActionSettingsId.h"
#include "framework/random/SeedRandom.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Now and then lets one of its sounds be heard, as long as nothing covers its screen.
class AmbientSounds final : public ScreenWidget {
  ENGINE_TYPE(AmbientSounds)

  void OnUpdate(float time, bool isTopScreen) override;

  std::vector<AudioActionSettingsId> m_Sounds;
  engine::Vec2 m_Seconds = {5, 14};  // from one to the next, at least and at most
  float m_Wait = 2;
  SeedRandom m_Random;
};

}  // namespace velmora
