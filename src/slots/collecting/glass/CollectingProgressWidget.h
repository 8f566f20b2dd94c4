#pragma once

#include "engine/scene/Component.h"

namespace velmora {

// A picture of how full the meter is.
class CollectingProgressWidget : public engine::Component {
 public:
  virtual void SetFill(float fill) = 0;  // 0 to 1
};

}  // namespace velmora
