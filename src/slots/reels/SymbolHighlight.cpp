#include "slots/reels/SymbolHighlight.h"

#include "engine/motion/ValueTween.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {
namespace {

constexpr float kDimSeconds = 0.12f;
constexpr float kWinnerScale = 1.04f;
constexpr float kJumpScale = 0.12f;
constexpr float kJumpSeconds = 0.35f;
constexpr float kPulseScale = 0.09f;
constexpr float kPulseSeconds = 0.6f;

}  // namespace

using engine::Lerp;
using engine::Matrix4;

ENGINE_DESCRIBE(SymbolHighlight) {
  fields.Add("DimmedLight", DimmedLight);
  fields.Add("Shade", Shade);
  fields.Add("WinCell", WinCell);
}

SymbolHighlight& SymbolHighlight::Of(engine::Node& node) {
  auto* highlight = node.Find<SymbolHighlight>();
  return highlight ? *highlight : node.AddComponent<SymbolHighlight>();
}

void SymbolHighlight::Show(Look look) {
  m_Change.Stop();
  if (look == Look::Waiting) return Pulse();
  const bool wins = look == Look::Winner;
  const float light = look == Look::Dimmed ? DimmedLight : 1;
  const float scale = wins ? kWinnerScale : 1;
  if (light == m_Light && scale == m_Scale && !wins) return;
  m_Change = engine::TweenValue(
      *this, 0, 1, {wins ? kJumpSeconds : kDimSeconds, engine::Ease::Linear},
      [=, this, fromLight = m_Light, fromScale = m_Scale, fromCell = m_WinCell](float t) {
        const float dim = std::min(1.0f, wins ? t * kJumpSeconds / kDimSeconds : t);
        SetLight(Lerp(fromLight, light, dim));
        SetWinCell(Lerp(fromCell, wins ? 1.0f : 0.0f, dim));
        m_Scale = Lerp(fromScale, scale, dim);
        if (wins) m_Scale += kJumpScale * std::sin(engine::kPi * t) * (1 - t);
      });
}

void SymbolHighlight::Pulse() {
  m_Change =
      engine::TweenValue(*this, 0, 1, {.duration = kPulseSeconds, .cycles = -1}, [this](float) {
        // By the clock, whenever each began.
        const double beat = std::sin(engine::kPi * engine::GameClock().Now() / kPulseSeconds);
        constexpr float kSoftStart = 0.3f;
        m_Scale = Lerp(m_Scale, 1 + kPulseScale * float(beat * beat), kSoftStart);
        SetLight(Lerp(m_Light, 1, kSoftStart));
      });
}

void SymbolHighlight::SetLight(float light) {
  m_Light = light;
  if (Shade) Shade->SetAlpha(1 - light);
}

void SymbolHighlight::SetWinCell(float alpha) {
  m_WinCell = alpha;
  if (WinCell) WinCell->SetAlpha(alpha);
}

void SymbolHighlight::ResetComponent() {
  m_Change.Stop();
  m_Scale = 1;
  SetLight(1);
  SetWinCell(0);
}

void SymbolHighlight::Apply(engine::CanvasState& state) const {
  state.color = state.color * engine::Color{m_Light, m_Light, m_Light, 1};
  if (m_Scale == 1) return;
  const engine::Vec3 center = GetNode().GetWorldMatrix().Point(GetNode().GetRect().Center());
  m_Bend = Matrix4::Translation(center) * Matrix4::Scaling({m_Scale, m_Scale, 1}) *
           Matrix4::Translation(-center);
  if (state.bend) m_Bend = *state.bend * m_Bend;
  state.bend = &m_Bend;
}

}  // namespace velmora
