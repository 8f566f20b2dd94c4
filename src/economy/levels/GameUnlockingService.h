#pragma once

#include "economy/levels/LevelProgressService.h"
#include "framework/games/GameHandle.h"

namespace velmora {

struct SlotUnlockDefinition {
  GameModuleSettingsId Game;
  std::int32_t RequiredLevel = 0;

  void DescribeTo(engine::Fields& fields);
};

// A place in the lobby for a slot that is yet to come.
struct ComingSoonSlotUnlockDefinition {
  std::int32_t RequiredLevel = 0;

  void DescribeTo(engine::Fields& fields);
};

// From which level on each slot can be played.
class SlotUnlockSettings final : public SettingObject {
  ENGINE_TYPE(SlotUnlockSettings)
 public:
  std::vector<SlotUnlockDefinition> SlotUnlockDefinitions;  // in the order of the lobby
  std::vector<ComingSoonSlotUnlockDefinition> ComingSoonSlotUnlockDefinitions;
};

// Slots open one after another as the player rises. One that no setting names is always open.
class GameUnlockingService final : public engine::Object, public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  GameModuleSettingsId GetGameSettingsId(const IGameHandle& game) const { return game.Settings(); }
  bool IsUnlocked(const IGameHandle& game) const {
    return IsUnlocked(GetRequiredLevelToUnlock(game));
  }
  bool IsUnlocked(int requiredLevel) const {
    return m_LevelProgressService->GetLevel() >= requiredLevel;
  }
  int GetRequiredLevelToUnlock(const IGameHandle& game) const;

 private:
  engine::Ref<SlotUnlockSettings> m_SlotUnlockSettings;
  engine::Ref<LevelProgressService> m_LevelProgressService;
};

}  // namespace velmora
