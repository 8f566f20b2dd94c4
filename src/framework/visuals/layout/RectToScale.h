#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace velmora {

// Scales its node as its rectangle grows beyond the size that its contents were made for. Those
// have a size of their own.
class RectToScale final : public engine::Component {
  ENGINE_TYPE(RectToScale)
 public:
  void SetScale();

 private:
  void OnAwake() override { SetScale(); }
  void OnResized() override;

  engine::Vec2 m_OriginalSize = {1, 1};
  bool m_Update = false;  // also when the size changes later
};

}  // namespace velmora
