#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace velmora {

// Lets a symbol below its node stir now and then, one at a time, while all of them stand still.
class IdleSymbols final : public engine::Component {
  ENGINE_TYPE(IdleSymbols)

  void OnEnabled() override { Wait(); }
  void OnFrame() override;
  void Wait();
  void StirOne();

  engine::Vec2 m_Pause = {5, 8};  // seconds, at least and at most
  float m_TimeLeft = 0;
  size_t m_SymbolCount = 0;  // when no reel runs
};

}  // namespace velmora
