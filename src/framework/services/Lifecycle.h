#pragma once

#include "engine/object/Ref.h"
#include "engine/task/Task.h"

// The moments of a service's life. A service derives from Object and from those of these interfaces
// that it cares for; the DependencyManager of its scope calls them in order of registration.
namespace velmora {

class ITypeLocator;

class IDeInitialize {
 public:
  virtual ~IDeInitialize() = default;
  virtual void DeInitialize() = 0;
};

class IInitialize : public virtual IDeInitialize {
 public:
  virtual void Initialize() = 0;
};

class IInitializeAsync : public virtual IDeInitialize {
 public:
  virtual engine::Task<> InitializeAsync() = 0;
};

// Gets the scope's context. One that asks for a general context is also served by every more
// specific one (see ContextInitializers).
template <typename C>
class IInitializeWithContext : public virtual IDeInitialize {
 public:
  virtual void Initialize(engine::Ref<C> context) = 0;
};

template <typename C>
class IInitializeWithContextAsync : public virtual IDeInitialize {
 public:
  virtual engine::Task<> InitializeAsync(engine::Ref<C> context) = 0;
};

class IStarteable {
 public:
  virtual ~IStarteable() = default;
  virtual void OnStart() = 0;
};

class IStarteableAsync {
 public:
  virtual ~IStarteableAsync() = default;
  virtual engine::Task<> OnStartAsync() = 0;
};

// Called once a frame.
class IUpdateable {
 public:
  virtual ~IUpdateable() = default;
  virtual void OnUpdate() = 0;
};

class IApplicationState {
 public:
  virtual ~IApplicationState() = default;
  virtual void ApplicationPause(bool pause) = 0;
  virtual void ApplicationFocus(bool focus) = 0;
};

// Services of a scene, while the scene is the active one.
class IActivate {
 public:
  virtual ~IActivate() = default;
  virtual engine::Task<> Activate(engine::Ref<ITypeLocator> runtimeDataDelivery) = 0;
  virtual void DeActivate() = 0;
};

}  // namespace velmora
