#pragma once

#include "economy/levels/GameUnlockingService.h"
#include "economy/levels/LevelProgressWidget.h"
#include "economy/levels/LevelUpRewardService.h"
#include "engine/canvas/Image.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/visuals/buttons/FirstTap.h"

// What the bars of lobby and slots tell of levels.
namespace velmora {

// What the next level brings, and how far the next big one is.
class NextLevelInfoPanel final : public ScreenWidget {
  ENGINE_TYPE(NextLevelInfoPanel)
 public:
  void SetData(const CurrencyValue& reward, int previousSpecialGiftLevel, int nextSpecialGiftLevel,
               int currentLevel);

 private:
  engine::Ref<engine::Label> m_Reward;
  engine::Ref<engine::Label> m_PreviousSpecialGiftLevel;
  engine::Ref<engine::Label> m_SpecialGiftLevel;
  engine::Ref<engine::Label> m_CurrentLevel;
  engine::Ref<ProgressBarWidget> m_SpecialGiftProgressBar;
};

// The level reached, its coins, and whether it has opened a slot.
class LevelUpInfoPanel final : public ScreenWidget {
  ENGINE_TYPE(LevelUpInfoPanel)
 public:
  void SetData(int newLevel, const CurrencyValue& reward, bool opensSlot);

 private:
  engine::Ref<engine::Label> m_LevelValue;
  engine::Ref<engine::Label> m_RewardValue;
  engine::Ref<engine::Node> m_NewSlot;
};

// A slot that has opened.
class SlotUnlockedInfoPanel final : public ScreenWidget {
  ENGINE_TYPE(SlotUnlockedInfoPanel)
 public:
  void SetData(const std::string& slotName) { m_SlotName->SetText(slotName); }

 private:
  engine::Ref<engine::Label> m_SlotName;
};

// Shows these panels of a level bar: the next level when the bar is tapped, and each standard level
// that is reached. Nobody has to wait for them.
class LevelInfoPanels final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(LevelInfoPanels)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  bool IsLevelUpShown() const { return m_LevelUpTask && !m_LevelUpTask->Finished(); }

  // When the bar that it hangs from leaves.
  void HideNextLevel();
  // The coins of the banner have arrived where the balance stands.
  void OnCoinsArrived();

 private:
  void OnBarTapped();
  void OnLevelUp(int level);

  engine::Ref<LevelProgressWidget> m_LevelProgress;
  engine::Ref<NextLevelInfoPanel> m_NextLevelInfoPanel;
  engine::Ref<LevelUpInfoPanel> m_LevelUpInfoPanel;
  SimpleFullAnimationSetup m_NextLevelAnimation;  // comes, stays and goes
  SimpleFullAnimationSetup m_LevelUpAnimation;

  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Ref<LevelUpRewardService> m_LevelUpRewardService;
  engine::Ref<CurrencyInventoryService> m_CurrencyInventoryService;
  engine::Ref<SlotUnlockSettings> m_SlotUnlockSettings;
  SettingsID<CurrencySettings> m_CoinID;
  std::shared_ptr<IAnimationTask> m_NextLevelTask;
  std::shared_ptr<IAnimationTask> m_LevelUpTask;
  FirstTap m_Toggling;
};

}  // namespace velmora
