#pragma once

#include <string>

#include "engine/data/JsonDocument.h"
#include "engine/data/ValueType.h"

namespace engine {

// Reads what has no parts: a bool, number, enum or text. Returns what is wrong, or nothing.
std::string ReadScalar(const ValueType& type, void* value, const JsonValue& from);

// "expected a number, found a text"
std::string WrongKind(std::string_view expected, const JsonValue& found);

}  // namespace engine
