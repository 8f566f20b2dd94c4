#include "framework/audio/AudioManager.h"

#include <algorithm>

#include "engine/sound/Mixer.h"
#include "engine/time/Clock.h"
#include "framework/audio/AudioAction.h"
#include "framework/audio/AudioSystemSettings.h"
#include "framework/audio/PlaylistAudioAction.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {
namespace {

constexpr float kMutedDecibels = -65;

AudioManager* g_Instance = nullptr;

}  // namespace

AudioManager::AudioManager() : m_MainController(engine::Make<AudioController>()) {
  g_Instance = this;
}

AudioManager::~AudioManager() {
  if (g_Instance == this) g_Instance = nullptr;
}

AudioManager* AudioManager::Instance() { return g_Instance; }

void AudioManager::SetMainAudioControllerPosition(int priority, engine::Vec3 position) {
  if (priority <= m_PositionPriority) return;
  m_PositionPriority = priority;
  m_Position = position;
}

engine::Ref<IAudioAction> AudioManager::PlayAction(AudioController& controller,
                                                   const AudioActionSettingsId& id, float pitch) {
  const auto settings = id.GetSettings();
  if (!settings || !settings->CanBePlayed()) return nullptr;
  const double now = engine::GameClock().Now();
  double& playableFrom = m_ActionPlaySafezone[id];
  if (playableFrom > now) return nullptr;
  playableFrom = now + settings->TimeSafeZoneSeconds;

  if (settings->IsPlaylist && settings->PauseOnly) {
    const auto paused = std::ranges::find_if(m_Actions, [&](const auto& action) {
      return action->Paused() && action->IsPlaying() && action->ActionSettingsId() == settings->ID;
    });
    if (paused != m_Actions.end()) {
      (*paused)->Pause(false);
      return *paused;
    }
  }
  std::shared_ptr<IAudioAction> action;
  if (settings->IsPlaylist) {
    action = engine::Make<PlaylistAudioAction>(settings);
  } else {
    action = engine::Make<AudioAction>(settings);
  }
  m_Actions.push_back(action);
  Forget(action->Play(controller, pitch));
  return action;
}

std::shared_ptr<const float> AudioManager::LowerMusic(float decibels) {
  return g_Instance ? g_Instance->m_MusicLevel.Lower(decibels) : nullptr;
}

void AudioManager::OnUpdate() {
  m_MusicLevel.Update(engine::GameClock().RealDeltaTime());
  std::erase_if(m_Actions, [](const auto& action) { return !action->IsPlaying(); });
  for (const auto& action : m_Actions) action->Update();
}

void AudioManager::DeInitialize() {
  for (const auto& action : m_Actions) action->Stop();
  m_Actions.clear();
  m_Kept.clear();
}

void AudioManager::Keep(std::shared_ptr<engine::SoundClip> sound) {
  if (std::ranges::find(m_Kept, sound) == m_Kept.end()) m_Kept.push_back(std::move(sound));
}

void AudioManager::LetGoOfKept(size_t from) { m_Kept.resize(std::min(from, m_Kept.size())); }

bool AudioManager::IsMuted() const {
  if (engine::Mixer::Main().IsMuted()) return true;
  const auto settings = BaseSettingsManager::Get<AudioSystemSettings>();
  return settings && settings->SFXVolumes.GetValue() <= kMutedDecibels;
}

void AudioManager::PreLoadAudio(const std::vector<AudioActionSettingsId>& ids) {
  for (const AudioActionSettingsId& id : ids) {
    const auto settings = id.GetSettings();
    if (!settings) continue;
    for (AudioClipSettings& clip : settings->Clips) {
      Forget(clip.AudioClipSource.Load<engine::SoundClip>());
    }
  }
}

void AudioManager::UnloadAudio(const std::vector<AudioActionSettingsId>& ids) {
  for (const AudioActionSettingsId& id : ids) {
    const auto settings = id.GetSettings();
    if (!settings) continue;
    for (AudioClipSettings& clip : settings->Clips) clip.AudioClipSource.Release();
  }
}

}  // namespace velmora
