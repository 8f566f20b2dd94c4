#pragma once

#include "engine/canvas/LayoutGroup.h"
#include "engine/motion/Curve.h"
#include "engine/motion/Tween.h"
#include "slots/features/ladder/ProgressiveFreeSpinMultiplierWidget.h"
#include "slots/runtime/ISlotResizeListener.h"

namespace velmora {

// A row of multipliers: the part of a ladder that shows. It can highlight one, and slide by one to
// the left. ProgressiveMultiplierFeatureGameWidgetController tells it what to show.
class ProgressiveFreeSpinMultiplierPanelWidget final : public ScreenWidget,
                                                       public ISlotResizeListener {
  ENGINE_TYPE(ProgressiveFreeSpinMultiplierPanelWidget)
 public:
  engine::Task<> Initialize(int widgetCount, bool isVisible);

  engine::Task<> Show();
  engine::Task<> Hide();

  // A value for each, the first one's first; more are left out.
  void SetMultipliers(const std::vector<WinMultiplier>& multipliers);
  // The first `passed` are used up; `topIndex` is the top of the ladder, if it is in the row.
  void SetPlaces(int passed, int topIndex);

  // Highlights one in place of the last.
  engine::Task<> ActivateMultiplier(int index);
  engine::Task<> DeactivateMultiplier(int index);  // -1: none
  engine::Task<> DeactivateActiveMultiplier() {
    return DeactivateMultiplier(m_ActiveMultiplierIndex);
  }
  void DeactivateAllMultipliers();

  // Slides by one; `exterior` comes in from the right.
  engine::Task<> MoveMultipliers(std::vector<WinMultiplier> newWindow, WinMultiplier exterior,
                                 std::optional<engine::TweenSettings> settings = std::nullopt);

  engine::Task<> FadeOutAllMultipliersAsync();
  engine::Task<> FadeInAllMultipliersAsync();
  void FadeOutAllMultipliers() { engine::Forget(FadeOutAllMultipliersAsync()); }
  void FadeInAllMultipliers() { engine::Forget(FadeInAllMultipliersAsync()); }

  void RefreshSize() override;

  float MovementToStartSeconds = 0.8f;  // of several slides in a row

 private:
  using Widget = ProgressiveFreeSpinMultiplierWidget;

  void OnAfterFrame() override;
  void SetHeight();
  engine::Task<> ForAll(engine::Task<> (Widget::*action)());

  engine::Ref<Widget> m_MultiplierWidgetPrefab;
  engine::Ref<engine::Node> m_MultipliersParent;
  engine::Ref<engine::LayoutGroup> m_LayoutGroup;  // places them once; then they move
  SimpleFullAnimationSetup m_ShowAnimationSetup;
  SimpleFullAnimationSetup m_HideAnimationSetup;
  SimpleFullAnimationSetup m_MultiplierIncreaseSetup;
  float m_MoveSeconds = 0.2f;
  engine::Curve m_HeightCurvature;  // from the first to one beyond the last
  float m_HeightPower = 1;
  bool m_SetHeightContinuously = false;
  float m_WidgetShowDelay = 0.1f;

  std::vector<engine::Ref<Widget>> m_MultiplierWidgets;
  engine::Ref<Widget> m_OutsideMultiplierWidget;  // beyond the right end, while the row slides
  int m_ActiveMultiplierIndex = -1;
  engine::Vec2 m_ItemSize;
};

}  // namespace velmora
