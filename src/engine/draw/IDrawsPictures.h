#pragma once

#include <memory>
#include <vector>

#include "engine/draw/Sprite.h"

namespace engine {

// A component that draws pictures which no Image names, so that they are loaded with its scene.
class IDrawsPictures {
 public:
  virtual ~IDrawsPictures() = default;
  virtual std::vector<std::shared_ptr<Sprite>> GetPictures() const = 0;
};

}  // namespace engine
