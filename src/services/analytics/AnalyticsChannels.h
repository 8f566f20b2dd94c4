/*
 * Names the message channels on which the game reports what happens, so that senders and receivers
 * need only agree on a channel. Each channel's type fixes the context that travels on it. The
 * members are static constants, so the struct is never filled and holds no state.
 */
#pragma once

#include "framework/messages/Messages.h"
#include "services/analytics/AnalyticsEvents.h"

namespace velmora {

// Visits to a game, what is earned and spent there, and progress beside it.
struct AnalyticsChannels {
  static constexpr MessageChannel<LevelAnalyticsEventContext> ON_LEVEL_START{"ON_LEVEL_START"};
  // Carries the same context type as ON_LEVEL_END, so a receiver tells progress from the end by
  // the channel alone.
  static constexpr MessageChannel<LevelEndAnalyticsEventContext> ON_LEVEL_PROGRESS{
      "ON_LEVEL_PROGRESS"};
  static constexpr MessageChannel<LevelEndAnalyticsEventContext> ON_LEVEL_END{"ON_LEVEL_END"};
  static constexpr MessageChannel<TransactionAnalyticsEventContext> ON_TRANSACTION_COMPLETED{
      "ON_TRANSACTION_COMPLETED"};
  static constexpr MessageChannel<RewardsReceivedAnalyticsEventContext> ON_REWARDS_RECEIVED{
      "ON_REWARDS_RECEIVED"};
  // Shares its type with ON_REWARDS_RECEIVED; the channel is the only difference.
  static constexpr MessageChannel<RewardsReceivedAnalyticsEventContext>
      ON_REWARDS_RECEIVED_PROGRESS{"ON_REWARDS_RECEIVED_PROGRESS"};
  static constexpr MessageChannel<PuzzleCompletedAnalyticsEventContext> ON_PUZZLE_COMPLETED{
      "ON_PUZZLE_COMPLETED"};
  static constexpr MessageChannel<CityBlueprintsRoomUgpradedAnalyticsEventContext> ON_ROOM_UPGRADED{
      "ON_ROOM_UPGRADED"};
  static constexpr MessageChannel<DuskarrowCityAnalyticsContext> ON_DUSKARROW_CITY_UPDATED{
      "ON_DUSKARROW_CITY_UPDATED"};
  // Its context extends that of the start, so both carry a Uid by which they can be paired.
  static constexpr MessageChannel<InitialDownloadingEndAnalyticsContext> ON_INITIAL_DOWNLOADING_END{
      "ON_INITIAL_DOWNLOADING_END"};
  static constexpr MessageChannel<InitialDownloadingAnalyticsContext> ON_INITIAL_DOWNLOADING_START{
      "ON_INITIAL_DOWNLOADING_START"};
  // The name of the new screen on top.
  static constexpr MessageChannel<std::string> ON_TOP_SCREEN_CHANGED{"ON_TOP_SCREEN_CHANGED"};
};

}  // namespace velmora
