#pragma once

#include <memory>
#include <vector>

#include "engine/object/Ref.h"
#include "framework/services/Lifecycle.h"

namespace velmora {

// Where the listeners of a scope register for frames, pause and focus. They are called in order of
// registration.
class IVeylEvents {
 public:
  virtual ~IVeylEvents() = default;
  virtual void AddUpdateable(engine::Ref<IUpdateable> updateable) = 0;
  // Takes effect at the next frame.
  virtual void RemoveUpdateable(engine::Ref<IUpdateable> updateable) = 0;
  virtual void AddStateListener(engine::Ref<IApplicationState> stateListener) = 0;
  virtual void RemoveStateListener(engine::Ref<IApplicationState> stateListener) = 0;
  // A handler whose listeners are called at its place in this one's lists. It leaves when disposed
  // or destroyed.
  virtual std::shared_ptr<IVeylEvents> CreateChild() = 0;
  virtual void Dispose() = 0;
};

// Hands frames, pause and focus on to its listeners; the failure of one is logged and ends no
// other. The application has one; each scene has a child of it, so that a scene takes all its
// listeners with it.
class VeylEventsHandler final : public engine::Object,
                                public IVeylEvents,
                                public IUpdateable,
                                public IApplicationState {
 public:
  void OnUpdate() override;
  void ApplicationPause(bool pause) override;
  void ApplicationFocus(bool focus) override;

  void AddUpdateable(engine::Ref<IUpdateable> updateable) override;
  void RemoveUpdateable(engine::Ref<IUpdateable> updateable) override;
  void AddStateListener(engine::Ref<IApplicationState> stateListener) override;
  void RemoveStateListener(engine::Ref<IApplicationState> stateListener) override;
  std::shared_ptr<IVeylEvents> CreateChild() override;
  void Dispose() override;

 private:
  struct Updateable {
    engine::Ref<IUpdateable> target;
    bool hasFailed = false;
  };
  template <typename Call>
  void Tell(Call call) const;

  std::vector<Updateable> m_Updateables;
  std::vector<engine::Ref<IUpdateable>> m_UpdateablesToRemove;
  std::vector<engine::Ref<IApplicationState>> m_StateListeners;
  engine::Ref<VeylEventsHandler> m_Parent;
};

}  // namespace velmora
