#pragma once

#include "framework/screens/ScreenHolderStack.h"
#include "framework/tutorials/ITutorialStep.h"
#include "tutorials/overlay/GuideTutorialGraphicOverlay.h"

namespace velmora {

// The back key does nothing on these screens for as long as it lives.
class BackActionOff {
 public:
  explicit BackActionOff(engine::Ref<IScreenHolder> holder) : m_Holder(std::move(holder)) {
    m_Holder->SetBackAction(false);
  }
  ~BackActionOff() {
    if (m_Holder) m_Holder->SetBackAction(true);
  }
  BackActionOff(const BackActionOff&) = delete;

 private:
  engine::Ref<IScreenHolder> m_Holder;
};

// A step in which the guide tells about something on a screen.
class GuideTutorialStep : public engine::Object,
                          public ITutorialStep,
                          public IInitializeWithContext<ITutorialContext> {
 public:
  void DescribeTo(engine::Fields& fields) { fields.Add("Dialog", m_Dialog); }

  void Initialize(engine::Ref<ITutorialContext> context) override { m_Context = context; }
  void DeInitialize() override {}

 protected:
  const engine::Ref<ITutorialContext>& Context() const { return m_Context; }
  engine::Ref<IScreenHolder> Holder() const;
  // Throws when the tutorial has none, or another one.
  GuideTutorialGraphicOverlay& Overlay() const;

  // The topmost screen, once it is of that class. Fails when it doesn't come.
  template <typename TScreen>
  engine::Task<engine::Ref<TScreen>> WaitForScreen(engine::CancellationToken cancellation) const {
    const engine::Ref<Screen> top = co_await WaitForTop(TScreen::ID, cancellation);
    co_return dynamic_cast<TScreen*>(top.Get());
  }
  engine::Task<engine::Ref<Screen>> WaitForTop(ScreenType type,
                                               engine::CancellationToken cancellation) const;

  // The guide points at the first target and speaks. Without one he only speaks.
  using Targets = std::vector<engine::Ref<engine::Node>>;
  engine::Task<> Tell(Targets targets, std::string dialog,
                      engine::CancellationToken cancellation) const;
  engine::Task<> Tell(Targets targets, engine::CancellationToken cancellation) const {
    return Tell(std::move(targets), m_Dialog, cancellation);
  }

 private:
  std::string m_Dialog;
  engine::Ref<ITutorialContext> m_Context;
};

}  // namespace velmora
