#pragma once

#include <string>

#include "engine/scene/TemplateBase.h"

namespace engine {

// Turns a template as people write it into the plain description of a Node: fills in the templates
// that it builds on and writes out the short forms that docs/templates.md lists. Throws
// std::runtime_error with the place of the fault.
std::string ExpandTemplate(const std::string& json, const std::string& name,
                           const ReadTemplate& readTemplate);

}  // namespace engine
