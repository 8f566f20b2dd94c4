#include "engine/sound/AudioOutput.h"

#include <SDL.h>

#include <algorithm>
#include <array>

#include "engine/log/Log.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundRecording.h"
#include "engine/time/Clock.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

constexpr int kBlock = 1024;
// In seconds. What would have sounded while the device slept is not made up for.
constexpr float kLongestFrame = 1;

void OnSoundWanted(void* mixer, Uint8* stream, int bytes) {
  static_cast<Mixer*>(mixer)->Render(reinterpret_cast<float*>(stream),
                                     bytes / int(2 * sizeof(float)));
}

}  // namespace

AudioOutput::AudioOutput(Mixer& mixer, bool useDevice, const std::filesystem::path& recording)
    : m_Mixer(mixer),
      m_Recording(recording.empty() ? nullptr : std::make_unique<SoundRecording>(recording)),
      m_Frames(Frames().On(FramePhase::Input).Connect([this] { Update(); })) {
  if (!useDevice || m_Recording) return;
  SDL_AudioSpec wanted = {};
  wanted.freq = Mixer::kRate;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = kBlock;
  wanted.callback = OnSoundWanted;
  wanted.userdata = &mixer;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
    // Asked first, as opening one that isn't there makes the system's library complain at length.
    if (SDL_GetNumAudioDevices(0) != 0) {
      m_Device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    }
    if (m_Device == 0) SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }
  if (m_Device == 0) {
    LogInfo("No sound card can be used: the game is silent");
  } else {
    SDL_PauseAudioDevice(m_Device, 0);
  }
}

AudioOutput::~AudioOutput() {
  m_Frames.Disconnect();
  if (m_Device != 0) {
    SDL_CloseAudioDevice(m_Device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }
  // Voices that were stopped fade out unheard.
  std::array<float, 2 * kBlock> sound;
  m_Mixer.Render(sound.data(), kBlock);
  m_Mixer.Clean();
}

void AudioOutput::Update() {
  if (m_Device == 0) {
    std::array<float, 2 * kBlock> sound;
    m_Owed += double(std::min(GameClock().RealDeltaTime(), kLongestFrame)) * Mixer::kRate;
    while (m_Owed >= 1) {
      const int frames = int(std::min<double>(m_Owed, kBlock));
      m_Mixer.Render(sound.data(), frames);
      if (m_Recording) m_Recording->Add(sound.data(), frames);
      m_Owed -= frames;
    }
  }
  m_Mixer.Clean();
}

}  // namespace engine
