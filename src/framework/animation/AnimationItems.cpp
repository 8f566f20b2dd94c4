/*
 * Turns items set up as data into commands that an animation tree can play. GetAnimationTask only
 * builds a command; sounds, particles and events begin when that command is played. Simple effects
 * become a CallbackCommand, while timed events and puppet clips have commands of their own here,
 * whose ForceComplete has to end a wait that is already under way.
 */
#include "framework/animation/AnimationItems.h"

#include "engine/task/Waits.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/animation/TweenAnimatorAnimationCommand.h"
#include "framework/audio/AudioActionSettings.h"
#include "framework/audio/AudioManager.h"

namespace velmora {
namespace {

using engine::Make;

// Puts the events on one time line and ends with it. With events at 0.4 and 1 second, a skip at
// 0.5 runs the second one at once.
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
      // Captures a copy of the calls, so the callback doesn't depend on the loop's reference.
      timeLine.Insert(time, [calls] { engine::EventList::Run(calls); });
    }
    m_TimeLine = timeLine;
    // A force-complete before the start found no time line to complete, so it is made up for here;
    // the events still run.
    if (m_Cancellation) m_TimeLine.Complete();
    return m_TimeLine.Ended();
  }

  std::vector<VeylEventAnimationItem::TimedEvent> m_Events;
  engine::Tween m_TimeLine;
};

// Plays a clip on a track of its own, waits for its end or for a skip, and then stops that track.
// A looping clip has no end, so only m_Skip finishes its wait.
class PlayPuppetAnimationCommand final : public AnimationCommand {
 public:
  PlayPuppetAnimationCommand(engine::Ref<engine::Puppet> puppet, std::string clip, bool loop,
                             float fadeOut, bool blockIfPlaying)
      : m_Puppet(std::move(puppet)),
        m_Clip(std::move(clip)),
        m_Loop(loop),
        m_FadeOut(fadeOut),
        m_BlockIfPlaying(blockIfPlaying) {}

  void ForceComplete() override {
    AnimationCommand::ForceComplete();
    m_Skip.Cancel();
  }

 private:
  engine::Task<> PlayInternal() override {
    // A command skipped before its start leaves the puppet untouched, unlike timed events, which
    // still run.
    if (!m_Puppet || m_Cancellation || (m_BlockIfPlaying && IsPlaying())) co_return;
    const auto& motions = m_Puppet->Motions();
    // One above the track of the last motion listed, so that the clip doesn't replace it: track 2
    // there gives 3, and no motions give 0.
    const int track = motions.empty() ? 0 : motions.back()->Track() + 1;
    const auto motion = m_Puppet->Play(m_Clip, {.loop = m_Loop, .track = track});
    if (!motion) co_return;
    try {
      // The condition for a loop never comes true; the token is what ends it.
      co_await engine::WaitFor(
          m_Loop ? engine::Until([] { return false; }, m_Skip.Token()) : motion->Completed(),
          m_Skip.Token());
    } catch (const engine::Cancelled&) {
      // A skip sets m_Cancellation before it cancels the token, so a cancellation without that
      // flag came from elsewhere and must go on up.
      if (!m_Cancellation) throw;  // the whole program ends
    }
    // Tested again, since the puppet may have gone during the wait. A skipped clip gets here too
    // and fades out.
    if (m_Puppet) m_Puppet->Stop(track, m_FadeOut);
  }
  // Looks for the clip by name on all tracks; one that has completed but is still listed doesn't
  // count.
  bool IsPlaying() const {
    return std::ranges::any_of(m_Puppet->Motions(), [this](const auto& motion) {
      return motion->Clip() == m_Clip && !motion->HasCompleted();
    });
  }

  engine::Ref<engine::Puppet> m_Puppet;
  std::string m_Clip;
  bool m_Loop;
  float m_FadeOut;
  bool m_BlockIfPlaying;
  engine::CancellationSource m_Skip;
};

}  // namespace

