#pragma once

#include "framework/animation/IAnimationTask.h"
#include "framework/app/Context.h"
#include "framework/commands/CommandServiceBase.h"
#include "framework/core/StateMachine.h"
#include "framework/messages/Messages.h"
#include "slots/runtime/ISlot.h"
#include "slots/runtime/ISlotAnimationsProvider.h"
#include "slots/runtime/ISlotView.h"
#include "slots/runtime/ISlotVisual.h"
#include "slots/runtime/ISpinHandle.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// A state of a running slot. What it starts and hears ends with it:
//
//   void SpinSlotState::Enter() { Run(StartSpin()); }
//   Task<> SpinSlotState::StartSpin() {
//     co_await WhileCurrent(Play(m_AnimationProvider->GetSpinAnimation())->WaitForComplete());
//     m_Finished = true;
//   }
//
// Whatever fails in it leads the slot back to idle: see ProcessExceptionsState.
class SlotState : public engine::Object,
                  public IState,
                  public IInitializeWithContext<ISlotContext> {
 public:
  ~SlotState() override { StopHearing(); }

  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;

  void OnStateEnter() final;
  void OnStateExit() final;
  void OnUpdate(float deltaTime) override {}

  engine::Signal<> OnStateEntered;
  engine::Signal<> OnStateExited;

 protected:
  explicit SlotState(ISlot& slot) : m_Slot(slot) {}
  bool IsCurrent() const { return m_IsCurrent; }
  virtual void Enter() = 0;
  virtual void Exit() {}

  // Starts a task whose failure is the slot's.
  void Run(engine::Task<> task) { engine::Forget(Watch(std::move(task))); }
  // The same for a call from outside, which must not hear of it.
  template <typename Action>
  void Try(Action action) {
    try {
      action();
    } catch (const std::exception& error) {
      OnException(error);
    }
  }
  // Waits for it, and ends the task that waits if the state was left meanwhile.
  engine::Task<> WhileCurrent(engine::Task<> task);
  // What the player must see first, such as a popup.
  engine::Task<> WaitForImportantCommands();

  // Calls the method for each message while the state is current.
  template <typename State, typename... Args>
  void Hear(MessageBroker& broker, const MessageChannel<Args...>& channel,
            void (State::*method)(Args...)) {
    m_Connections.push_back(broker.Subscribe(channel, [this, method](Args... args) {
      if (m_IsCurrent) Try([&] { (static_cast<State&>(*this).*method)(args...); });
    }));
  }

  std::shared_ptr<IAnimationTask> Play(std::shared_ptr<AnimationCommand> command,
                                       AnimationCommandSettings settings = {}) {
    return m_AnimationProcessor->PlayAnimation(std::move(command), settings);
  }
  // For a tap in the few frames between reels at rest and idle.
  void SpinAgainAfterLoss();
  void SetAutoSpin(bool autoSpin);
  void ShowSpinHandleReady(bool disabled = false);

  engine::Ref<ISlot> m_Slot;
  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<MessageBroker> m_Messages;  // the slot's own
  engine::Ref<IAnimationProcessor> m_AnimationProcessor;
  engine::Ref<ISlotAnimationsProvider> m_AnimationProvider;
  engine::Ref<ISlotVisual> m_SlotVisual;
  engine::Ref<ISlotView> m_SlotView;
  engine::Ref<ISpinHandle> m_SpinHandle;
  engine::Ref<WaitForAllImportantCommands> m_CommandsAwaiter;  // may be missing

 private:
  engine::Task<> Watch(engine::Task<> task);
  void OnException(const std::exception& error);
  void StopHearing();

  std::vector<engine::Connection> m_Connections;
  bool m_IsCurrent = false;
  int m_Visit = 0;  // counts how often the state was left
};

}  // namespace velmora
