#pragma once

#include <vector>

#include "engine/canvas/Image.h"
#include "engine/motion/Tween.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// A bar that shows a part between 0 and 1. The template "widgets/progress-bar" has one.
class ProgressBarWidget final : public ScreenWidget, public IJobProgressInfo {
  ENGINE_TYPE(ProgressBarWidget)
 public:
  enum class Type {
    Filled,        // cuts the target image off
    Resize,        // widens the target, which hangs on the left of its parent
    Sprites,       // shows one of the sprites in the target image
    SpritesInRow,  // lights the images one after another
  };
  enum class FillSizing {
    Parent,  // full is as wide as the parent
    Fixed,   // from the least to the greatest width
  };

  float GetFillAmount() const { return m_FillAmount; }
  void SetFillAmount(float amount);
  engine::Tween AnimateFill(float newFill, float duration);
  void OnProgressChange(float progress) override { SetFillAmount(progress); }

  // With two or more steps the bar moves only in whole ones, the first being empty.
  void SetSteps(int steps) { m_Steps = steps; }
  int GetCurrentStep() const;
  void SetCurrentStep(int step);
  // A step; without steps a tenth.
  void AddFill() { Move(1); }
  void RemoveFill() { Move(-1); }

 private:
  void OnStart() override;
  void OnResized() override { UpdateBarFill(); }
  void Move(int direction);
  void UpdateBarFill();
  void TurnTrain(float part);
  float ShownAmount() const;

  Type m_Type = Type::Resize;
  engine::Ref<engine::Image> m_TargetImage;
  std::vector<std::shared_ptr<engine::Sprite>> m_Sprites;
  std::vector<engine::Ref<engine::Image>> m_ImagesInRow;
  engine::Ref<engine::Node> m_TargetTransform;
  FillSizing m_FillSizing = FillSizing::Parent;
  float m_MinWidth = 0;
  float m_MaxWidth = 100;
  bool m_AutoWidth = false;  // the greatest width is that of another node, and so much more
  engine::Ref<engine::Node> m_WidthController;
  float m_Difference = 0;
  bool m_AutoHeight = false;  // at the start: so many percent of the height of another node
  engine::Ref<engine::Node> m_HeightReference;
  float m_HeightSize = 0;
  float m_FillAmount = 1;
  int m_Steps = 0;
  // Turned as the bar fills, by this angle when it is full.
  engine::Ref<engine::Node> m_Train;
  float m_CircleRange = 360;
};

}  // namespace velmora
