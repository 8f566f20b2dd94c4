#pragma once

#include "engine/object/Ref.h"
#include "engine/scene/Template.h"
#include "engine/task/Task.h"

namespace velmora {

class IScreenHolder;
class ScreenWidget;

// What a widget, and the screen itself, may ask of the screen that it is on.
class IWidgetProvider {
 public:
  virtual ~IWidgetProvider() = default;

  // Copies the node of a widget under a parent. All widgets in the copy become the screen's: they
  // are initialised, and set up at once if the screen was shown before.
  template <typename T>
  engine::Task<engine::Ref<T>> InstantiateWidgetAsync(const T& original, engine::Node& parent) {
    T& copy = engine::Instantiate(original, parent);
    return WhenAdded(engine::Ref<T>(copy), AddWidgets(copy.GetNode()));
  }
  // The same without waiting: for widgets that have no asynchronous initialiser.
  template <typename T>
  T& InstantiateWidget(const T& original, engine::Node& parent) {
    T& copy = engine::Instantiate(original, parent);
    AddWidgetsNow(copy.GetNode());
    return copy;
  }

  virtual void CloseParentScreen() = 0;
  virtual engine::Ref<IScreenHolder> GetScreenHolder() const = 0;

 protected:
  // All widgets on and below the node.
  virtual engine::Task<> AddWidgets(engine::Node& node) = 0;
  virtual void AddWidgetsNow(engine::Node& node) = 0;

 private:
  template <typename T>
  static engine::Task<engine::Ref<T>> WhenAdded(engine::Ref<T> copy, engine::Task<> added) {
    co_await added;
    co_return copy;
  }
};

}  // namespace velmora
