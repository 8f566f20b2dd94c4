#pragma once

#include "engine/sound/SoundSource.h"
#include "framework/audio/AudioActionSettings.h"
#include "framework/audio/IAudioAction.h"

namespace velmora {

// A sound that is heard once, or over and over.
class AudioAction final : public engine::Object, public IAudioAction {
 public:
  explicit AudioAction(std::shared_ptr<AudioActionSettings> settings)
      : m_Settings(std::move(settings)) {}

  void Stop() override;
  void Pause(bool pause) override;
  void FadeOut(float seconds) override;
  bool IsPlaying() const override;
  engine::Task<> WaitForFinish() override;

  const std::string& ActionSettingsId() const override { return m_Settings->ID; }
  bool PauseOnly() const override { return false; }
  bool Paused() const override { return m_Paused; }

  engine::Task<> Play(engine::Ref<AudioController> controller, float pitch) override;
  void Update() override;

 private:
  std::shared_ptr<AudioActionSettings> m_Settings;
  engine::Ref<AudioController> m_Controller;
  engine::SoundSource m_Source;
  std::shared_ptr<const float> m_LoweredMusic;
  double m_ClipStartTime = 0;  // in the clip
  double m_ClipEndTime = 0;
  bool m_Loading = true;
  bool m_Paused = false;
  bool m_Stop = false;
};

}  // namespace velmora
