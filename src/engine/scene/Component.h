#pragma once

#include <optional>

#include "engine/math/Math.h"
#include "engine/object/Object.h"
#include "engine/task/Cancellation.h"

namespace engine {

class Node;

// A piece of behaviour on a node. Derive from it and override what you need; added with
// node.AddComponent<T>() or named in a template.
//
//   class Spinner final : public Component {
//     void OnFrame() override { GetNode().SetAngle(90 * float(GameClock().Now())); }
//   };
//
// The node is there from OnAwake on, not yet in the constructor. A callback that throws is logged
// with its class and the others go on.
class Component : public Object {
 public:
  ~Component() override;

  Node& GetNode() const { return *m_Node; }
  bool IsEnabled() const { return m_Enabled; }
  void SetEnabled(bool enabled);
  bool IsActiveAndEnabled() const { return m_Running; }

  // For waits that end with the component: when its node is switched off or destroyed, or by
  // StopRoutines. Disabling the component alone ends none. To end one by itself, give it the token
  // of a CancellationSource(GetRoutineToken()).
  //
  //   void Sparkle::OnEnabled() { Forget(Twinkle(GetRoutineToken())); }
  CancellationToken GetRoutineToken();
  void StopRoutines();

 protected:
  // Once, when the node is active for the first time: within AddComponent or Instantiate.
  virtual void OnAwake() {}
  // Each time the component begins or stops to be both enabled and on an active node.
  virtual void OnEnabled() {}
  virtual void OnDisabled() {}
  // Once, before the first frame call and before anything is drawn.
  virtual void OnStart() {}
  // Each frame while active and enabled; after it come tasks, tweens and clips, then OnAfterFrame.
  // Classes that don't override them cost nothing here.
  virtual void OnFrame();
  virtual void OnAfterFrame();
  // After the layout and before the drawing, when the node's rectangle has another size than the
  // last time; also once at the beginning.
  virtual void OnResized();
  // Once, when the component or its node is destroyed, if it ever awoke.
  virtual void OnRemoved() {}

  virtual void OnPause(bool isPaused) {}
  virtual void OnFocus(bool hasFocus) {}
  virtual void OnQuit() {}

 private:
  friend class Node;
  friend class ComponentCalls;

  // Too early and too late for a component: use OnAwake and OnRemoved.
  void OnCreated() final {}
  void OnDestroyed() final;

  void Refresh();  // calls what the states of node and component ask for

  Node* m_Node = nullptr;
  std::optional<CancellationSource> m_Routines;
  Vec2 m_ToldSize = {-1, -1};
  bool m_Enabled = true;
  bool m_Awake = false;
  bool m_Running = false;
  uint8_t m_Unused = 0;  // calls that the class turned out not to override
  uint8_t m_Listed = 0;  // lists of ComponentCalls that hold it
};

}  // namespace engine
