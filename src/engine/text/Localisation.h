#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// The game's texts by term, in one language. They stand in content/texts/LANGUAGE/*.json, one file
// for each subject: {"Shop/Title": "Shop", "Shop/Bonus": "{PERCENT} more coins"}.
class Localisation {
 public:
  // The values for the names in braces.
  using Parameters = std::vector<std::pair<std::string_view, std::string>>;

  Localisation(const std::filesystem::path& folder, std::string language);

  const std::string& Language() const { return m_Language; }
  // None when the term has no text.
  std::optional<std::string> Translate(std::string_view term,
                                       const Parameters& parameters = {}) const;

 private:
  std::string m_Language;
  std::map<std::string, std::string, std::less<>> m_Texts;
};

// The game's own.
const Localisation& GameTexts();

}  // namespace engine
