#pragma once

namespace velmora {

// How several conditions combine. Stored as numbers.
enum class ConditionType { And = 0, Or = 1 };

}  // namespace velmora
