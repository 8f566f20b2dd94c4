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

// Whoever has a context of any type asks through these whether a service wants it.
class IContextUser {
 public:
  virtual ~IContextUser() = default;
  // False when it wants a context of another type.
  virtual bool TryInitialize(engine::Object& context) = 0;
};
class IContextUserAsync {
 public:
  virtual ~IContextUserAsync() = default;
  virtual bool Wants(engine::Object& context) const = 0;
  virtual engine::Task<> InitializeWith(engine::Object& context) = 0;
};

// Gets the scope's context, if that is a C: a service of a slot may want the slot's context, the
// scene's or any IContext.
template <typename C>
class IInitializeWithContext : public virtual IDeInitialize, public virtual IContextUser {
 public:
  virtual void Initialize(engine::Ref<C> context) = 0;

 private:
  bool TryInitialize(engine::Object& context) final {
    auto* const wanted = dynamic_cast<C*>(&context);
    if (wanted) Initialize(engine::Ref<C>(wanted, context));
    return wanted;
  }
};

template <typename C>
class IInitializeWithContextAsync : public virtual IDeInitialize, public virtual IContextUserAsync {
 public:
  virtual engine::Task<> InitializeAsync(engine::Ref<C> context) = 0;

 private:
  bool Wants(engine::Object& context) const final { return dynamic_cast<C*>(&context); }
  engine::Task<> InitializeWith(engine::Object& context) final {
    return InitializeAsync(engine::Ref<C>(dynamic_cast<C*>(&context), context));
  }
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
