#pragma once

#include "framework/app/Context.h"
#include "framework/app/VeylEventsHandler.h"
#include "framework/services/Locator.h"

namespace velmora {

// The scope of a scene: its own services and listeners; the player's data and the settings are the
// application's. Scenes with more to offer derive from it.
class SceneContext : public engine::Object, public virtual IContext {
 public:
  explicit SceneContext(engine::Ref<IContext> appContext)
      : m_AppContext(std::move(appContext)),
        m_Events(m_AppContext->VeylEventsHandler().CreateChild()) {}

  ILocator& Services() const override { return *m_Services; }
  IDataModuleProvider& UserData() const override { return m_AppContext->UserData(); }
  ISettingsDataProvider& Settings() const override { return m_AppContext->Settings(); }
  IVeylEvents& VeylEventsHandler() const override { return *m_Events; }

  // The scope around this one.
  const engine::Ref<IContext>& AppContext() const { return m_AppContext; }

  void SetServiceLocator(engine::Ref<ILocator> services) { m_Services = std::move(services); }
  void Dispose() { m_Events->Dispose(); }

 private:
  engine::Ref<IContext> m_AppContext;
  engine::Ref<ILocator> m_Services;
  std::shared_ptr<IVeylEvents> m_Events;
};

}  // namespace velmora
