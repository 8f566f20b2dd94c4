#include "slots/presentation/effects/IdleSymbols.h"

#include <algorithm>

#include "engine/math/EffectRandom.h"
#include "engine/motion/Puppet.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {

ENGINE_DESCRIBE(IdleSymbols) { fields.Add("Pause", m_Pause); }

void IdleSymbols::Wait() {
  m_TimeLeft = engine::Lerp(m_Pause.x, m_Pause.y, engine::EffectFraction());
}

void IdleSymbols::OnFrame() {
  m_TimeLeft -= engine::GameClock().DeltaTime();
  if (m_TimeLeft > 0) return;
  StirOne();
  Wait();
}

void IdleSymbols::StirOne() {
  using engine::Puppet;
  const auto puppets = GetNode().FindAllInChildren<Puppet>(engine::Search::ActiveOnly);
  // A running reel shows plain pictures.
  m_SymbolCount = std::max(m_SymbolCount, puppets.size());
  const bool allRest = std::ranges::all_of(puppets, &Puppet::IsAtRest);
  if (puppets.empty() || puppets.size() < m_SymbolCount || !allRest) return;
  puppets[size_t(engine::EffectFraction() * float(puppets.size()))]->Play("idle");
}

}  // namespace velmora
