#include "slots/reels/SlotSpinAnimationManager.h"

#include <algorithm>

#include "engine/log/LogFailure.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "framework/audio/AudioActionSettings.h"
#include "slots/reels/SimpleSlotWidget.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {

// A second tap that follows the first one faster was not meant to stop the reels.
constexpr double kDoubleTapSeconds = 0.3;

// Runs what may fail without keeping the reels from their way.
template <typename Function>
void Guard(Function function) {
  engine::LogFailure(function, "An animation of the reels failed");
}

}  // namespace

class SlotSpinCommand final : public AnimationCommand {
 public:
  explicit SlotSpinCommand(SlotSpinAnimationManager& manager) : m_Manager(manager) {}

  // The spin goes on to its end: it does not count as cancelled.
  void ForceComplete() override {
    if (m_Manager && Status() == AnimationCommandStatus::Playing) m_Manager->StopSoon();
  }

 private:
  Task<> PlayInternal() override { return m_Manager->SpinAsync(); }

  Ref<SlotSpinAnimationManager> m_Manager;
};

SlotSpinAnimationManager::SlotSpinAnimationManager(SimpleSlotWidget& slot,
                                                   const SlotReelMovementProfileSettings& profile)
    : m_Reels(slot.GetReels()),
      m_SpinSound(slot.GetSpinSound()),
      m_Profile(profile),
      m_TimeController(engine::Make<SlotSpinTimeController>(int(m_Reels.size()))),
      m_PhaseTrackers(m_Reels.size()) {
  CheckProfile();
  for (const auto& reel : m_Reels) {
    reel->PhaseChanged.Connect(*this, &SlotSpinAnimationManager::OnPhaseChanged);
  }
  m_TimeController->ReelBecomeNextToStop.Connect(*this,
                                                 &SlotSpinAnimationManager::OnReelBecomeNextToStop);
  m_TimeController->ReelReadyToStop.Connect(*this, &SlotSpinAnimationManager::OnReelReadyToStop);
  m_TimeController->TimeToStopChanged.Connect(*this,
                                              &SlotSpinAnimationManager::OnTimeToStopChanged);
}

SlotSpinAnimationManager::~SlotSpinAnimationManager() {
  m_TimeController->End();
  EndSpinSound();
}

void SlotSpinAnimationManager::CheckProfile() const {
  const auto refuse = [&](std::string_view reason) {
    throw std::runtime_error(fmt::format("{}: {}", m_Profile.Path(), reason));
  };
  const int reelsCount = int(m_Reels.size());
  if (m_Profile.ConditionalSetups.empty()) refuse("has no ConditionalSetups");
  for (const SlotReelMovementConditionalSetup& setup : m_Profile.ConditionalSetups) {
    const SlotSpinTimeSetup& times = setup.SlotSpinTimeSetup;
    if (!times.ReelsStartOrder.IsComplete(reelsCount) ||
        !times.ReelsStopOrder.IsComplete(reelsCount)) {
      refuse("an order of the reels must name each of them once");
    }
    for (int i = 0; i < reelsCount; ++i) {
      const SlotReelMovementSetup* movement = setup.GetSetup(i);
      if (!movement || !m_Reels[i]->Accepts(*movement)) {
        refuse(fmt::format("no movement for a {}", ClassName(*m_Reels[i])));
      }
    }
  }
}

std::shared_ptr<AnimationCommand> SlotSpinAnimationManager::GetSpinAnimationCommand(
    const SlotAnimationContext& context, bool isSkippable) {
  m_Context = context;
  m_Context.reelsSpinPhaseTrackers = m_PhaseTrackers;
  m_IsSkippable = isSkippable;
  return engine::Make<SlotSpinCommand>(*this);
}

Task<> SlotSpinAnimationManager::SpinAsync() {
  for (ReelSpinPhasesTracker& tracker : m_PhaseTrackers) tracker.Clear();
  m_Setup = &m_Profile.GetSetup(m_Context);
  m_TimeController->PrepareSetup(m_Context, m_Setup->SlotSpinTimeSetup);
  m_StartTime = engine::GameClock().Now();
  m_StopsSoon = false;

  for (const auto& reel : m_Reels) {
    // Each lands on a higher note than the one before.
    if (const auto sound = reel->GetLandingSound().GetSettings()) sound->ResetState();
  }

  std::vector<Task<>> spins;
  float startDelay = 0;
  const SlotSpinTimeSetup& times = m_Setup->SlotSpinTimeSetup;
  for (const ReelGroup& group :
       GetReelsOrder(times.ReelsStartOrder, int(m_Reels.size()), m_Context)) {
    for (const int reel : group) spins.push_back(SpinReelAsync(reel, startDelay));
    m_LastReelStart = m_StartTime + startDelay;
    startDelay += times.InitialDelay;
  }
  return engine::WhenAll(std::move(spins));
}

