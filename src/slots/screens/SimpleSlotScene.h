#pragma once

#include "framework/core/IDebugService.h"
#include "framework/games/GameHandle.h"
#include "framework/scenes/BaseScene.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/runtime/ISlot.h"
#include "slots/runtime/SlotContext.h"
#include "slots/screens/SimpleSlotScreenHolder.h"
#include "slots/screens/SlotCanvas.h"

namespace velmora {

class CylinderBaseSlotAnimationsProvider;
class SimpleSlot;
class SimpleSlotWidget;

// The scene of one slot machine: brings the slot, its reels and its screen together and gives it
// its frames, as long as no other screen lies over it.
class SimpleSlotScene final : public BaseScene, public IGame, public IDebugCommandsProvider {
  ENGINE_TYPE(SimpleSlotScene)
 public:
  engine::Task<GameResult> Play() override;
  engine::Ref<ISlot> GetSlot() const;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  ContextInitializers CreateContext(engine::Ref<IContext> gameContext) override;
  void RegisterDependencies(IDependencyManager& manager) override;
  engine::Task<> RegisterLateDependencies(IDependencyManager&) override { return AddScreen(); }
  engine::Task<> AddScreen();
  engine::Task<> OnServicesInitialized() override;
  engine::Task<> OnActivate(engine::Ref<ITypeLocator> dataDelivery) override;
  engine::Task<> OnDeActivate() override;
  void OnPause(bool isPaused) override;
  // The window is closed in the middle of a spin.
  void OnQuit() override;

  SettingsID<SlotSettings> m_SlotSettings;
  engine::Ref<SimpleSlotScreenHolder> m_SimpleSlotScreenHolder;
  engine::Ref<SlotCanvas> m_SlotCanvas;
  engine::Ref<SimpleSlotWidget> m_SlotWidget;
  engine::Ref<CylinderBaseSlotAnimationsProvider> m_SlotAnimationProvider;

  engine::Ref<SimpleSlotContext> m_SlotContext;
  engine::Ref<SimpleSlot> m_Slot;
};

}  // namespace velmora
