#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "engine/draw/Text.h"

namespace engine {

// The looks of texts by name, such as "title-gold".
class TextStyles {
 public:
  // Those of content/text-styles.json.
  static TextStyles& Main();

  // Adds those of a JSON file: {"title": {"Font": ..., "Size": ...}, ...}. A style may begin as a
  // copy of another one: "Base": "title".
  void Load(const std::filesystem::path& file);
  void Add(const std::string& name, const TextStyle& style) { m_Styles[name] = style; }

  // An unknown name is logged once and gives the plain style.
  const TextStyle& Find(const std::string& name);

 private:
  std::map<std::string, TextStyle> m_Styles;
};

}  // namespace engine
