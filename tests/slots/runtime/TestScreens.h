#pragma once

#include <functional>

#include "engine/scene/Node.h"
#include "framework/screens/ScreenHolderStack.h"

namespace velmora {

// Stands for the screens of a scene. Popups are closed as soon as they are seen.
class TestScreens final : public engine::Object, public IScreenHolder, public IScreenHolderLocator {
 public:
  // How long the player looks at one, or what keeps it from being shown.
  std::function<engine::Task<>(ScreenType)> onShow = [](ScreenType) { return engine::Task<>(); };
  std::vector<std::string> shown;

  engine::Ref<IScreenHolder> GetScreenHolder() const override {
    return const_cast<TestScreens&>(*this);
  }
  engine::Task<engine::Ref<Screen>> ShowScreen(ShowRequest request) override {
    shown.push_back(request.type.Name());
    co_await onShow(request.type);
    co_return nullptr;
  }
  CloseScreenOperation Close(ScreenType) override { return CloseScreenOperation({}); }
  CloseScreenOperation CloseUntil(ScreenType, CloseMode) override {
    return CloseScreenOperation({});
  }
  engine::Ref<Screen> FindOnStack(ScreenType) const override { return nullptr; }
  engine::Ref<Screen> GetTopOnStack() const override { return nullptr; }
  void SetBackAction(bool) override {}
  InputBlockingTicket GetInputBlockingTicket() override { return {}; }
  void RegisterTransparency(engine::Ref<IScreenTransparency>) override {}
  void UnregisterTransparency(engine::Ref<IScreenTransparency>) override {}
  engine::Node& GetTransform() const override { throw std::logic_error("There are no nodes"); }
};

}  // namespace velmora
