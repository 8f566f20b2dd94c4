#pragma once

#include <functional>
#include <string>

#include "engine/data/Variant.h"

namespace engine {

// Gives the text of a template by its name.
using ReadTemplate = std::function<std::string(const std::string&)>;

// Puts what a "Template" names in its place, in this node and all below, and changes it as the
// node's own members say. Throws std::runtime_error that begins with `place`.
Variant FillInTemplates(Variant node, const std::string& place, const ReadTemplate& read);

// For messages: "popups/shop/Panel/Title".
std::string PlaceOfChild(const Variant& child, const std::string& place);

}  // namespace engine
