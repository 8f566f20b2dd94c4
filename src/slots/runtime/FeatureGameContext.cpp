#include "slots/runtime/FeatureGameContext.h"

#include "engine/log/LogFailure.h"
#include "framework/audio/AudioManager.h"
#include "framework/services/Locator.h"

namespace velmora {
namespace {

template <typename... Args>
void Tell(const engine::Signal<Args...>& signal, std::type_identity_t<Args>... args) {
  engine::LogFailure([&] { signal.Emit(args...); }, "A listener of a feature game fails");
}

}  // namespace

bool FeatureGameContext::IsAnyComing(ILocator& services) {
  return std::ranges::any_of(services.GetAll<FeatureGameContext>(),
                             [](const auto& game) { return game->IsComing(); });
}

bool FeatureGameContext::IsAnyActive(ILocator& services) {
  return std::ranges::any_of(services.GetAll<FeatureGameContext>(),
                             [](const auto& game) { return game->GameActive(); });
}

void FeatureGameContext::ActivateFeatureGame() {
  FeatureTriggered = false;
  if (!m_GameActive) Activate();
  FeatureSettings().FeatureGameStartSound.PlayOnMainController();
}

void FeatureGameContext::OnBeforeFinish() {
  if (!m_GameActive) return;
  // A moment of quiet before the sum.
  if (m_FeatureMusic) m_FeatureMusic->Stop();
  FeatureSettings().FeatureGameEndSound.PlayOnMainController();
}

void FeatureGameContext::Activate() {
  m_GameActive = true;
  Tell(OnFeatureGameActivation, true, *this);
}

void FeatureGameContext::Deactivate() {
  m_GameActive = false;
  FeatureTriggered = false;
  Tell(OnFeatureGameRunStateChange, false, *this);
  Tell(OnFeatureGameActivation, false, *this);
}

void FeatureGameContext::StartFeatureMusic() {
  const AudioActionSettingsId& music = FeatureSettings().FeatureGameStartMusic;
  AudioManager* const audio = AudioManager::Instance();
  if (!audio) return;
  if (!music.IsValid()) return audio->GetMainController().EndSilence();
  m_FeatureMusic = audio->GetMainController().PlayPlaylist(music);
  UpdateFeatureMusic();
}

void FeatureGameContext::UpdateFeatureMusic() {
  if (m_FeatureMusic) m_FeatureMusic->LetSoloPlay(HasSoloNow());
}

void FeatureGameContext::StopFeatureMusic() {
  const AudioActionSettingsId& music = FeatureSettings().FeatureGameStartMusic;
  AudioManager* const audio = AudioManager::Instance();
  if (audio && music.IsValid()) audio->GetMainController().EndPlaylist(music);
}

void FeatureGameContext::OnFeatureGameAfterTransition() {
  Tell(OnFeatureGameRunStateChange, m_GameActive, *this);
}

void FeatureGameContext::OnClaim() { Tell(OnFeatureGameFinishClaim, *this); }

}  // namespace velmora
