#include "engine/text/Localisation.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"

namespace engine {
namespace {

void Fill(std::string& text, std::string_view name, std::string_view value) {
  const std::string place = fmt::format("{{{}}}", name);
  for (size_t at = text.find(place); at != text.npos; at = text.find(place, at + value.size())) {
    text.replace(at, place.size(), value);
  }
}

}  // namespace

Localisation::Localisation(const std::filesystem::path& folder, std::string language)
    : m_Language(std::move(language)) {
  for (const auto& file : ListFiles(folder / m_Language)) {
    try {
      auto texts = FromJson<std::map<std::string, std::string>>(ReadText(file), file.string());
      for (auto& [term, text] : texts) {
        if (!m_Texts.emplace(term, std::move(text)).second) {
          LogWarning("{}: \"{}\" has a text in another file already", file.string(), term);
        }
      }
    } catch (const std::exception& error) {
      LogWarning("Texts are missing. {}", error.what());
    }
  }
}

std::optional<std::string> Localisation::Translate(std::string_view term,
                                                   const Parameters& parameters) const {
  const auto found = m_Texts.find(term);
  if (found == m_Texts.end()) return std::nullopt;
  std::string text = found->second;
  for (const auto& [name, value] : parameters) Fill(text, name, value);
  return text;
}

const Localisation& GameTexts() {
  static const Localisation texts(GameFolder() / "content/texts", "en");
  return texts;
}

}  // namespace engine
