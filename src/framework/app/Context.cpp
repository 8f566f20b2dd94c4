#include "framework/app/Context.h"

#include <stdexcept>

namespace velmora {
namespace {

template <typename T>
T& Present(const std::shared_ptr<T>& part, const char* name) {
  if (!part) throw std::logic_error(std::string("The application has no ") + name + " yet");
  return *part;
}

}  // namespace

ILocator& AppContext::Services() const { return Present(m_Services, "services"); }
IDataModuleProvider& AppContext::UserData() const { return Present(m_UserData, "player's data"); }
ISettingsDataProvider& AppContext::Settings() const { return Present(m_Settings, "settings"); }
IVeylEvents& AppContext::VeylEventsHandler() const { return Present(m_Events, "events handler"); }

}  // namespace velmora
