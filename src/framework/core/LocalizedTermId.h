#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Fields.h"

namespace velmora {

// A text of the game, as settings name it.
class LocalizedTermId {
 public:
  LocalizedTermId() = default;
  explicit LocalizedTermId(std::string termId, std::string defaultValue = "")
      : m_TermId(std::move(termId)), m_DefaultValue(std::move(defaultValue)) {}

  const std::string& GetTerm() const { return m_TermId; }
  // In the player's language; "[Not Localized] " and the default where the term has no text.
  std::string GetTranslation() const;

  void DescribeTo(engine::Fields& fields);
  static std::optional<LocalizedTermId> Parse(std::string_view term) {
    return LocalizedTermId(std::string(term));
  }

 private:
  std::string m_TermId;
  std::string m_DefaultValue;
};

}  // namespace velmora
