#include "meta/packs/PackGameIconWidget.h"

#include "engine/text/Format.h"

namespace velmora {

void PackGameIconWidget::DescribeTo(engine::Fields& fields) {
  fields.Add("OpenScreenButton", m_OpenScreenButton);
  fields.Add("Bubble", m_Bubble);
  fields.Add("Count", m_Count);
  fields.Add("Lock", m_Lock);
  fields.Add("LockText", m_LockText);
  fields.Add("SpinText", m_SpinText);
  fields.Add("IconLocker", m_IconLocker);
  fields.Add("HintForSpin", m_HintForSpin);
  fields.Add("Attraction", m_Attraction);
}

void PackGameIconWidget::Setup(engine::Ref<PackGameService> game) {
  m_Game = std::move(game);
  if (!m_Game->IsEnabled()) return GetNode().SetActive(false);
  if (m_LockText) m_LockPattern = m_LockText->GetText();
  Messages().Subscribe(m_Game->Inventory().GetCountChannel(), *this,
                       &PackGameIconWidget::OnCountChanged);
  m_OpenScreenButton->clicked.Connect(*this, &PackGameIconWidget::OnClicked);
}

void PackGameIconWidget::DeInitialize() {
  if (!m_Game) return;
  Messages().Unsubscribe(m_Game->Inventory().GetCountChannel(), *this,
                         &PackGameIconWidget::OnCountChanged);
}

void PackGameIconWidget::OnShow(bool) {
  if (!m_Game->IsEnabled()) return;
  RefreshLock();
  RefreshNotificationCount();
}

void PackGameIconWidget::RefreshLock() {
  if (m_HintForSpin) m_HintForSpin->SetActive(false);
  if (!m_Lock) return;
  const bool isLocked = !m_Game->HasPackDropped();
  m_Lock->SetActive(isLocked);
  m_LockText->SetText(m_Game->IsRequiredLevelReached()
                          ? m_SpinText
                          : engine::FormatText(m_LockPattern, m_Game->GetRequiredLevel()));
  m_IconLocker->UpdateLockState(isLocked);
}

void PackGameIconWidget::OnUpdate(float, bool) {
  if (m_MustRefreshCount && !m_IsPackComing) RefreshNotificationCount();
}

void PackGameIconWidget::RefreshNotificationCount() {
  m_MustRefreshCount = false;
  const int packs = m_Game->Inventory().GetAllPacksCount();
  m_Bubble->SetActive(packs > 0);
  m_Count->SetText(std::to_string(packs));
}

void PackGameIconWidget::OnClicked() {
  if (m_Game->HasPackDropped()) {
    OpenGame();
  } else if (m_HintForSpin && m_Game->IsRequiredLevelReached()) {
    m_HintForSpin->SetActive(false);  // it plays from its start
    m_HintForSpin->SetActive(true);
  }
}

}  // namespace velmora
