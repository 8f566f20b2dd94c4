#pragma once

#include "framework/animation/AnimationCommand.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "slots/reels/AnimationContexts.h"

namespace velmora {

class CylinderCellsController;

// Puts another symbol into a cell of a reel at rest, with its animation and a sound. It takes a
// short time, so that several follow each other; their animations go on by themselves.
class SwitchSymbolAnimationCommand final : public AnimationCommand {
 public:
  SwitchSymbolAnimationCommand(engine::Ref<CylinderCellsController> reel, SymbolCoordinates cell,
                               std::int32_t symbol, const SlotAnimationContext& context,
                               AudioActionSettingsId sound, bool speedUp = false);

  void ForceComplete() override;

 private:
  engine::Task<> PlayInternal() override;

  engine::Ref<CylinderCellsController> m_Reel;
  SymbolCoordinates m_Cell;
  std::int32_t m_Symbol;
  SlotAnimationContext m_Context;
  AudioActionSettingsId m_Sound;
  bool m_SpeedUp;
  std::shared_ptr<AnimationCommand> m_AnimationTask;
  std::shared_ptr<AnimationCommand> m_Delay;
};

}  // namespace velmora
