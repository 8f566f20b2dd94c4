#include "framework/settings/SettingObject.h"

#include <fmt/format.h>

#include "engine/log/Log.h"

namespace velmora {

void SettingObject::DescribeTo(engine::Fields& fields) {
  fields.Add("ID", m_ShortGuid, engine::FieldFlag::NotInJson);
}

void SettingObject::SetGuid(const engine::Guid& guid) {
  m_Guid = guid;
  m_ShortGuid = guid.ToShortText();
}

void SettingObject::OnRead() {
  const auto guid = engine::Guid::ParseShort(m_ShortGuid);
  m_Error = !guid;
  if (guid) m_Guid = *guid;
}

void SettingObject::Initialize(const std::string& path, SettingContext&) {
  m_Path = path;
  // Told here and not while reading: only now does the setting know its file.
  if (std::exchange(m_Error, false)) {
    engine::LogError("Setting Object `{}` has broken Guid!!! {}", path,
                     WhyNoSettingId(m_ShortGuid));
  }
}

std::string WhyNoSettingId(std::string_view text) {
  return fmt::format("\"{}\" is no id: one has 22 characters, the last one an A", text);
}

}  // namespace velmora
