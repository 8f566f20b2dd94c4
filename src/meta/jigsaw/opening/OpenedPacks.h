#pragma once

#include "framework/audio/AudioActionSettingsId.h"
#include "meta/jigsaw/opening/JigsawPuzzleOpenPackAnimationWidget.h"
#include "meta/packs/Pack.h"

namespace velmora {

// The packs that are being opened, side by side. Two screens show them one after the other, and one
// should not see where the first ends.
class OpenedPacks final : public ScreenWidget {
  ENGINE_TYPE(OpenedPacks)
 public:
  void SetPacks(const std::vector<Pack>& packs);
  // Ends when all have burst.
  engine::Task<> Burst();
  // Open, in the middle.
  void ShowOpen();
  // They make room for their pieces.
  void MoveAside();
  void Leave();

 private:
  void Place(engine::Vec2 middle, float pitch, float scale, float seconds);

  std::vector<engine::Ref<JigsawPuzzleOpenPackAnimationWidget>> m_Packs;
  engine::Ref<engine::Node> m_Light;  // behind them
  engine::Ref<engine::Node> m_Aside;  // where all of it goes then
  AudioActionSettingsId m_ShakeSound;
  AudioActionSettingsId m_HardShakeSound;
  AudioActionSettingsId m_TearSound;

  std::vector<engine::Ref<JigsawPuzzleOpenPackAnimationWidget>> m_ActivePacks;
};

}  // namespace velmora
