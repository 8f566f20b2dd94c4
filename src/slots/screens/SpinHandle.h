#pragma once

#include <optional>

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "framework/app/Context.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/messages/Messages.h"
#include "slots/runtime/ISpinHandle.h"

namespace velmora {

// The spin button: a tap spins, or hurries what is going on; holding it begins to spin
// automatically. While that goes on, a button to stop it lies over it.
class SpinHandle final : public engine::Component,
                         public ISpinHandle,
                         public IInitializeWithContext<IContext> {
  ENGINE_TYPE(SpinHandle)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  bool AutoSpin() const override { return m_AutoSpin; }
  bool NextSpinAuto() const override { return m_NextSpinAuto; }
  bool AutoSpinLocked() const override { return m_AutoSpinLocked; }

  void SetSpinHandle(const SpinHandleData& data) override;
  void OnSpin() override;
  void SetNextSpinAuto(bool nextSpinAuto) override { m_NextSpinAuto = nextSpinAuto; }
  void SetAutoSpin(bool autoSpin) override {
    if (!autoSpin || !m_AutoSpinLocked) m_AutoSpin = autoSpin;
  }
  void LockAutoSpin(bool locked) override;

  // For other controls of the screen.
  void OnInterrupt();
  void OnClaim();

 private:
  void OnFrame() override;
  void OnDisabled() override { EndHold(); }
  void OnTap();
  void OnStopAutoSpin();
  void EndHold();
  std::vector<AudioActionSettingsId> Sounds() const {
    return {SpinAudioAction, AutoSpinAudioAction, StopAutoSpinAudioAction};
  }
  // What a tap does now. While spins go on by themselves for good, it hurries them all the time.
  void ShowStops(bool stops);
  void OnReelsRest() { ShowStops(false); }

  engine::Ref<engine::Button> m_SpinButton;
  engine::Ref<engine::Button> m_StopAutoSpinButton;
  engine::Ref<engine::Node> m_HoldFeedback;  // may be missing
  engine::Ref<engine::Node> m_SpinSign;
  engine::Ref<engine::Node> m_StopSign;
  AudioActionSettingsId SpinAudioAction;
  AudioActionSettingsId AutoSpinAudioAction;
  AudioActionSettingsId StopAutoSpinAudioAction;

  bool m_AutoSpin = false;
  bool m_NextSpinAuto = false;
  bool m_AutoSpinLocked = false;
  std::optional<double> m_HeldSince;  // real time
  bool m_HoldBeganAutoSpin = false;
  engine::Ref<MessageBroker> m_Messages;
};

}  // namespace velmora
