#pragma once

#include "slots/features/ladder/ProgressiveFreeSpinMultiplierPanelWidget.h"

namespace velmora {

// Which part of a ladder of multipliers its panel shows, the window, and how that moves on. It
// never slides further than there are multipliers.
class ProgressiveMultiplierFeatureGameWidgetController {
 public:
  using Multipliers = std::vector<WinMultiplier>;

  engine::Task<> Initialize(bool visibleOnEnable);
  engine::Task<> Show();
  engine::Task<> Hide() { return FeatureWidget->Hide(); }

  // Those that the player can reach. The panel needs one for each of its items.
  void UpdateMultipliers(Multipliers multipliers, bool writeToRow);
  void Reset();

  engine::Task<> ActivateMultiplier(int index);
  // Slides on with the next multiplier, or walks along the row.
  engine::Task<> IncreaseMultiplier(int index, bool moveItems);
  engine::Task<> ShowDefaultMultipliers(bool skipWhenAtStart);
  // Until the next multiplier is the first in the row.
  engine::Task<> MoveItemsToStart();
  // The same without sliding.
  engine::Task<> MoveInRemainingMultipliers();

  float MultiplierActivationDelay() const { return m_MultiplierActivationDelay; }
  bool HasValidExteriorMultiplier() const { return RemainingMultipliersToShowCount() > 0; }
  int CurrentMultiplierWidgetIndex() const {
    return m_CurrentMultiplierIndex - m_StartVisibleMultiplierIndex;
  }

  void DescribeTo(engine::Fields& fields);

 private:
  int RemainingMultipliersToShowCount() const;
  Multipliers GetWindow() const;
  // After each change of window or step.
  void ShowPlaces();
  engine::Task<> MoveMultiplierSingleStep(
      std::optional<engine::TweenSettings> settings = std::nullopt);

  engine::Ref<ProgressiveFreeSpinMultiplierPanelWidget> FeatureWidget;
  int m_VisibleMultipliersCount = 12;
  float m_MultiplierActivationDelay = 0.1f;

  int m_StartVisibleMultiplierIndex = 0;
  int m_CurrentMultiplierIndex = 0;
  int m_PassedCount = 0;  // multipliers that are used up
  Multipliers m_Multipliers;
};

}  // namespace velmora
