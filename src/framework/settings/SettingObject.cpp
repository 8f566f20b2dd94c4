#include "framework/settings/SettingObject.h"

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

void SettingObject::OnEnabled() {
  // Told here and not while reading: only now does the setting have its name.
  if (std::exchange(m_Error, false)) {
    engine::LogError("Setting Object `{}` has broken Guid!!!", GetName());
  }
}

}  // namespace velmora
