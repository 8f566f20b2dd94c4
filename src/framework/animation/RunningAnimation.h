#pragma once

#include <optional>

#include "engine/object/Ref.h"
#include "framework/animation/IAnimationTask.h"

namespace velmora {

// Hears when an animation that it runs has ended.
class IAnimationTaskHandler {
 public:
  virtual ~IAnimationTaskHandler() = default;
  virtual void AnimationCompleted() = 0;
};

// One play of a tree of commands.
class RunningAnimation final : public engine::Object, public IAnimationTask {
 public:
  RunningAnimation(std::shared_ptr<AnimationCommand> command, AnimationCommandSettings settings)
      : m_AnimationCommand(std::move(command)), m_Settings(settings) {}

  // At once and without a queue.
  static std::shared_ptr<IAnimationTask> Play(std::shared_ptr<AnimationCommand> command,
                                              AnimationCommandSettings settings = {});

  void Run(engine::Ref<IAnimationTaskHandler> handler);
  // Ends it without having played.
  void Drop();
  // Ends it as soon as it can be ended, however protected it is.
  engine::Task<> Abandon();

  bool Finished() const override { return !m_AnimationCommand; }
  engine::Task<> WaitForComplete() override { return m_End.GetTask(); }
  IAnimationTask& OnComplete(std::function<void()> callback) override;
  IAnimationTask& OnForceComplete(std::function<void()> callback) override;
  void ForceComplete() override;

 private:
  engine::Task<> PlayCommand(engine::Ref<IAnimationTaskHandler> handler);

  std::shared_ptr<AnimationCommand> m_AnimationCommand;  // null when it has ended
  AnimationCommandSettings m_Settings;
  std::function<void()> m_CompleteAction;
  std::function<void()> m_ForceCompleteAction;
  std::optional<double> m_StartedAt;
  engine::TaskSource<> m_End;
};

}  // namespace velmora
