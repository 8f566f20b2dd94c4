#pragma once

#include "engine/canvas/Label.h"
#include "engine/object/Ref.h"
#include "engine/scene/Component.h"
#include "services/performance/PerformanceGraph.h"

namespace velmora {

// Shows how fast the game runs and what it needs. While its node is off it costs nothing.
class PerformanceOverlay final : public engine::Component {
  ENGINE_TYPE(PerformanceOverlay)

  void OnEnabled() override;
  void OnFrame() override;
  void ShowNumbers();

  engine::Ref<engine::Label> m_Rate;
  engine::Ref<engine::Label> m_Work;
  engine::Ref<engine::Label> m_Memory;
  engine::Ref<engine::Label> m_Drawing;
  engine::Ref<PerformanceGraph> m_FrameTimes;
  engine::Ref<PerformanceGraph> m_MemoryUse;

  // Since the numbers changed last.
  int m_Frames = 0;
  float m_Seconds = 0;
  float m_WorkSeconds = 0;
};

}  // namespace velmora
