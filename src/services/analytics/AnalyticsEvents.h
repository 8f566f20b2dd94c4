#pragma once

#include <optional>
#include <string>

#include "framework/core/WinMultiplier.h"
#include "services/delivery/AssetPackInfo.h"

// What the game reports of itself: see AnalyticsChannels. A visit to a game is a
// level there.
namespace velmora {

enum class AnalyticsLevelType { Slot = 0, FeatureGame = 1, MiniGame = 2, CollectingGame = 3 };

enum class AnalyticsCurrencyType {
  Coins = 0,
  FeatureGame = 1,
  SlotFreeSpins = 2,
  PachinkoBalls = 3,
  WheelSpins = 4,
  Stars = 5,
  Blueprints = 6,
};

enum class DuskarrowCityAnalyticsEndState { Win = 0, Lose = 1 };

struct LevelAnalyticsUidContext {
  std::string Uid;
  std::string ParentUid;  // of the game in which a feature game runs; else empty
};

struct LevelAnalyticsEventContext {
  std::string LevelId;
  AnalyticsLevelType LevelType = AnalyticsLevelType::Slot;
  LevelAnalyticsUidContext AnalyticsUidContext;
};

struct LevelEndAnalyticsEventContext : LevelAnalyticsEventContext {
  std::int64_t AverageBet = 0;
  std::int64_t MaxBet = 0;
  int SpinCount = 0;
  int SpeedIndex = 0;
};

struct DuskarrowCityAnalyticsContext : LevelAnalyticsEventContext {
  int Tier = 0;
  DuskarrowCityAnalyticsEndState EndState = DuskarrowCityAnalyticsEndState::Win;
  WinMultiplier Multiplier;
};

struct TransactionAnalyticsEventContext {
  std::string Source;
  AnalyticsCurrencyType CurrencyType = AnalyticsCurrencyType::Coins;
  std::int64_t Value = 0;
};

// Packs of pieces for the jigsaw puzzles, or else of blueprints for the city.
struct RewardsReceivedAnalyticsEventContext {
  int CommonPack = 0;
  int UncommonPack = 0;
  int RarePack = 0;
  int EpicPack = 0;
  int LegendaryPack = 0;
  bool IsJigsawPuzzle = false;
};

struct PuzzleCompletedAnalyticsEventContext {
  std::string PuzzleName;
  bool IsAlbum = false;
};

struct CityBlueprintsRoomUgpradedAnalyticsEventContext {
  std::string RoomID;
  std::string BuildingID;
  int NewLevel = 0;
};

struct InitialDownloadingAnalyticsContext {
  std::string Uid;
};

struct InitialDownloadingEndErrorInfo {
  std::string PackName;
  velmora::AssetDeliveryErrorCode AssetDeliveryErrorCode{};
};

struct InitialDownloadingEndAnalyticsContext : InitialDownloadingAnalyticsContext {
  float BytesDownloaded = 0;
  std::int64_t DownloadTime = 0;  // seconds
  int Iteration = 0;
  std::optional<InitialDownloadingEndErrorInfo> ErrorInfo;
};

}  // namespace velmora