Task<> SlotSpinAnimationManager::SpinReelAsync(int reel, float startDelay) {
  ReelSpinAnimator& animator = *m_Reels[reel];
  try {
    co_await animator.SpinAsync(
        {m_Setup->GetSetup(reel), startDelay, m_Setup->SlotSpinTimeSetup.Duration});
  } catch (const std::exception& error) {
    // The others must be able to stop, and the player sees what was drawn.
    engine::LogError("Reel {} could not spin: {}", reel, error.what());
    animator.ApplyWidgetsToInnerCells();
    for (const SpinPhase phase : {SpinPhase::PrePrototypeSpin, SpinPhase::PrototypeStart,
                                  SpinPhase::Deceleration, SpinPhase::End}) {
      if (!m_PhaseTrackers[reel].HasEntered(phase)) OnPhaseChanged(reel, phase);
    }
  }
}

double SlotSpinAnimationManager::SecondsToSave() const {
  if (!m_IsSkippable) return 0;
  if (HaveAllEntered(SpinPhase::PrePrototypeSpin)) return m_TimeController->SecondsToSave();
  const double now = engine::GameClock().Now();
  return now - m_StartTime < kDoubleTapSeconds ? 0 : std::max(m_LastReelStart - now, 0.0);
}

void SlotSpinAnimationManager::StopSoon() {
  if (!m_IsSkippable) return;
  if (!HaveAllEntered(SpinPhase::PrePrototypeSpin)) {
    if (engine::GameClock().Now() - m_StartTime < kDoubleTapSeconds) return;
    m_StopsSoon = true;  // when all run, which is now
    for (const auto& reel : m_Reels) reel->StartNow();
    return;
  }
  m_TimeController->ForceComplete();
  if (!m_TimeController->IsForced()) return;
  for (std::size_t i = 0; i < m_Reels.size(); ++i) {
    if (m_PhaseTrackers[i].HasEntered(SpinPhase::PrototypeStart)) m_Reels[i]->Stop(true);
  }
}

bool SlotSpinAnimationManager::HaveAllEntered(SpinPhase phase) const {
  return std::ranges::all_of(m_PhaseTrackers,
                             [&](const auto& tracker) { return tracker.HasEntered(phase); });
}

void SlotSpinAnimationManager::OnPhaseChanged(int reel, SpinPhase phase) {
  m_PhaseTrackers[reel].SetPhase(phase);
  if (phase == SpinPhase::PrePrototypeSpin) {
    if (!m_PlayingSpinSound) m_PlayingSpinSound = m_SpinSound.PlayOnMainController();
    if (HaveAllEntered(phase) && !m_TimeController->HasStarted()) {
      Forget(m_TimeController->PlayAsync());
      if (m_StopsSoon) StopSoon();
    }
  }
  if (phase == SpinPhase::PrototypeStart) {
    m_PhaseTrackers[reel].isReelNextToStop = false;
    m_TimeController->OnReelComes(reel);
    if (m_TimeController->IsForced()) m_Reels[reel]->Stop(true);  // also one that comes by itself
  }
  if (HaveAllEntered(SpinPhase::End)) EndSpinSound();

  Guard([&] {
    const CylinderSlotAnimationContext context(m_Context, reel, phase);
    m_TimeController->EvaluateTimeModificatorConditions(context);
    m_Reels[reel]->PlayAnimations(m_Context);
    PlayNewAnimations();
    ContextChanged.Emit(context);
  });
}

void SlotSpinAnimationManager::OnReelBecomeNextToStop(int reel) {
  m_PhaseTrackers[reel].isReelNextToStop = true;
  Guard([this] { PlayNewAnimations(); });
}

void SlotSpinAnimationManager::PlayNewAnimations() {
  for (const auto& reel : m_Reels) reel->PlayNewAnimations(m_Context);
}

void SlotSpinAnimationManager::EndSpinSound() {
  const Ref<IAudioAction> sound = std::exchange(m_PlayingSpinSound, nullptr);
  if (sound) sound->FadeOut(0.1f);
}

void SlotSpinAnimationManager::OnReelReadyToStop(int reel) {
  m_PhaseTrackers[reel].isReelNextToStop = false;
  m_Reels[reel]->Stop(m_TimeController->IsForced());
}

void SlotSpinAnimationManager::OnTimeToStopChanged(bool isModified) {
  for (std::size_t i = 0; i < m_Reels.size(); ++i) {
    ReelSpinPhasesTracker& tracker = m_PhaseTrackers[i];
    if (tracker.isReelNextToStop || !tracker.HasEntered(SpinPhase::PrototypeStart)) {
      tracker.hasModifiedStopTime = isModified;
      if (isModified) m_Reels[i]->Hold();
    }
  }
}

}  // namespace velmora
