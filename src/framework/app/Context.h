#pragma once

#include <memory>

#include "framework/services/Lifecycle.h"

namespace velmora {

class ILocator;
class IDataModuleProvider;
class ISettingsDataProvider;
class IVeylEvents;

// What every service gets of its scope. Using a part that start-up has not brought yet is an error
// that names it.
class IContext {
 public:
  virtual ~IContext() = default;

  virtual ILocator& Services() const = 0;
  virtual IDataModuleProvider& UserData() const = 0;
  virtual ISettingsDataProvider& Settings() const = 0;
  virtual IVeylEvents& VeylEventsHandler() const = 0;
};

// The application's context. Start-up fills it: the events handler and the services first, then the
// settings, then the player's data.
class AppContext final : public engine::Object, public IContext {
 public:
  ILocator& Services() const override;
  IDataModuleProvider& UserData() const override;
  ISettingsDataProvider& Settings() const override;
  IVeylEvents& VeylEventsHandler() const override;

  void SetServiceLocator(std::shared_ptr<ILocator> services) { m_Services = std::move(services); }
  void SetDataModules(std::shared_ptr<IDataModuleProvider> data) { m_UserData = std::move(data); }
  void SetSettings(std::shared_ptr<ISettingsDataProvider> settings) {
    m_Settings = std::move(settings);
  }
  void SetVeylEvents(std::shared_ptr<IVeylEvents> events) { m_Events = std::move(events); }

 private:
  std::shared_ptr<ILocator> m_Services;
  std::shared_ptr<IDataModuleProvider> m_UserData;
  std::shared_ptr<ISettingsDataProvider> m_Settings;
  std::shared_ptr<IVeylEvents> m_Events;
};

}  // namespace velmora
