#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace velmora {

// Lets all puppets below it play a clip at once.
class GallerySymbols final : public engine::Component {
  ENGINE_TYPE(GallerySymbols)
 public:
  void PlayIdle() { Play("idle"); }
  void PlayLand() { Play("land"); }
  void PlayWin() { Play("win"); }

 private:
  void Play(std::string_view clip);
};

}  // namespace velmora
