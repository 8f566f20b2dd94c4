#pragma once

#include "engine/canvas/AlphaGroup.h"
#include "engine/canvas/Label.h"
#include "engine/motion/Puppet.h"
#include "framework/audio/IAudioAction.h"
#include "meta/packs/PackSettings.h"
#include "tutorials/DialogSettings.h"
#include "tutorials/overlay/GuidePlacement.h"
#include "tutorials/overlay/ShaderHoleTutorialGraphicOverlay.h"

namespace velmora {

// The overlay of the game's tutorials: with the guide, who points at the target and tells about it.
class GuideTutorialGraphicOverlay final : public ShaderHoleTutorialGraphicOverlay {
  ENGINE_TYPE(GuideTutorialGraphicOverlay)
 public:
  void Reset() override;

  // The screen darkens, and the guide comes. Does nothing when he is there.
  engine::Task<> FadeIn(engine::CancellationToken cancellation);
  // Afterwards the overlay is off.
  engine::Task<> FadeOut(engine::CancellationToken cancellation);

  void StartTalking(const DialogSettings& dialog);
  void StopTalking();
  engine::Task<> HideBubble(engine::CancellationToken cancellation);

  // He holds a pack out to the player, and cheers.
  void ShowPack(const PackSettings& pack);
  engine::Vec3 PackPlace() const { return m_Pack->GetNode().GetWorldPosition(); }
  void HidePack() { m_Pack->GetNode().SetActive(false); }
  // Until the player takes it.
  engine::Task<> WaitForClaim(engine::CancellationToken cancellation);

  // An arrow at the target, which is what all of it is for; until Reset.
  void SetFinalArrowActive(bool isActive) { m_ArrowFinalReward->SetActive(isActive); }
  // Tells that a tap anywhere goes on.
  void ShowClickAnywhereLabel(bool isShown) { m_ClickAnywhere->SetActive(isShown); }

 private:
  void OnAfterFrame() override;
  void PlaceGuide();
  void PointArms(const engine::Rect& target);
  void PlaceArrow(const engine::Rect& target, const engine::Rect& screen);
  engine::Task<> Wait(float seconds, engine::CancellationToken cancellation);
  void OnClaimButtonClicked() { m_IsClaimed = true; }
  bool IsTalking() const { return m_VoiceOver && m_VoiceOver->IsPlaying(); }

  engine::Ref<engine::AlphaGroup> m_CanvasGroup;
  engine::Ref<engine::Node> m_GuideObject;
  engine::Ref<engine::Puppet> m_Guide;
  engine::Ref<engine::Node> m_LeftAim, m_RightAim;  // turn his pointing arms
  engine::Ref<engine::Node> m_BubblePlace;
  engine::Ref<engine::Node> m_TutorialBubble;
  engine::Ref<engine::Node> m_Tail;
  engine::Ref<engine::Label> m_BubbleText;
  engine::Ref<engine::Node> m_ClickAnywhere;
  engine::Ref<engine::Node> m_ArrowFinalReward;
  engine::Ref<engine::Image> m_Pack;
  engine::Ref<engine::Button> m_ClaimButton;
  AudioActionSettingsId m_PackShowAudioActionId;
  float m_FadeInDuration = 0.3f;
  float m_FadeOutDuration = 0.1f;

  engine::Ref<IAudioAction> m_VoiceOver;
  std::shared_ptr<const float> m_QuietMusic;
  std::string m_Gesture;
  float m_PackHeight = 0;  // while it drops
  bool m_IsClaimed = false;
};

}  // namespace velmora
