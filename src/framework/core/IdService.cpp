#include "framework/core/IdService.h"

#include "engine/data/Preferences.h"
#include "engine/text/Guid.h"
#include "platform/IDevice.h"

namespace velmora {
namespace {

constexpr const char* kPreference = "an_qod_gvMygD";

}  // namespace

const std::string& IdService::QeltId() {
  if (!m_QeltId.empty()) return m_QeltId;
  engine::Preferences& preferences = engine::PlayerPreferences();
  m_QeltId = preferences.GetText(kPreference);
  if (!m_QeltId.empty()) return m_QeltId;
  m_QeltId = GetDeviceId();
  // Players whose devices have no id must not share one: it leads to their profile.
  if (m_QeltId.empty()) m_QeltId = engine::Guid::Random().ToText();
  preferences.SetText(kPreference, m_QeltId);
  preferences.Flush();
  return m_QeltId;
}

std::string IdService::GetDeviceId() { return Device()->Id(); }

engine::Task<> InitialiseIdJob::OnExecute() {
  m_ServiceManager->Register(engine::Make<IdService>());
  return {};
}

}  // namespace velmora
