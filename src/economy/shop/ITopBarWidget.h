#pragma once

#include "engine/object/Ref.h"
#include "engine/task/Task.h"

namespace velmora {

// The part of a top bar that leads to the shop.
class ITopBarWidget {
 public:
  virtual ~ITopBarWidget() = default;
  // Tells that the shop's packages have grown.
  virtual engine::Task<> PlayShopUpgradeAnimation() = 0;
};

// A screen with such a bar.
class ITopBarWidgetProvider {
 public:
  virtual ~ITopBarWidgetProvider() = default;
  virtual engine::Ref<ITopBarWidget> TopBarWidget() const = 0;
};

}  // namespace velmora
