#pragma once

#include <vector>

#include "engine/canvas/CanvasPart.h"
#include "engine/scene/Node.h"

namespace velmora {

// Gives what is on and below its node a locked look: dim, and nothing moves.
class IconLocker final : public engine::CanvasPart {
  ENGINE_TYPE(IconLocker)
 public:
  void UpdateLockState(bool locked);
  void SetLockedState() { UpdateLockState(true); }
  void SetUnlockedState() { UpdateLockState(false); }

  void Apply(engine::CanvasState& state) const override;

 private:
  engine::Color m_LockedColor = {0.42f, 0.4f, 0.54f, 1};
  std::vector<engine::Ref<engine::Node>> m_ToDisableOnLock;
  bool m_IsLocked = false;
};

}  // namespace velmora
