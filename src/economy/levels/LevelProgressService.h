#pragma once

#include "economy/boosters/BoosterService.h"
#include "economy/ILevelProgress.h"
#include "economy/levels/PlayerLevelSettings.h"
#include "economy/ShopUserData.h"
#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "framework/messages/Messages.h"
#include "services/player/CommonUserData.h"

namespace velmora {

struct ProgressUpdateInfo {
  float LevelCompletionRatio = 0;
  int LevelBeforeUpdate = 0;
  int LevelAfterUpdate = 0;
};

struct LevelUpEventHandler {
  int PreviousLevel = 0;
  int CurrentLevel = 0;
};

struct LevelMessagesChannelId {
  static constexpr MessageChannel<ProgressUpdateInfo> EXPERIENCES_INCREASED{
      "EXPERIENCES_INCREASED"};
  static constexpr MessageChannel<LevelUpEventHandler> LEVEL_UP{"LEVEL_UP"};
};

// The player's level. What is spent on spins gives experience; so much of it gives a level, and
// everybody who opens or pays something by level hears of that. One event covers a jump.
class LevelProgressService final : public engine::Object,
                                   public ILevelProgress,
                                   public IInitializeWithContext<IContext>,
                                   public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  engine::Signal<const ProgressUpdateInfo&> ExperiencesIncreased;
  engine::Signal<const LevelUpEventHandler&> LevelUp;
  engine::Signal<>& LevelChanged() override { return m_LevelChanged; }

  int GetLevel() const override { return m_CommonData->Level; }
  std::int64_t GetCurrentLevelExperiences() const { return m_CommonData->LevelExperiences; }
  std::int64_t GetRequiredLevelExperiences(int level) const;
  std::int64_t GetTotalRequiredExpsForNextLevel() const {
    return GetRequiredLevelExperiences(GetLevel());
  }
  float GetLevelCompletionRatio() const;

  void AddExperiences(std::int64_t experiences);
  // The level that so much experience leads to, and what is left of it there.
  std::pair<int, std::int64_t> GetNextLevel(int previousLevel, std::int64_t experiences) const;

  LevelUpType GetLevelUpType(int level) const;
  // The nearest big or mega level above the player's, and the last one passed. Without such levels
  // there is no next one (0), and the last is 1.
  int GetNextSpecialLevelUp() const;
  int GetPreviousSpecialLevelUp() const;

  // Whether the shop's amounts are those of another level.
  bool IsShopLevelUpdatePending() const;
  ShopUpdateStatus GetShopUpdateStatus() const { return m_ShopData->ShopUpdateStatus(); }
  void SetShopUpdateStatus(ShopUpdateStatus status) { m_ShopData->SetShopUpdateStatus(status); }
  // The shop now has the amounts of that level, the player's by default. False if it had before.
  bool UpdateShopLevelUp(std::optional<int> currentLevel = std::nullopt);
  void CheckShopLevelUp(int currentLevel);

  // Testers: nobody hears of a level-up.
  void SetLevel(int level);
  void SetLevelRelative(int relative) { SetLevel(std::max(GetLevel() + relative, 1)); }
  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  void OnExpGoldSpent(CurrencyValue bet);
  void TellExperiences(const ProgressUpdateInfo& progress);
  bool DollarValueEquals(int level1, int level2) const;

  engine::Signal<> m_LevelChanged;
  engine::Ref<CommonUserData> m_CommonData;
  engine::Ref<PlayerLevelSettings> m_PlayerLevelSettings;
  engine::Ref<ICurrencyConversionService> m_CurrencyConversionService;
  engine::Ref<BoosterService> m_BoosterService;
  engine::Ref<ShopUserData> m_ShopData;
};

}  // namespace velmora
