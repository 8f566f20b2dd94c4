#include "slots/collecting/city/DuskarrowBuildingWidget.h"

#include "engine/scene/Node.h"

namespace velmora {
namespace {

constexpr WinMultiplier kFirstMultiplier = {200};

bool IsWin(const CollectingItemLevel& level) { return level.Type == CollectingItemType::Win; }

}  // namespace

ENGINE_DESCRIBE(DuskarrowBuildingWidget) {
  fields.Add("LockedMaterial", m_LockedMaterial);
  fields.Add("BatsMaterial", m_BatsMaterial);
  fields.Add("GrownMaterial", m_GrownMaterial);
  fields.Add("WinMultiplierText", m_WinMultiplierText);
  fields.Add("HightlightAnimaton", m_HightlightAnimaton);
  fields.Add("ResetAnimation", m_ResetAnimation);
  fields.Add("WinAnimation", m_WinAnimation);
  fields.Add("LoseAnimation", m_LoseAnimation);
  fields.Add("UnlockAnimation", m_UnlockAnimation);
  fields.Add("LockAnimation", m_LockAnimation);
  fields.Add("GrowAnimation", m_GrowAnimation);
}

void DuskarrowBuildingWidget::Setup(const CollectingItemLevel* level) {
  m_Context = level;
  Refresh();
}

void DuskarrowBuildingWidget::Refresh() {
  const bool isWin = IsWin(*m_Context);
  const bool isOfBats = m_Context->CollectAction == CollectingItemLevelCollectAction::FullReset;
  m_LockedMaterial->SetActive(!isWin && !isOfBats);
  m_BatsMaterial->SetActive(!isWin && isOfBats);
  m_GrownMaterial->SetActive(isWin && m_Context->Multiplier > kFirstMultiplier);
  m_WinMultiplierText->GetNode().SetActive(isWin);
  m_WinMultiplierText->SetText(fmt::format("×{}", m_Context->Multiplier.Percent / 100));
}

bool DuskarrowBuildingWidget::WillOpen(const CollectingItemLevel& level) const {
  return IsWin(level) && !IsWin(*m_Context);
}

bool DuskarrowBuildingWidget::WillPayLess(const CollectingItemLevel& level) const {
  return IsWin(*m_Context) && (!IsWin(level) || level.Multiplier < m_Context->Multiplier);
}

engine::Task<> DuskarrowBuildingWidget::AnimChange(const CollectingItemLevel* level) {
  if (!ShouldAnimChange(level)) co_return;
  const bool grows = IsWin(*level) && IsWin(*m_Context) && !WillPayLess(*level);
  if (WillOpen(*level)) co_await m_UnlockAnimation.PlayTask();
  if (!IsDestroyed() && WillPayLess(*level)) co_await m_LockAnimation.PlayTask();
  if (IsDestroyed()) co_return;
  Setup(level);
  if (grows) co_await m_GrowAnimation.PlayTask();
}

}  // namespace velmora
