#pragma once

#include "meta/jigsaw/board/PuzzlePicture.h"

namespace velmora {

// Runs the scene "album", in which a developer looks at pictures without playing for their pieces.
class AlbumDemo final : public engine::Component {
  ENGINE_TYPE(AlbumDemo)
 public:
  ~AlbumDemo() override;

 private:
  void OnStart() override;

  engine::Ref<PuzzlePicture> m_Picture;
};

}  // namespace velmora
