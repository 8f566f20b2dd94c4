#include "economy/levels/LevelProgressService.h"

#include "engine/log/LogFailure.h"
#include "framework/services/Locator.h"
#include "services/ChannelId.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Level";

// A level is reached once: a display that fails must not keep others from paying for it.
template <typename... Args>
void Tell(const engine::Signal<Args...>& listeners, std::type_identity_t<Args>... args) {
  engine::LogFailure([&] { listeners.Emit(args...); }, "A listener of the player's level fails");
}

}  // namespace

void LevelProgressService::Initialize(engine::Ref<IContext> context) {
  m_CurrencyConversionService = context->Services().Get<ICurrencyConversionService>();
  m_BoosterService = context->Services().Get<BoosterService>();
  m_PlayerLevelSettings = context->Settings().Get<PlayerLevelSettings>();
  m_CommonData = context->UserData().Get<CommonUserData>();
  m_ShopData = context->UserData().Get<ShopUserData>();
  if (GetLevel() < 1 || GetCurrentLevelExperiences() < 0) {  // a damaged file
    m_CommonData->SetLevelData(std::max(GetLevel(), 1), 0);
  }
  CheckShopLevelUp(GetLevel());
  Messages().Subscribe(ChannelId::SPENT_EXP_GOLD, *this, &LevelProgressService::OnExpGoldSpent);
}

void LevelProgressService::DeInitialize() {
  Messages().Unsubscribe(ChannelId::SPENT_EXP_GOLD, *this, &LevelProgressService::OnExpGoldSpent);
}

std::int64_t LevelProgressService::GetRequiredLevelExperiences(int level) const {
  return m_CurrencyConversionService->GetValue(m_PlayerLevelSettings->LevelDefinition, level)
      .Value();
}

float LevelProgressService::GetLevelCompletionRatio() const {
  return static_cast<float>(GetCurrentLevelExperiences()) /
         static_cast<float>(GetTotalRequiredExpsForNextLevel());
}

void LevelProgressService::OnExpGoldSpent(CurrencyValue bet) {
  const float experiences =
      m_PlayerLevelSettings->ExpScaleFactor * std::abs(static_cast<float>(bet.Value));
  AddExperiences(static_cast<std::int64_t>(std::min(experiences, 0x1p60f)));
}

void LevelProgressService::AddExperiences(std::int64_t experiences) {
  const std::int64_t gain = m_BoosterService->ApplyBooster(BoosterType::Xp, experiences);
  const int previous = GetLevel();
  const auto [level, rest] = GetNextLevel(previous, gain + GetCurrentLevelExperiences());
  m_CommonData->SetLevelData(level, rest);
  TellExperiences({GetLevelCompletionRatio(), previous, level});
  if (level <= previous) return;
  const LevelUpEventHandler levels{previous, level};
  Tell(LevelUp, levels);
  Tell(m_LevelChanged);
  Messages().Publish(LevelMessagesChannelId::LEVEL_UP, levels);
  CheckShopLevelUp(level);
}

void LevelProgressService::TellExperiences(const ProgressUpdateInfo& progress) {
  Tell(ExperiencesIncreased, progress);
  Messages().Publish(LevelMessagesChannelId::EXPERIENCES_INCREASED, progress);
}

std::pair<int, std::int64_t> LevelProgressService::GetNextLevel(int previousLevel,
                                                                std::int64_t experiences) const {
  const int highest = previousLevel + std::max(m_PlayerLevelSettings->MaxLevelUpsDuringExpGain, 1);
  for (int level = previousLevel; level < highest; ++level) {
    const std::int64_t required = GetRequiredLevelExperiences(level);
    if (experiences < required) return {level, experiences};
    experiences -= required;
  }
  if (!m_PlayerLevelSettings->KeepPartialNextLevelExperiences) return {highest, 0};
  const std::int64_t next = GetRequiredLevelExperiences(highest);
  return {highest, experiences > next ? next - 1 : experiences};
}

LevelUpType LevelProgressService::GetLevelUpType(int level) const {
  for (const LevelUpType type : {LevelUpType::Mega, LevelUpType::Big}) {
    const int interval = m_PlayerLevelSettings->GetInterval(type);
    if (interval > 0 && level >= interval && level % interval == 0) return type;
  }
  return LevelUpType::Standard;
}

int LevelProgressService::GetNextSpecialLevelUp() const {
  int next = 0;
  for (const LevelUpType type : {LevelUpType::Mega, LevelUpType::Big}) {
    const int interval = m_PlayerLevelSettings->GetInterval(type);
    if (interval <= 0) continue;
    const int level = (GetLevel() / interval + 1) * interval;
    next = next == 0 ? level : std::min(next, level);
  }
  return next;
}

int LevelProgressService::GetPreviousSpecialLevelUp() const {
  int previous = 1;
  for (const LevelUpType type : {LevelUpType::Mega, LevelUpType::Big}) {
    const int interval = m_PlayerLevelSettings->GetInterval(type);
    if (interval > 0) previous = std::max(previous, GetLevel() / interval * interval);
  }
  return previous;
}

bool LevelProgressService::DollarValueEquals(int level1, int level2) const {
  CurrencyReward hundredDollars;
  hundredDollars.DollarValue = 100;
  const auto value = [&](int level) {
    return m_CurrencyConversionService->GetValue(hundredDollars, level).Value();
  };
  return value(level1) == value(level2);
}

bool LevelProgressService::IsShopLevelUpdatePending() const {
  return !DollarValueEquals(m_ShopData->LastShopProductValuesUserLevel(), GetLevel());
}

bool LevelProgressService::UpdateShopLevelUp(std::optional<int> currentLevel) {
  const int level = currentLevel.value_or(GetLevel());
  if (level == m_ShopData->LastShopProductValuesUserLevel()) return false;
  m_ShopData->SetLastShopProductValuesUserLevel(level);
  m_ShopData->SetShopUpdateStatus(ShopUpdateStatus::None);
  return true;
}

void LevelProgressService::CheckShopLevelUp(int currentLevel) {
  const int shopLevel = m_ShopData->LastShopProductValuesUserLevel();
  if (shopLevel < 0 || DollarValueEquals(currentLevel, shopLevel)) {
    UpdateShopLevelUp(currentLevel);
  } else if (shopLevel < currentLevel && GetShopUpdateStatus() == ShopUpdateStatus::None) {
    SetShopUpdateStatus(ShopUpdateStatus::UpdateReady);
  }
}

void LevelProgressService::SetLevel(int level) {
  const int previous = GetLevel();
  m_CommonData->SetLevelData(level, 0);
  TellExperiences({0, previous, level});
}

void LevelProgressService::RegisterDebugCommands(IDebugService& debugService) {
  debugService.RegisterGenericKey(kDebugGroup, "Level Up", [this] {
    AddExperiences(GetTotalRequiredExpsForNextLevel() - GetCurrentLevelExperiences());
  });
  for (const int level : {10, 49, 50, 100, 129, 500, 1000, 11000}) {
    debugService.RegisterGenericKey(kDebugGroup, std::to_string(level),
                                    [this, level] { SetLevel(level); });
  }
  debugService.RegisterGenericKey(kDebugGroup, "Shop\nLevel\nReset", [this] {
    UpdateShopLevelUp(0);
    CheckShopLevelUp(GetLevel());
  });
  for (const int change : {-10, -1, 1, 24, -26, 10}) {
    debugService.RegisterGenericKey(kDebugGroup, fmt::format("{:+}", change),
                                    [this, change] { SetLevelRelative(change); });
  }
}

void LevelProgressService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
