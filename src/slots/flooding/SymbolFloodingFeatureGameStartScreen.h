#pragma once

#include "engine/canvas/Image.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "slots/features/FreeSpinFeatureStartScreen.h"
#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

struct SymbolFloodingFeatureGameStartData : FreeSpinFeatureStartScreenParams {
  std::vector<SlotSymbolSettingId> FeatureSymbolPickup;  // the last is chosen; may be empty
};

// Promises free spins, and rolls through symbols until it stops on the one that will flood. A tap
// hurries that and then closes it.
class SymbolFloodingFeatureGameStartScreen final
    : public FreeSpinFeatureStartScreenBase<SymbolFloodingFeatureGameStartScreen,
                                            SymbolFloodingFeatureGameStartData>,
      public IInitializeWithContext<ISlotContext> {
  ENGINE_TYPE(SymbolFloodingFeatureGameStartScreen)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override { m_SlotContext = context; }
  void DeInitialize() override {}

  void Close();

 private:
  engine::Task<> OnSetupBeforeShow(SymbolFloodingFeatureGameStartData data) override;
  engine::Task<> OnFadeIn() override;
  double GetReadingTime() const override;
  engine::Task<> RunSymbolsSelection();

  engine::Ref<engine::Image> m_SymbolSelector;
  std::vector<engine::Ref<engine::Node>> m_AboutSymbol;  // shown with it
  AudioActionSettingsId m_RollSound;
  AudioActionSettingsId m_ChosenSound;

  engine::Ref<ISlotContext> m_SlotContext;
  double m_SymbolDelay = 0;  // seconds that each stays
  bool m_SelectionCompleted = false;
  bool m_IsClosing = false;
};

}  // namespace velmora
