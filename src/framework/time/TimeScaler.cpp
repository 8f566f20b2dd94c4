#include "framework/time/TimeScaler.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"

namespace velmora {
namespace {

constexpr double kSecondsShown = 3;

float g_TimeScaleMultiplier = 1;
float g_DebugTimeScaleMultiplier = 1;
double g_ShownUntil = 0;

float Limited(float scale) { return std::clamp(scale, 0.009f, 50.f); }
void ShowModifier() { g_ShownUntil = engine::GameClock().RealNow() + kSecondsShown; }

}  // namespace

ENGINE_DESCRIBE(TimeScaler) {
  fields.Add("m_StartTimeScaleMultiplier", m_StartTimeScaleMultiplier);
  fields.Add("m_Box", m_Box);
  fields.Add("m_Label", m_Label);
}

void TimeScaler::SetTimeScale(float multiplier) { g_TimeScaleMultiplier = multiplier; }

void TimeScaler::SetTimeScaleDebug(float multiplier) {
  g_DebugTimeScaleMultiplier = Limited(multiplier);
  ShowModifier();
}

void TimeScaler::OnStart() {
  g_DebugTimeScaleMultiplier = m_StartTimeScaleMultiplier;
  if (std::abs(m_StartTimeScaleMultiplier - 1) > 1e-6f) ShowModifier();
}

void TimeScaler::OnFrame() {
  engine::GameClock().SetTimeScale(Limited(g_TimeScaleMultiplier * g_DebugTimeScaleMultiplier));
  const bool isShown = engine::GameClock().RealNow() < g_ShownUntil;
  if (isShown) {
    m_Label->SetText(engine::FormatText("TimeScale: {0:0.##}x", g_DebugTimeScaleMultiplier));
  }
  m_Box->SetActive(isShown);
}

}  // namespace velmora
