#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Node.h"

namespace velmora {

// The mark of a picture below the album: whether it is full, and the one in view.
class JigsawPuzzleScrollPage final : public engine::Component {
  ENGINE_TYPE(JigsawPuzzleScrollPage)
 public:
  void Setup(bool isCompleted);
  void SetCurrent(bool isCurrent);

 private:
  engine::Ref<engine::Node> m_Base;
  engine::Ref<engine::Node> m_Completed;
  engine::Ref<engine::Node> m_Current;
};

}  // namespace velmora
