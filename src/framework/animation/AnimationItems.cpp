#include "framework/animation/AnimationItems.h"

#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/animation/TweenAnimatorAnimationCommand.h"
#include "framework/audio/AudioActionSettings.h"

namespace velmora {
namespace {

using engine::Make;

class InvokeTimedEventsAnimationCommand final : public AnimationCommand {
 public:
  explicit InvokeTimedEventsAnimationCommand(std::vector<VeylEventAnimationItem::TimedEvent> events)
      : m_Events(std::move(events)) {}

  // What is left is called at once.
  void ForceComplete() override {
    AnimationCommand::ForceComplete();
    m_TimeLine.Complete();
  }

 private:
  engine::Task<> PlayInternal() override {
    engine::Sequence timeLine(*this);
    for (const auto& [time, calls] : m_Events) {
      timeLine.Insert(time, [calls] { engine::EventList::Run(calls); });
    }
    m_TimeLine = timeLine;
    if (m_Cancellation) m_TimeLine.Complete();
    return m_TimeLine.Ended();
  }

  std::vector<VeylEventAnimationItem::TimedEvent> m_Events;
  engine::Tween m_TimeLine;
};

}  // namespace

ENGINE_DESCRIBE(PlayAnimationClipItem) {
  fields.Add("m_Animation", m_Animation);
  fields.Add("m_Clip", m_Clip);
  fields.Add("m_CommandMode", m_CommandMode);
  fields.Add("m_OnFinish", m_OnFinish);
}

std::shared_ptr<AnimationCommand> PlayAnimationClipItem::GetAnimationTask() const {
  return Make<PlayClipAnimationCommand>(m_Animation, m_Clip, m_OnFinish, m_CommandMode);
}

ENGINE_DESCRIBE(PlayTweenerAnimationItem) {
  fields.Add("TweenAnimator", TweenAnimator);
  fields.Add("SkipMode", SkipMode);
}

std::shared_ptr<AnimationCommand> PlayTweenerAnimationItem::GetAnimationTask() const {
  return Make<TweenAnimatorAnimationCommand>(TweenAnimator, SkipMode);
}

ENGINE_DESCRIBE(PlaySoundAnimationItem) {
  fields.Add("Audio", Audio);
  fields.Add("Wait", Wait);
  fields.Add("Skip", Skip);
  fields.Add("Reset", Reset);
}

std::shared_ptr<AnimationCommand> PlaySoundAnimationItem::GetAnimationTask() const {
  const auto settings = Audio.GetSettings();
  if (!settings || settings->IsPlaylist) return AnimationCommand::Empty();
  return Make<PlayAudioActionAnimationCommand>(
      Audio, PlayAudioActionAnimationCommand::Options{
                 .waitForFinish = Wait, .resetActionState = Reset, .skippable = Skip});
}

void VeylEventAnimationItem::TimedEvent::DescribeTo(engine::Fields& fields) {
  fields.Add("Time", Time);
  fields.Add("Action", Action);
}

ENGINE_DESCRIBE(VeylEventAnimationItem) { fields.Add("TimedEvents", TimedEvents); }

std::shared_ptr<AnimationCommand> VeylEventAnimationItem::GetAnimationTask() const {
  return Make<InvokeTimedEventsAnimationCommand>(TimedEvents);
}

}  // namespace velmora
