#pragma once

#include "framework/core/HashString.h"

namespace velmora {

// What happens in the game that may call for a popup. Commands are filed under these.
struct AppCommandCategories {
  static constexpr HashString BigWinDone = "BigWinDone";
  static constexpr HashString HugeWinDone = "HugeWinDone";
  static constexpr HashString MegaWinDone = "MegaWinDone";
  static constexpr HashString EpicWinDone = "EpicWinDone";
  static constexpr HashString UltraWinDone = "UltraWinDone";
  static constexpr HashString EnterToMainScreen = "EnterToMainScreen";
  static constexpr HashString FirstEnterToMainScreen = "FirstEnterToMainScreen";
  static constexpr HashString ProductPurchase = "ProductPurchase";
  static constexpr HashString NoInternetPopup = "NoInternetPopup";
  static constexpr HashString StoreInitialised = "StoreInitialised";
  static constexpr HashString LeaveShop = "LeaveShop";
  static constexpr HashString InsufficientCoins = "InsufficientCoins";
  static constexpr HashString SlotIdleStateEntered = "SlotIdleStateEntered";
  static constexpr HashString LeaveSlot = "LeaveSlot";
  static constexpr HashString SlotFocus = "SlotFocus";
  static constexpr HashString EnterMainScreenFromGame = "EnterMainScreenFromGame";
  static constexpr HashString EnterSlot = "EnterSlot";
  static constexpr HashString JigsawPuzzleScreenShow = "JigsawPuzzleScreenShow";
  static constexpr HashString PaidSpin = "PaidSpin";
  static constexpr HashString EnterCityBlueprints = "EnterCityBlueprints";
  static constexpr HashString SlotSpinFinishedStateEntered = "SlotSpinFinishedStateEntered";
  static constexpr HashString SlotSpinAfterClaimAnimation = "SlotSpinAfterClaimAnimation";
  static constexpr HashString BetWidgetInteraction = "BetWidgetInteraction";
  static constexpr HashString OnLevelUp = "OnLevelUp";
  static constexpr HashString AppResumed = "AppResumed";
  static constexpr HashString TutorialStarted = "TutorialStarted";
  static constexpr HashString TutorialStepCompleted = "TutorialStepCompleted";
  static constexpr HashString TutorialStepStarted = "TutorialStepStarted";
  static constexpr HashString TutorialCompleted = "TutorialCompleted";
};

}  // namespace velmora
