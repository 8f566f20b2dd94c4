#pragma once

namespace velmora {

// A screen with so many pictures that it is freed whenever it closes. Others stay in memory for as
// long as their scene, so that they open at once.
class ISeldomScreen {
 public:
  virtual ~ISeldomScreen() = default;
};

}  // namespace velmora
