#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/object/Ref.h"
#include "engine/scene/Component.h"
#include "framework/visuals/timing/TimeAnimatorEngine.h"

namespace velmora {

class TransformAnimatorUltimate;

// What an animator does beside moving, when something of it begins or ends. It reaches the
// animator's own node, not its target.
struct TransformAction {
  enum class Events { Enable, StartDelayFirstTime, Start, End, OnPlay };
  enum class Targets { Position, Rotation, Scale };
  enum class ActionTypes {
    Position,
    Rotation,
    Scale,
    Renderer,
    RendererWithChildrens,
    ResetTimer,
    ResetAllTimersChildren,
    Play,
    Stop,
  };

  Events Event = Events::Enable;
  Targets Target = Targets::Position;  // only while this moves
  ActionTypes ActionType = ActionTypes::ResetTimer;
  engine::Vec2 Position;
  float Rotation = 0;
  engine::Vec2 Scale;
  std::vector<engine::Ref<TransformAnimatorUltimate>> AnimatorToReset;
  std::vector<engine::Ref<TransformAnimatorUltimate>> AnimatorsPlay;
  std::vector<engine::Ref<TransformAnimatorUltimate>> AnimatorsStop;
  engine::Ref<engine::Node> AnimatorsToReset;
  bool Active = true;

  void DescribeTo(engine::Fields& fields);
};

// Lets a node follow a shape, turn and grow, each by the animator's timing or by one of its own:
//
//   "TransformAnimatorUltimate": {
//     "GlobalTimeSettings": {"Duration": 4, "EaseFunction": "Linear"},
//     "Position": true, "PositionSettings": {"_Shape": "Circle", "Range": [200, 80]}}
class TransformAnimatorUltimate final : public engine::Component, public IResetTimers {
  ENGINE_TYPE(TransformAnimatorUltimate)
 public:
  void ResetTimers() override;
  void Play();
  void Stop();
  // Puts the target back to the middle and begins anew.
  void SetToDefault();

 private:
  struct Channel {
    bool AdvancedTiming = false;  // by its own timing
    TimeControler TimeSettings;

    void DescribeTo(engine::Fields& fields);
  };
  struct PositionChannel : Channel {
    enum class MoveModes { Both, X, Y, Off };
    enum class Shape {
      Circle = 1,
      Rectangle,
      RectangleUniform,  // as long on each side
      Range,
      Position,
      PositionByTransform,
      Path
    };

    MoveModes MoveMode = MoveModes::Both;
    Shape m_Shape = Shape::Range;
    engine::Vec2 StartPosition;  // of circle, rectangles and range
    engine::Vec2 Range;
    engine::Vec2 m_From, m_To;
    engine::Ref<engine::Node> StartTransform, EndTransform;
    std::vector<engine::Vec2> Path;
    bool ContinueToStart = true;

    // Turns the target to where it goes, after each such distance.
    bool RotationByDirection = false;
    float MinimalDistance = 0.35f;
    bool FlipScaleY = false;
    bool InverseFlip = false;

    void DescribeTo(engine::Fields& fields);
    engine::Vec2 At(float t) const;
  };
  struct RotationChannel : Channel {
    bool AngleSettings = false;  // from one angle to another; else whole turns
    engine::Vec2 AngleRange = {90, -90};
    float AngleShift = 0;
    bool ReverseRotation = true;
    bool UseLocalSpace = false;

    void DescribeTo(engine::Fields& fields);
  };
  struct ScaleChannel : Channel {
    enum class ScaleMode { Together, x, y, Separately };

    ScaleMode Mode = ScaleMode::Together;
    engine::Vec2 ScaleRange = {1, 1.25f};
    engine::Vec2 ScaleRangeX = {1, 1.25f};
    engine::Vec2 ScaleRangeY = {1.25f, 1};

    void DescribeTo(engine::Fields& fields);
  };

  void OnEnabled() override;
  void OnFrame() override { Move(); }

  void Begin();
  void Listen(TimeControler& timing, const Channel* channel);
  bool IsOn(TransformAction::Targets target) const;
  // `of`: only those of this channel.
  void Run(TransformAction::Events event, const Channel* of = nullptr);
  void Run(const TransformAction& action);

  // In the order of TransformAction::Targets.
  std::array<Channel*, 3> Channels() {
    return {&PositionSettings, &RotationSettings, &ScaleSettings};
  }
  TimeControler& TimingOf(Channel& channel) {
    return channel.AdvancedTiming ? channel.TimeSettings : GlobalTimeSettings;
  }

  void Move();
  void Rotate(float t);
  void Resize(float t);
  void Place(float t);
  void TurnToWay();
  engine::Node& TargetNode() const;

  engine::Ref<engine::Node> Target;  // none: the animator's own node
  TimeControler GlobalTimeSettings;
  bool Position = false, Rotation = false, Scale = false;
  PositionChannel PositionSettings;
  RotationChannel RotationSettings;
  ScaleChannel ScaleSettings;
  std::vector<TransformAction> Actions;
  bool UseUnscaledTime = false;

  std::optional<engine::Vec2> m_LastPosition;  // where it last turned to its way
  bool m_IsBeginning = false;
  bool m_IsPlaying = false;  // within Play
};

}  // namespace velmora
