#pragma once

#include <functional>
#include <optional>

#include "engine/scene/Component.h"

// Actions that repeat as long as their component lives and is on an active node.
//
//   m_Clock = VeylExtension::RepeatingAction(*this, 1, [this] { ShowTimeLeft(); });
//   VeylExtension::TryStopCoroutine(m_Clock);
namespace velmora::VeylExtension {

// At once, and then every `delay` seconds of game time.
engine::CancellationSource RepeatingAction(engine::Component& behaviour, double delay,
                                           std::function<void()> action);

void TryStopCoroutine(std::optional<engine::CancellationSource>& routine);

}  // namespace velmora::VeylExtension
