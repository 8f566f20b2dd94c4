#pragma once

#include <string>

#include "engine/time/TimeSpan.h"
#include "framework/core/WinMultiplier.h"

// How players read boosters.
namespace velmora {

std::string FormatBonus(WinMultiplier bonus);                       // "+50%"
std::string FormatExpiration(engine::TimeSpan duration);            // "1h"
std::string FormatExpirationForActive(engine::TimeSpan remaining);  // "1h 05m"

}  // namespace velmora
