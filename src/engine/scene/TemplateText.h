#pragma once

#include <string>

#include "engine/scene/TemplateBase.h"
#include "engine/task/Task.h"

namespace engine {

class Template;

// Turns a template as people write it into the plain description of a Node: fills in the templates
// that it builds on and writes out the short forms that docs/templates.md lists. Throws
// std::runtime_error with the place of the fault.
std::string ExpandTemplate(const std::string& json, const std::string& name,
                           const ReadTemplate& readTemplate);

// The tree of a file of content that is read once, such as "scenes/hub". Another thread does the
// work on its text, so that no frame waits for it.
Task<std::shared_ptr<Template>> ReadTreeInBackground(std::string place);

}  // namespace engine
