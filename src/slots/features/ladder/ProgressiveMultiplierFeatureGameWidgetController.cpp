#include "slots/features/ladder/ProgressiveMultiplierFeatureGameWidgetController.h"

#include <algorithm>

namespace velmora {

using engine::Task;
using Controller = ProgressiveMultiplierFeatureGameWidgetController;

void Controller::DescribeTo(engine::Fields& fields) {
  fields.Add("FeatureWidget", FeatureWidget);
  fields.Add("VisibleMultipliersCount", m_VisibleMultipliersCount);
  fields.Add("MultiplierActivationDelay", m_MultiplierActivationDelay);
}

Task<> Controller::Initialize(bool visibleOnEnable) {
  m_Multipliers.clear();
  return FeatureWidget->Initialize(m_VisibleMultipliersCount, visibleOnEnable);
}

Task<> Controller::Show() {
  FeatureWidget->DeactivateAllMultipliers();
  ShowPlaces();
  return FeatureWidget->Show();
}

void Controller::UpdateMultipliers(Multipliers multipliers, bool writeToRow) {
  m_Multipliers = std::move(multipliers);
  if (writeToRow) FeatureWidget->SetMultipliers(m_Multipliers);
}

void Controller::Reset() {
  m_StartVisibleMultiplierIndex = m_PassedCount = 0;
  m_Multipliers.clear();
}

int Controller::RemainingMultipliersToShowCount() const {
  const int end = m_StartVisibleMultiplierIndex + m_VisibleMultipliersCount;
  return std::max(0, static_cast<int>(m_Multipliers.size()) - end);
}

Controller::Multipliers Controller::GetWindow() const {
  const auto from = m_Multipliers.begin() + m_StartVisibleMultiplierIndex;
  return {from, std::min(from + m_VisibleMultipliersCount, m_Multipliers.end())};
}

void Controller::ShowPlaces() {
  const int top = static_cast<int>(m_Multipliers.size()) - 1;
  FeatureWidget->SetPlaces(m_PassedCount - m_StartVisibleMultiplierIndex,
                           top - m_StartVisibleMultiplierIndex);
}

Task<> Controller::ActivateMultiplier(int index) {
  m_CurrentMultiplierIndex = m_PassedCount = index;
  ShowPlaces();
  return FeatureWidget->ActivateMultiplier(CurrentMultiplierWidgetIndex());
}

Task<> Controller::IncreaseMultiplier(int index, bool moveItems) {
  m_CurrentMultiplierIndex = index;
  if (moveItems && index != 0 && HasValidExteriorMultiplier()) {
    co_await FeatureWidget->DeactivateActiveMultiplier();
    co_await MoveMultiplierSingleStep();
  }
  co_await ActivateMultiplier(index);
}

Task<> Controller::MoveMultiplierSingleStep(std::optional<engine::TweenSettings> settings) {
  const WinMultiplier exterior =
      m_Multipliers[m_StartVisibleMultiplierIndex + m_VisibleMultipliersCount];
  ++m_StartVisibleMultiplierIndex;
  co_await FeatureWidget->MoveMultipliers(GetWindow(), exterior, settings);
  ShowPlaces();
}

Task<> Controller::ShowDefaultMultipliers(bool skipWhenAtStart) {
  FeatureWidget->DeactivateAllMultipliers();
  m_CurrentMultiplierIndex = m_PassedCount = 0;
  if (skipWhenAtStart && m_StartVisibleMultiplierIndex == 0) co_return ShowPlaces();
  m_StartVisibleMultiplierIndex = 0;
  co_await FeatureWidget->FadeOutAllMultipliersAsync();
  FeatureWidget->SetMultipliers(m_Multipliers);
  ShowPlaces();
  co_await FeatureWidget->FadeInAllMultipliersAsync();
}

Task<> Controller::MoveItemsToStart() {
  m_PassedCount = m_CurrentMultiplierIndex + 1;
  co_await FeatureWidget->DeactivateMultiplier(CurrentMultiplierWidgetIndex());
  const int steps = std::min(CurrentMultiplierWidgetIndex() + 1, RemainingMultipliersToShowCount());
  const engine::TweenSettings settings{
      FeatureWidget->MovementToStartSeconds / static_cast<float>(std::max(steps, 1)),
      engine::Ease::Linear};
  for (int i = 0; i < steps; ++i) co_await MoveMultiplierSingleStep(settings);
}

Task<> Controller::MoveInRemainingMultipliers() {
  // The next one stays in the row.
  const int steps = std::min(RemainingMultipliersToShowCount(), CurrentMultiplierWidgetIndex() + 1);
  if (steps < 1) co_return;
  FeatureWidget->DeactivateAllMultipliers();
  co_await FeatureWidget->FadeOutAllMultipliersAsync();
  m_StartVisibleMultiplierIndex += steps;
  m_PassedCount = m_CurrentMultiplierIndex + 1;
  FeatureWidget->SetMultipliers(GetWindow());
  ShowPlaces();
  co_await FeatureWidget->FadeInAllMultipliersAsync();
}

}  // namespace velmora
