#pragma once

#include "engine/motion/Tween.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "meta/jigsaw/board/JigsawPuzzlePieceRenderComponent.h"
#include "meta/jigsaw/JigsawPuzzleRecords.h"

namespace velmora {

// A picture as far as its pieces are placed; a full one has no cuts. "jigsaw/picture" hangs it into
// a golden frame.
//
// Each picture takes 3 MB and up to 50 ms when it is first drawn. So all can be there with their
// missing pieces, which share a small texture, and show the others once they are called near.
class PuzzlePicture final : public engine::Component {
  ENGINE_TYPE(PuzzlePicture)
 public:
  static constexpr float kFallSeconds = 0.25f;

  void SetImage(const JigsawPuzzleImage& image);
  // With a screen that is about to show, which loads what is on it.
  void ShowNow();
  // When it comes near: loads the picture while the frames go on.
  void ComeNear();
  void Release();

  // A piece that is still missing falls into its place.
  engine::Tween DropPiece(const JigsawPuzzlePiece& piece);
  // The last piece lies: the cuts go, and light runs over the whole.
  engine::Tween BecomeWhole();

  void SetBrightness(float brightness);

 private:
  engine::Task<> LoadAndShow();
  void SetSharp();
  void Refresh();
  void Land(int piece);
  // A node over its cell, larger by a part of that on each side.
  engine::Node& AddOver(int piece, float room);

  engine::Ref<JigsawPuzzlePieceRenderComponent> m_Missing;
  engine::Ref<JigsawPuzzlePieceRenderComponent> m_Placed;
  engine::Ref<engine::Image> m_Whole;
  engine::Ref<engine::Image> m_Frame;
  AudioActionSettingsId m_LandSound;

  std::shared_ptr<engine::Sprite> m_Blurred;
  std::string m_Sprite;
  std::vector<int> m_PlacedPieces;
  bool m_IsNear = false;   // its placed pieces are wanted
  bool m_IsShown = false;  // and there
  engine::Tween m_Fade;
};

}  // namespace velmora
