#include "tutorials/overlay/GuideTutorialGraphicOverlay.h"

#include "engine/motion/NodeTweens.h"
#include "engine/task/Waits.h"
#include "framework/audio/AudioManager.h"

namespace velmora {

using engine::CancellationToken;
using engine::Ease;
using engine::Task;
using engine::Vec2;

namespace {

constexpr float kMusicStepsBack = 6;  // decibels
constexpr int kSpeechTrack = 1;
constexpr int kGestureTrack = 2;
constexpr float kLabelHeight = 90;  // at the bottom of the screen, whether it shows or not
constexpr float kArmAngle = -10;    // of his clips when he points: a little down
constexpr float kArmTurnsBy = 40;
constexpr Vec2 kPackPlace = {0, -255};  // below the bubble
constexpr float kPackFallsFrom = 900;   // above it

}  // namespace

ENGINE_DESCRIBE(GuideTutorialGraphicOverlay) {
  ShaderHoleTutorialGraphicOverlay::DescribeTo(fields);
  fields.Add("CanvasGroup", m_CanvasGroup);
  fields.Add("GuideObject", m_GuideObject);
  fields.Add("Guide", m_Guide);
  fields.Add("LeftAim", m_LeftAim);
  fields.Add("RightAim", m_RightAim);
  fields.Add("BubblePlace", m_BubblePlace);
  fields.Add("TutorialBubble", m_TutorialBubble);
  fields.Add("Tail", m_Tail);
  fields.Add("BubbleText", m_BubbleText);
  fields.Add("ClickAnywhere", m_ClickAnywhere);
  fields.Add("ArrowFinalReward", m_ArrowFinalReward);
  fields.Add("Pack", m_Pack);
  fields.Add("ClaimButton", m_ClaimButton);
  fields.Add("PackShowAudioActionId", m_PackShowAudioActionId);
  fields.Add("FadeInDuration", m_FadeInDuration);
  fields.Add("FadeOutDuration", m_FadeOutDuration);
}

void GuideTutorialGraphicOverlay::Reset() {
  const bool wasOff = !GetNode().IsActive();
  if (wasOff) {
    m_CanvasGroup->SetAlpha(0);
    m_Gesture.clear();  // his clips have ended
  }
  ShowClickAnywhereLabel(false);
  SetFinalArrowActive(false);
  m_TutorialBubble->SetActive(false);
  ShaderHoleTutorialGraphicOverlay::Reset();
  if (wasOff) m_Guide->Play("idle", {.loop = true});
}

Task<> GuideTutorialGraphicOverlay::FadeIn(CancellationToken cancellation) {
  if (m_CanvasGroup->GetAlpha() == 1) co_return;
  PlaceGuide();
  m_Guide->GetNode().SetScale(0.6f);
  engine::TweenScale(m_Guide->GetNode(), 1, {m_FadeInDuration, Ease::OutBack});
  engine::TweenAlpha(*m_CanvasGroup, 1, {m_FadeInDuration});
  co_await Wait(m_FadeInDuration, cancellation);
}

Task<> GuideTutorialGraphicOverlay::FadeOut(CancellationToken cancellation) {
  engine::TweenAlpha(*m_CanvasGroup, 0, {m_FadeOutDuration});
  co_await Wait(m_FadeOutDuration, cancellation);
  StopTalking();
  Clear();
  GetNode().SetActive(false);
}

Task<> GuideTutorialGraphicOverlay::Wait(float seconds, CancellationToken cancellation) {
  co_await engine::Delay(seconds, cancellation);
  if (IsDestroyed()) throw std::runtime_error("The overlay has gone");
}

void GuideTutorialGraphicOverlay::StartTalking(const DialogSettings& dialog) {
  m_BubbleText->SetText(dialog.Text.GetTranslation());
  m_TutorialBubble->SetActive(true);
  m_TutorialBubble->SetScale(0.3f);
  engine::TweenScale(*m_TutorialBubble, 1, {0.25f, Ease::OutBack});
  m_VoiceOver = dialog.AudioClip.PlayOnMainController();
  m_QuietMusic = AudioManager::LowerMusic(kMusicStepsBack);
  m_Guide->Play("speak", {.loop = true, .track = kSpeechTrack});
}

void GuideTutorialGraphicOverlay::StopTalking() {
  if (IsTalking()) m_VoiceOver->FadeOut(0.1f);
  m_VoiceOver = nullptr;
}

Task<> GuideTutorialGraphicOverlay::HideBubble(CancellationToken cancellation) {
  StopTalking();
  engine::TweenScale(*m_TutorialBubble, 0, {0.2f, Ease::InCubic});
  co_await Wait(0.2f, cancellation);
  m_TutorialBubble->SetActive(false);
}

void GuideTutorialGraphicOverlay::ShowPack(const PackSettings& pack) {
  m_Pack->SetSprite(pack.Image);
  m_Pack->GetNode().SetActive(true);
  m_ClaimButton->GetNode().SetActive(false);
  m_PackShowAudioActionId.PlayOnMainController();
  engine::TweenValue(*this, kPackFallsFrom, 0, {0.35f, Ease::OutBack},
                     [this](float height) { m_PackHeight = height; });
}

Task<> GuideTutorialGraphicOverlay::WaitForClaim(CancellationToken cancellation) {
  m_IsClaimed = false;
  m_ClaimButton->clicked.Disconnect(*this, &GuideTutorialGraphicOverlay::OnClaimButtonClicked);
  m_ClaimButton->clicked.Connect(*this, &GuideTutorialGraphicOverlay::OnClaimButtonClicked);
  m_ClaimButton->GetNode().SetActive(true);
  m_ClaimButton->GetNode().SetScale(0);
  engine::TweenScale(m_ClaimButton->GetNode(), 1, {0.25f, Ease::OutBack});
  return WaitFor([this] { return m_IsClaimed; }, cancellation);
}

void GuideTutorialGraphicOverlay::OnAfterFrame() {
  ShaderHoleTutorialGraphicOverlay::OnAfterFrame();
  PlaceGuide();
  if (m_QuietMusic && !IsTalking()) {
    m_QuietMusic = nullptr;
    m_Guide->Stop(kSpeechTrack);
  }
}

void GuideTutorialGraphicOverlay::PlaceGuide() {
  engine::Rect screen = GetNode().GetRect();
  screen.y += kLabelHeight;
  screen.height -= kLabelHeight;
  const auto hole = GetHole();
  if (hole) PlaceArrow(*hole, screen);
  const GuidePlacement place = GuidePlacement::Find(screen, hole);
  m_GuideObject->SetLocalPosition(place.guide);
  m_GuideObject->SetScale(place.scale);
  m_BubblePlace->SetLocalPosition(place.bubble);
  m_BubblePlace->SetScale(place.scale);
  m_Tail->SetAngle(place.tailAngle);
  m_Tail->SetLocalPosition(place.tail);
  if (hole) PointArms(*hole);
  const bool hasPack = m_Pack->GetNode().IsActive();
  const Vec2 packPlace = place.bubble + kPackPlace + Vec2{0, m_PackHeight};
  if (hasPack) m_Pack->GetNode().SetLocalPosition(packPlace);
  const std::string_view gesture = !hole && hasPack ? "cheer" : place.gesture;
  if (gesture == m_Gesture) return;
  m_Gesture = gesture;
  if (gesture.empty()) {
    m_Guide->Stop(kGestureTrack);
  } else {
    m_Guide->Play(gesture, {.track = kGestureTrack});
  }
}

// At what is nearest of the target, as far as an arm can turn.
void GuideTutorialGraphicOverlay::PointArms(const engine::Rect& target) {
  for (const auto& arm : {m_LeftAim, m_RightAim}) {
    const Vec2 shoulder = GetNode().ToLocal(arm->GetWorldPosition()).XY();
    const Vec2 way = Vec2{std::clamp(shoulder.x, target.x, target.Max().x),
                          std::clamp(shoulder.y, target.y, target.Max().y)} -
                     shoulder;
    const float rise = engine::Degrees(std::atan2(way.y, std::abs(way.x))) - kArmAngle;
    const float turn = std::clamp(rise, -kArmTurnsBy, kArmTurnsBy);
    arm->SetAngle(arm == m_RightAim ? turn : -turn);
  }
}

// Below the target, or above one that is low on the screen.
void GuideTutorialGraphicOverlay::PlaceArrow(const engine::Rect& target,
                                             const engine::Rect& screen) {
  const bool isAbove = target.Center().y < screen.Center().y;
  m_ArrowFinalReward->SetLocalPosition({target.Center().x, isAbove ? target.Max().y : target.y});
  m_ArrowFinalReward->SetAngle(isAbove ? 180 : 0);
}

}  // namespace velmora
