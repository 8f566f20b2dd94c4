#include "economy/levels/LevelInfoPanels.h"

#include <algorithm>

#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(NextLevelInfoPanel) {
  fields.Add("Reward", m_Reward);
  fields.Add("PreviousSpecialGiftLevel", m_PreviousSpecialGiftLevel);
  fields.Add("SpecialGiftLevel", m_SpecialGiftLevel);
  fields.Add("CurrentLevel", m_CurrentLevel);
  fields.Add("SpecialGiftProgressBar", m_SpecialGiftProgressBar);
}

void NextLevelInfoPanel::SetData(const CurrencyValue& reward, int previousSpecialGiftLevel,
                                 int nextSpecialGiftLevel, int currentLevel) {
  m_Reward->SetText(reward.ToText());
  m_PreviousSpecialGiftLevel->SetText(std::to_string(previousSpecialGiftLevel));
  m_SpecialGiftLevel->SetText(std::to_string(nextSpecialGiftLevel));
  m_CurrentLevel->SetText(std::to_string(currentLevel));
  const int way = nextSpecialGiftLevel - previousSpecialGiftLevel;
  // Without big levels there is no next one.
  m_SpecialGiftProgressBar->SetFillAmount(
      way > 0
          ? static_cast<float>(currentLevel - previousSpecialGiftLevel) / static_cast<float>(way)
          : 0);
}

ENGINE_DESCRIBE(LevelUpInfoPanel) {
  fields.Add("LevelValue", m_LevelValue);
  fields.Add("RewardValue", m_RewardValue);
  fields.Add("NewSlot", m_NewSlot);
}

void LevelUpInfoPanel::SetData(int newLevel, const CurrencyValue& reward, bool opensSlot) {
  m_LevelValue->SetText(std::to_string(newLevel));
  m_RewardValue->SetText(reward.ToText());
  m_NewSlot->SetActive(opensSlot);
}

ENGINE_DESCRIBE(SlotUnlockedInfoPanel) { fields.Add("SlotName", m_SlotName); }

ENGINE_DESCRIBE(LevelInfoPanels) {
  fields.Add("LevelProgress", m_LevelProgress);
  fields.Add("NextLevelInfoPanel", m_NextLevelInfoPanel);
  fields.Add("LevelUpInfoPanel", m_LevelUpInfoPanel);
  fields.Add("NextLevelAnimation", m_NextLevelAnimation);
  fields.Add("LevelUpAnimation", m_LevelUpAnimation);
}
ENGINE_OPERATION(LevelInfoPanels, HideNextLevel);
ENGINE_OPERATION(LevelInfoPanels, OnCoinsArrived);

void LevelInfoPanels::Initialize(engine::Ref<IContext> context) {
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
  m_LevelUpRewardService = context->Services().Get<LevelUpRewardService>();
  m_CurrencyInventoryService = context->Services().Get<CurrencyInventoryService>();
  m_SlotUnlockSettings = context->Settings().Get<SlotUnlockSettings>();
  m_CoinID = context->Settings().Get<CurrencySettingsCollection>()->CoinID;
  m_LevelProgress->LevelUp.Connect(*this, &LevelInfoPanels::OnLevelUp);
  m_LevelProgress->OnClick().Connect(*this, &LevelInfoPanels::OnBarTapped);
}

// A later tap sends the panel away.
void LevelInfoPanels::OnBarTapped() {
  if (m_Toggling.WasJustNow()) return;
  m_Toggling.Note();
  if (m_NextLevelTask && !m_NextLevelTask->Finished()) return HideNextLevel();
  const int level = m_LevelProgressService->GetLevel();
  m_NextLevelInfoPanel->SetData(m_LevelUpRewardService->GetCoinReward(level + 1),
                                m_LevelUpRewardService->GetPreviousSpecialGiftLevel(),
                                m_LevelUpRewardService->GetNextSpecialGiftLevel(), level);
  m_NextLevelTask = m_NextLevelAnimation.Play();
}

void LevelInfoPanels::HideNextLevel() {
  if (m_NextLevelTask) m_NextLevelTask->ForceComplete();
}

void LevelInfoPanels::OnLevelUp(int) {
  const auto levelUp = m_LevelUpRewardService->ClaimStandardLevelUp();
  if (!levelUp) return;
  if (m_LevelUpTask) m_LevelUpTask->ForceComplete();
  const bool opensSlot =
      std::ranges::find(m_SlotUnlockSettings->SlotUnlockDefinitions, levelUp->Level,
                        &SlotUnlockDefinition::RequiredLevel) !=
      m_SlotUnlockSettings->SlotUnlockDefinitions.end();
  m_LevelUpInfoPanel->SetData(levelUp->Level, levelUp->BaseReward, opensSlot);
  m_LevelUpTask = m_LevelUpAnimation.Play();
}

void LevelInfoPanels::OnCoinsArrived() { m_CurrencyInventoryService->ShowSilentChanges(m_CoinID); }

}  // namespace velmora
