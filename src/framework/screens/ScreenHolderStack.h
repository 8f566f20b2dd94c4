#pragma once

#include "framework/screens/IScreenHolder.h"

namespace velmora {

class IScreenHolderLocator {
 public:
  virtual ~IScreenHolderLocator() = default;
  // That of the scene that the player is in.
  virtual engine::Ref<IScreenHolder> GetScreenHolder() const = 0;
};

// The application's screen holder: hands every request on to the holder of the active scene. Scenes
// activate theirs when they become active.
class ScreenHolderStack final : public engine::Object,
                                public IScreenHolder,
                                public IScreenHolderLocator {
 public:
  engine::Ref<IScreenHolder> GetScreenHolder() const override { return m_ActiveScreenHolder; }
  // The topmost screen of the holder before is told that it is hidden, that of the new one that it
  // is shown, unless they know. Both keep their stacks.
  void ActivateScreenHolder(engine::Ref<IScreenHolder> screenHolder);

  CloseScreenOperation Close(ScreenType type) override { return m_ActiveScreenHolder->Close(type); }
  CloseScreenOperation CloseUntil(ScreenType type, CloseMode mode) override {
    return m_ActiveScreenHolder->CloseUntil(type, mode);
  }
  engine::Ref<Screen> GetTopOnStack() const override {
    return m_ActiveScreenHolder->GetTopOnStack();
  }
  bool IsOpening() const override { return m_ActiveScreenHolder->IsOpening(); }
  engine::Ref<Screen> FindOnStack(ScreenType type) const override {
    return m_ActiveScreenHolder->FindOnStack(type);
  }
  void SetBackAction(bool enabled) override { m_ActiveScreenHolder->SetBackAction(enabled); }
  InputBlockingTicket GetInputBlockingTicket() override {
    return m_ActiveScreenHolder->GetInputBlockingTicket();
  }
  void RegisterTransparency(engine::Ref<IScreenTransparency> receiver) override {
    m_ActiveScreenHolder->RegisterTransparency(std::move(receiver));
  }
  void UnregisterTransparency(engine::Ref<IScreenTransparency> receiver) override {
    m_ActiveScreenHolder->UnregisterTransparency(std::move(receiver));
  }
  engine::Node& GetTransform() const override { return m_ActiveScreenHolder->GetTransform(); }
  engine::Task<engine::Ref<Screen>> ShowScreen(ShowRequest request) override {
    return m_ActiveScreenHolder->ShowScreen(std::move(request));
  }

 private:
  engine::Ref<IScreenHolder> m_ActiveScreenHolder;
};

}  // namespace velmora