ENGINE_DESCRIBE(SilenceMusicAnimationItem) {}

std::shared_ptr<AnimationCommand> SilenceMusicAnimationItem::GetAnimationTask(
    const AnimationContext&) const {
  // The manager is looked up when the command plays, not when the tree is built, and may be absent
  // then.
  return Make<CallbackCommand>([] {
    if (auto* audio = AudioManager::Instance()) audio->GetMainController().Silence();
  });
}

// These names are the keys in the data, some items having them with "m_" and some without; they
// must stay when a member is renamed.
ENGINE_DESCRIBE(PlayPuppetAnimationItem) {
  fields.Add("Puppet", m_Puppet);
  fields.Add("Clip", m_Clip);
  fields.Add("Loop", m_Loop);
  fields.Add("FadeoutDuration", m_FadeoutDuration);
  fields.Add("BlockIfPlaying", m_BlockIfPlaying);
  fields.Add("Wait", m_Wait);
}

std::shared_ptr<AnimationCommand> PlayPuppetAnimationItem::GetAnimationTask(
    const AnimationContext&) const {
  const auto command = Make<PlayPuppetAnimationCommand>(m_Puppet, m_Clip, m_Loop, m_FadeoutDuration,
                                                        m_BlockIfPlaying);
  // Handed out directly, the command holds up the tree and gets its force-complete. Inside the
  // callback it is started and let go: a skip of the tree then reaches only the CallbackCommand,
  // and the clip plays on.
  if (m_Wait) return command;
  return Make<CallbackCommand>([command] { Forget(command->PlayAsync()); });
}

ENGINE_DESCRIBE(PlayParticlesAnimationItem) { fields.Add("Particles", m_Particles); }

std::shared_ptr<AnimationCommand> PlayParticlesAnimationItem::GetAnimationTask(
    const AnimationContext&) const {
  // Copies the reference, so the command doesn't need the item later; whether the particles exist
  // is tested at play time.
  return Make<CallbackCommand>([particles = m_Particles] {
    if (!particles) return;
    particles->Clear();
    particles->Play();
  });
}

ENGINE_DESCRIBE(PlayAnimationClipItem) {
  fields.Add("m_Animation", m_Animation);
  fields.Add("m_Clip", m_Clip);
  fields.Add("m_CommandMode", m_CommandMode);
  fields.Add("m_OnFinish", m_OnFinish);
}

std::shared_ptr<AnimationCommand> PlayAnimationClipItem::GetAnimationTask(
    const AnimationContext&) const {
  return Make<PlayClipAnimationCommand>(m_Animation, m_Clip, m_OnFinish, m_CommandMode);
}

ENGINE_DESCRIBE(PlayTweenerAnimationItem) {
  fields.Add("TweenAnimator", TweenAnimator);
  fields.Add("SkipMode", SkipMode);
}

std::shared_ptr<AnimationCommand> PlayTweenerAnimationItem::GetAnimationTask(
    const AnimationContext&) const {
  return Make<TweenAnimatorAnimationCommand>(TweenAnimator, SkipMode);
}

ENGINE_DESCRIBE(PlaySoundAnimationItem) {
  fields.Add("Audio", Audio);
  fields.Add("Wait", Wait);
  fields.Add("Skip", Skip);
  fields.Add("Reset", Reset);
}

std::shared_ptr<AnimationCommand> PlaySoundAnimationItem::GetAnimationTask(
    const AnimationContext&) const {
  const auto settings = Audio.GetSettings();
  // Returns the shared Empty command rather than null, so callers can play it as it is or drop it
  // with WithoutEmpty.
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

std::shared_ptr<AnimationCommand> VeylEventAnimationItem::GetAnimationTask(
    const AnimationContext&) const {
  // The command takes its own copy of the events and doesn't read the item again while it plays.
  return Make<InvokeTimedEventsAnimationCommand>(TimedEvents);
}

}  // namespace velmora
