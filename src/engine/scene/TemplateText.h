#pragma once

#include <functional>
#include <string>

namespace engine {

// Turns a template as people write it into the plain description of a Node: fills in the templates
// that it builds on and writes out the short forms; docs/templates.md lists them. `readTemplate`
// gives the text of another template. Throws std::runtime_error with file and place.
std::string ExpandTemplate(const std::string& json, const std::string& name,
                           const std::function<std::string(const std::string&)>& readTemplate);

}  // namespace engine
