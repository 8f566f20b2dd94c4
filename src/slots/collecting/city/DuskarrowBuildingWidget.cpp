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
  m_WinMultiplierText->SetText(fmt::format("{}x", m_Context->Multiplier.Percent / 100));
}

bool DuskarrowBuildingWidget::WillOpenOrClose(const CollectingItemLevel& level) const {
  return IsWin(level) != IsWin(*m_Context);
}

engine::Task<> DuskarrowBuildingWidget::AnimChange(const CollectingItemLevel* level) {
  if (!ShouldAnimChange(level)) co_return;
  if (WillOpenOrClose(*level)) {
    co_await (IsWin(*level) ? m_UnlockAnimation : m_LockAnimation).PlayTask();
  }
  if (!IsDestroyed()) Setup(level);
}

}  // namespace velmora
