#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace engine {

// What a child wants from the layout group above it.
class LayoutItem final : public Component {
  ENGINE_TYPE(LayoutItem)
 public:
  // Below 0: what the content wants.
  Vec2 GetPreferredSize() const { return m_PreferredSize; }
  // Its share of the room that is left, where items are stretched.
  float GetShare() const { return m_Share; }
  // Stays where it is; the group passes over it.
  bool IsLeftOut() const { return m_IsLeftOut; }
  void SetLeftOut(bool isLeftOut) { m_IsLeftOut = isLeftOut; }

 private:
  Vec2 m_PreferredSize = {-1, -1};
  float m_Share = 1;
  bool m_IsLeftOut = false;
};

}  // namespace engine
