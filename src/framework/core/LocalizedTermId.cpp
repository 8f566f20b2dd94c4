#include "framework/core/LocalizedTermId.h"

#include "engine/text/Localisation.h"

namespace velmora {

std::string LocalizedTermId::GetTranslation() const {
  if (auto text = engine::GameTexts().Translate(m_TermId)) return *std::move(text);
  return "[Not Localized] " + m_DefaultValue;
}

void LocalizedTermId::DescribeTo(engine::Fields& fields) {
  fields.Add("m_TermId", m_TermId);
  fields.Add("m_DefaultValue", m_DefaultValue);
}

}  // namespace velmora
