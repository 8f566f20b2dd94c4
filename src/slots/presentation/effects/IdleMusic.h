#pragma once

#include <memory>

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace velmora {

// Lets the music sink while nobody spins.
class IdleMusic final : public engine::Component {
  ENGINE_TYPE(IdleMusic)

  void OnAwake() override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override { m_QuietMusic = nullptr; }
  void OnSpin(float betDelta, int betIndex) { OnEnabled(); }

  float m_Seconds = 20;
  float m_Decibels = 6;
  float m_TimeLeft = 0;
  std::shared_ptr<const float> m_QuietMusic;
};

}  // namespace velmora
