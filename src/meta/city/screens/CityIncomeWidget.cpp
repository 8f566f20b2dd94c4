#include "meta/city/screens/CityIncomeWidget.h"

#include "engine/motion/NodeTweens.h"
#include "framework/services/Locator.h"

namespace velmora {
namespace {

constexpr int kHeaps = 4;
constexpr double kLeastHeap = 0.05;  // of what fits in
constexpr float kRefreshSeconds = 0.5f;
constexpr float kShakeSeconds = 4;

}  // namespace

ENGINE_DESCRIBE(CityIncomeWidget) {
  fields.Add("Till", m_Till);
  fields.Add("Button", m_Button);
  fields.Add("Amount", m_Amount);
  fields.Add("Full", m_Full);
  fields.Add("Flight", m_Flight);
  fields.Add("TopBar", m_TopBar);
}

void CityIncomeWidget::Initialize(engine::Ref<IContext> context) {
  m_CityService = context->Services().Get<CityBlueprintsCityService>();
}

void CityIncomeWidget::OnInitialized() {
  m_Button->clicked.Connect(*this, &CityIncomeWidget::Collect);
}

void CityIncomeWidget::OnUpdate(float time, bool isTopScreen) {
  m_SinceRefresh += time;
  m_SinceShake += time;
  if (m_SinceRefresh >= kRefreshSeconds) Refresh();
  if (!isTopScreen || m_SinceShake < kShakeSeconds || !m_CityService->IsTillFull()) return;
  m_SinceShake = 0;
  engine::ShakeNode(m_Till->GetNode(), 7, 0.5f);
  AudioActionSettingsId("till-full").PlayOnMainController();
}

void CityIncomeWidget::Refresh() {
  m_SinceRefresh = 0;
  const CurrencyValue income = m_CityService->GetClaimableIncome();
  const double size = static_cast<double>(m_CityService->GetTillSize().Value);
  m_Full->SetActive(m_CityService->IsTillFull());
  m_Amount->SetAmount(income);
  const double filled = std::min(static_cast<double>(income.Value) / std::max(size, 1.0), 1.0);
  const int heap = filled < kLeastHeap ? 0 : std::min(1 + int(filled * kHeaps), kHeaps);
  m_Button->GetNode().SetActive(heap > 0);
  m_Till->SetSprite(fmt::format("blueprints/till-{}", heap));
}

void CityIncomeWidget::Collect() {
  m_TopBar->GetPurse().Expect(m_CityService->Collect());
  m_Flight->Play();
  AudioActionSettingsId("till-collected").PlayOnMainController();
  Refresh();
}

}  // namespace velmora
