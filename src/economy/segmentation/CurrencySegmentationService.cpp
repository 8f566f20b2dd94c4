/*
 * Keeps one currency factor for players who have paid. It is worked out on start, when the player
 * becomes a payer and when the level changes, and stays cached in between. The curve runs from the
 * level stored as the start of segmentation to the current one.
 */
#include "economy/segmentation/CurrencySegmentationService.h"

#include "framework/services/Locator.h"

namespace velmora {

void CurrencySegmentationService::Initialize(engine::Ref<IContext> context) {
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
  m_CurrencyLevelConverter = context->Services().Get<CurrencyLevelConverter>();
  m_SegmentationSettings = context->Settings().Get<SegmentationSettings>();
  m_ShopUserData = context->UserData().Get<ShopUserData>();
  m_SegmentationData = context->UserData().Get<SegmentationData>();
  m_LevelProgressService->ExperiencesIncreased.Connect(
      *this, &CurrencySegmentationService::OnExperiencesIncreased);
}

void CurrencySegmentationService::DeInitialize() {
  m_LevelProgressService->ExperiencesIncreased.Disconnect(
      *this, &CurrencySegmentationService::OnExperiencesIncreased);
}

void CurrencySegmentationService::OnExperiencesIncreased(const ProgressUpdateInfo& progress) {
  // Experience gained within a level leaves the factor as it is, since only the level enters into
  // it.
  if (progress.LevelBeforeUpdate != progress.LevelAfterUpdate) RecalculateCurrencyMultiplier();
}

void CurrencySegmentationService::OnBecamePayer() {
  if (!m_SegmentationSettings->CurrencySegmentation->IsEnabled) return;
  // -1 stands for not set yet. Later calls keep the first level, and it must be stored before the
  // recalculation, which reads it.
  if (m_SegmentationData->SegmentationStartLevel() == -1) {
    m_SegmentationData->SetSegmentationStartLevel(m_LevelProgressService->GetLevel());
  }
  RecalculateCurrencyMultiplier();
}

bool CurrencySegmentationService::IsCurrencySegmentationActive() const {
  // The null check lets this be asked before Initialize has run; the answer is then false and the
  // factor 1.
  return m_ShopUserData && m_ShopUserData->IsPayer &&
         m_SegmentationSettings->CurrencySegmentation->IsEnabled;
}

double CurrencySegmentationService::GetCurrencyMultiplierForLevel(int) const {
  return IsCurrencySegmentationActive() ? m_CurrentCurrencySegmentationMultiplier : 1;
}

void CurrencySegmentationService::RecalculateCurrencyMultiplier() {
  // Back to 1 before the calculation, because it uses the converter that applies this very factor.
  // Otherwise the old factor could enter into the new one.
  m_CurrentCurrencySegmentationMultiplier = 1;
  if (!IsCurrencySegmentationActive()) return;
  CurrencyReward dollar;
  dollar.DollarValue = 1;
  m_CurrentCurrencySegmentationMultiplier =
      m_SegmentationSettings->CurrencySegmentation->CalculateLerpedSegmentedMultiplier(
          m_SegmentationData->SegmentationStartLevel(), m_LevelProgressService->GetLevel(),
          *m_CurrencyLevelConverter, dollar);
}

}  // namespace velmora
