#pragma once

#include "meta/jigsaw/board/PuzzlePicture.h"

namespace velmora {

// Runs the scene "album", in which a developer sees pieces fall without playing for them. Each tap
// drops the next one.
class AlbumDemo final : public engine::Component {
  ENGINE_TYPE(AlbumDemo)
 public:
  ~AlbumDemo() override;
  void Drop();

 private:
  void OnStart() override;

  engine::Ref<PuzzlePicture> m_Picture;
  JigsawPuzzleImage m_Image;
};

}  // namespace velmora
