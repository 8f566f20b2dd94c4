#include "slots/presentation/highwin/SlotHighWinScreen.h"

#include "framework/audio/AudioManager.h"
#include "framework/screens/IScreenHolder.h"
#include "slots/presentation/puppets/SkeletonAnimationControler.h"

namespace velmora {

using engine::Task;

namespace {

constexpr float kVoiceFadeSeconds = 0.7f;

// Plays in place of the slot's music, as long as it exists.
class CelebrationMusic {
 public:
  explicit CelebrationMusic(AudioActionSettingsId playlist) : m_Playlist(std::move(playlist)) {
    if (!m_Playlist.IsValid() || !AudioManager::Instance()) return;
    AudioManager::Instance()->GetMainController().PlayPlaylist(m_Playlist);
  }
  ~CelebrationMusic() {
    if (!AudioManager::Instance()) return;
    AudioManager::Instance()->GetMainController().EndPlaylist(m_Playlist);
  }
  CelebrationMusic(const CelebrationMusic&) = delete;

 private:
  AudioActionSettingsId m_Playlist;
};

}  // namespace

ENGINE_DESCRIBE(SlotHighWinScreen) {
  ScreenView::DescribeTo(fields);
  fields.Add("CurrencyWidget", m_CurrencyWidget);
  fields.Add("AnimationDuration", m_AnimationDuration);
  fields.Add("FadeInAnimationSetup", m_FadeInAnimationSetup);
  fields.Add("IdleAnimationSetup", m_IdleAnimationSetup);
  fields.Add("FadeOutAnimationSetup", m_FadeOutAnimationSetup);
  fields.Add("MainAudioAction", m_MainAudioAction);
  fields.Add("VoiceAudioAction", m_VoiceAudioAction);
  fields.Add("CountUpSound", m_CountUpSound);
  fields.Add("EndAudioAction", m_EndAudioAction);
}

std::vector<AudioActionSettingsId> SlotHighWinScreen::GetSounds() const {
  return {m_MainAudioAction, m_VoiceAudioAction, m_CountUpSound, m_EndAudioAction};
}

void SlotHighWinScreen::OnInitialized() {
  m_BoosterWinWidget = GetNode().FindInChildren<RewardBoosterEffectWidget>();
  if (!AudioManager::Instance()) return;
  AudioManager::Instance()->PreLoadAudio(GetSounds());
  m_Sounds = std::shared_ptr<void>(nullptr, [sounds = GetSounds()](void*) {
    if (auto* audio = AudioManager::Instance()) audio->UnloadAudio(sounds);
  });
}

void SlotHighWinScreen::OnRemoved() { m_Music.reset(); }

ENGINE_OPERATION(SlotHighWinScreen, Skip);

Task<> SlotHighWinScreen::OnSetupBeforeShow(SlotHighWinScreenData data) {
  m_Data = std::move(data);
  m_IsSkipped = false;
  m_Counting = nullptr;
  m_CurrencyWidget->Set(CurrencyValue::Zero(m_Data.Win.TotalValue().Currency));
  return {};
}

Task<> SlotHighWinScreen::OnFadeIn() {
  m_Music = std::make_shared<CelebrationMusic>(m_MainAudioAction);
  const auto voice = m_VoiceAudioAction.PlayOnMainController();
  PlayHeroes(0, false);
  co_await m_FadeInAnimationSetup.PlayTask();
  if (IsDestroyed()) co_return;  // the scene was left
  if (m_Data.OnSlotCovered) m_Data.OnSlotCovered();
  PlayHeroes(1, true);
  const auto idle = m_IdleAnimationSetup.Play();
  const auto countUpSound = m_CountUpSound.PlayOnMainController();
  co_await CountUpWin();
  idle->ForceComplete();
  if (countUpSound) countUpSound->Stop();
  if (voice) voice->FadeOut(kVoiceFadeSeconds);
  if (IsDestroyed()) co_return;
  m_EndAudioAction.PlayOnMainController();
  PlayHeroes(2, false);
  co_await m_FadeOutAnimationSetup.PlayTask();
  m_Music.reset();
  // Not awaited: it is the next thing that the holder does.
  CloseScreen();
}

void SlotHighWinScreen::PlayHeroes(int animation, bool loop) const {
  for (auto* hero : GetNode().FindAllInChildren<SkeletonAnimationControler>()) {
    hero->Restart();
    hero->SetLoop(loop);
    hero->PlayAnimation(animation);
  }
}

// What a coin booster adds comes after the win itself, as an effect of its own.
Task<> SlotHighWinScreen::CountUpWin() {
  const bool isBoosted = m_BoosterWinWidget && m_Data.Win.bonusValue.Value >= 1;
  m_Counting = m_CurrencyWidget->GetUpdateAnimCommand(
      isBoosted ? m_Data.Win.baseValue : m_Data.Win.TotalValue(), m_AnimationDuration);
  if (m_IsSkipped) m_Counting->ForceComplete();
  co_await m_Counting->PlayAsync();
  if (!isBoosted || IsDestroyed()) co_return;
  const Task<> effect = m_BoosterWinWidget->PlayEffect(m_Data.Win);
  if (m_IsSkipped) m_BoosterWinWidget->Cancel();
  co_await effect;
}

void SlotHighWinScreen::Skip() {
  m_IsSkipped = true;
  if (m_Counting) m_Counting->ForceComplete();
  if (m_BoosterWinWidget) m_BoosterWinWidget->Cancel();
}

}  // namespace velmora
