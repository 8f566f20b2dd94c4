#include "slots/features/ladder/ProgressiveFreeSpinMultiplierPanelWidget.h"

#include "engine/log/Log.h"
#include "engine/motion/NodeTweens.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Template.h"
#include "engine/task/Waits.h"

namespace velmora {

using engine::Task;
using Panel = ProgressiveFreeSpinMultiplierPanelWidget;

ENGINE_DESCRIBE(ProgressiveFreeSpinMultiplierPanelWidget) {
  fields.Add("MultiplierWidgetPrefab", m_MultiplierWidgetPrefab);
  fields.Add("MultipliersParent", m_MultipliersParent);
  fields.Add("LayoutGroup", m_LayoutGroup);
  fields.Add("ShowAnimationSetup", m_ShowAnimationSetup);
  fields.Add("HideAnimationSetup", m_HideAnimationSetup);
  fields.Add("MultiplierIncreaseSetup", m_MultiplierIncreaseSetup);
  fields.Add("MoveSeconds", m_MoveSeconds);
  fields.Add("MovementToStartSeconds", MovementToStartSeconds);
  fields.Add("HeightCurvature", m_HeightCurvature);
  fields.Add("HeightPower", m_HeightPower);
  fields.Add("SetHeightContinuously", m_SetHeightContinuously);
  fields.Add("WidgetShowDelay", m_WidgetShowDelay);
}
ENGINE_OPERATION(ProgressiveFreeSpinMultiplierPanelWidget, FadeOutAllMultipliers);
ENGINE_OPERATION(ProgressiveFreeSpinMultiplierPanelWidget, FadeInAllMultipliers);

Task<> Panel::Initialize(int widgetCount, bool isVisible) {
  const auto add = [this] {
    Widget& widget = engine::Instantiate(*m_MultiplierWidgetPrefab, *m_MultipliersParent);
    widget.GetNode().SetActive(true);
    return engine::Ref<Widget>(widget);
  };
  m_MultiplierWidgets.clear();
  for (int i = 0; i < widgetCount; ++i) {
    m_MultiplierWidgets.push_back(add());
    m_MultiplierWidgets.back()->SetPicture(i);
  }
  // The layout has its turn.
  co_await engine::NextFrame();
  co_await engine::NextFrame();
  m_ItemSize = m_MultiplierWidgets.back()->GetNode().GetSize();
  m_LayoutGroup->SetEnabled(false);

  m_OutsideMultiplierWidget = add();
  engine::Node& outside = m_OutsideMultiplierWidget->GetNode();
  const float end = (m_MultipliersParent->GetSize().x + m_ItemSize.x) / 2;
  outside.SetAnchoredPosition({m_MultipliersParent->GetAnchoredPosition().x + end, 0});
  outside.SetActive(false);
  for (const auto& widget : m_MultiplierWidgets) widget->GetNode().SetActive(isVisible);
  GetNode().SetActive(isVisible);
}

void Panel::OnAfterFrame() {
  if (m_SetHeightContinuously) SetHeight();
}

// Each stands as high as its place on the way, also while it slides to the next one.
void Panel::SetHeight() {
  const float count = static_cast<float>(m_MultiplierWidgets.size());
  float place = m_ItemSize.x > 0 ? m_MultipliersParent->GetAnchoredPosition().x / m_ItemSize.x : 0;
  const auto put = [&](Widget& widget) {
    engine::Vec3 position = widget.GetNode().GetLocalPosition();
    position.y = m_HeightCurvature.At(place / count) * m_HeightPower;
    widget.GetNode().SetLocalPosition(position);
    ++place;
  };
  for (const auto& widget : m_MultiplierWidgets) put(*widget);
  if (m_OutsideMultiplierWidget) put(*m_OutsideMultiplierWidget);
}

Task<> Panel::Show() {
  GetNode().SetActive(true);
  engine::Forget(m_ShowAnimationSetup.PlayTask());
  SetHeight();
  for (const auto& widget : m_MultiplierWidgets) {
    co_await engine::Delay(m_WidgetShowDelay);
    widget->GetNode().SetActive(true);
    engine::Forget(widget->Show());
  }
}

Task<> Panel::Hide() {
  if (!GetNode().IsActive()) co_return;  // the way back has taken it along
  co_await ForAll(&Widget::Hide);
  for (const auto& widget : m_MultiplierWidgets) widget->GetNode().SetActive(false);
  co_await m_HideAnimationSetup.PlayTask();
  GetNode().SetActive(false);
}

Task<> Panel::ForAll(Task<> (Widget::*action)()) {
  std::vector<Task<>> tasks;
  for (const auto& widget : m_MultiplierWidgets) tasks.push_back(((*widget).*action)());
  return engine::WhenAll(std::move(tasks));
}

void Panel::SetMultipliers(const std::vector<WinMultiplier>& multipliers) {
  const std::size_t count = std::min(m_MultiplierWidgets.size(), multipliers.size());
  for (std::size_t i = 0; i < count; ++i) m_MultiplierWidgets[i]->SetMultiplier(multipliers[i]);
}

void Panel::SetPlaces(int passed, int topIndex) {
  for (int i = 0; i < std::ssize(m_MultiplierWidgets); ++i) {
    m_MultiplierWidgets[i]->SetPlace(i < passed      ? MultiplierPlace::Passed
                                     : i == topIndex ? MultiplierPlace::Top
                                                     : MultiplierPlace::Coming);
  }
  m_OutsideMultiplierWidget->SetPlace(
      topIndex == std::ssize(m_MultiplierWidgets) ? MultiplierPlace::Top : MultiplierPlace::Coming);
}

Task<> Panel::ActivateMultiplier(int index) {
  engine::Forget(m_MultiplierIncreaseSetup.PlayTask());
  if (index < 0 || index >= std::ssize(m_MultiplierWidgets)) {
    engine::LogWarning("Invalid multiplier index: {}. Must be between 0 and {}.", index,
                       std::ssize(m_MultiplierWidgets) - 1);
    co_return;
  }
  std::vector<Task<>> changes;
  if (index != m_ActiveMultiplierIndex) changes.push_back(DeactivateActiveMultiplier());
  changes.push_back(m_MultiplierWidgets[index]->Activate());
  co_await engine::WhenAll(std::move(changes));
  m_ActiveMultiplierIndex = index;
}

Task<> Panel::DeactivateMultiplier(int index) {
  return index < 0 ? Task<>() : m_MultiplierWidgets[index]->DeactivateAsync();
}

void Panel::DeactivateAllMultipliers() {
  for (const auto& widget : m_MultiplierWidgets) widget->Deactivate();
}

Task<> Panel::MoveMultipliers(std::vector<WinMultiplier> newWindow, WinMultiplier exterior,
                              std::optional<engine::TweenSettings> settings) {
  const bool setHeight = std::exchange(m_SetHeightContinuously, true);
  m_OutsideMultiplierWidget->SetMultiplier(exterior);
  m_MultiplierWidgets.front()->FadeOut();
  m_OutsideMultiplierWidget->FadeIn();
  co_await engine::TweenNode(
      *m_MultipliersParent, engine::NodeValue::AnchoredX, -m_ItemSize.x,
      settings.value_or(engine::TweenSettings{m_MoveSeconds, engine::Ease::InOutSine}));
  SetMultipliers(newWindow);
  m_MultipliersParent->SetAnchoredPosition({0, m_MultipliersParent->GetAnchoredPosition().y});
  m_MultiplierWidgets.front()->ResetWidget();
  m_OutsideMultiplierWidget->GetNode().SetActive(false);
  SetHeight();
  m_SetHeightContinuously = setHeight;
}

Task<> Panel::FadeOutAllMultipliersAsync() { return ForAll(&Widget::FadeOutAsync); }
Task<> Panel::FadeInAllMultipliersAsync() { return ForAll(&Widget::FadeInAsync); }

void Panel::RefreshSize() {
  m_LayoutGroup->SetEnabled(true);
  engine::RebuildLayout(*m_MultipliersParent);
  m_LayoutGroup->SetEnabled(false);
  SetHeight();
}

}  // namespace velmora
