#include "economy/levels/GameUnlockingService.h"

#include "framework/services/Locator.h"

namespace velmora {

void SlotUnlockDefinition::DescribeTo(engine::Fields& fields) {
  fields.Add("Game", Game);
  fields.Add("RequiredLevel", RequiredLevel);
}

void ComingSoonSlotUnlockDefinition::DescribeTo(engine::Fields& fields) {
  fields.Add("RequiredLevel", RequiredLevel);
}

ENGINE_DESCRIBE(SlotUnlockSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("SlotUnlockDefinitions", SlotUnlockDefinitions);
  fields.Add("ComingSoonSlotUnlockDefinitions", ComingSoonSlotUnlockDefinitions);
}

void GameUnlockingService::Initialize(engine::Ref<IContext> context) {
  m_SlotUnlockSettings = context->Settings().Get<SlotUnlockSettings>();
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
}

int GameUnlockingService::GetRequiredLevelToUnlock(const IGameHandle& game) const {
  const auto& definitions = m_SlotUnlockSettings->SlotUnlockDefinitions;
  const auto found =
      std::ranges::find(definitions, GetGameSettingsId(game), &SlotUnlockDefinition::Game);
  return found == definitions.end() ? 0 : found->RequiredLevel;
}

}  // namespace velmora
