#pragma once

#include "framework/screens/ScreenId.h"

// Services of a scene that derive from one of these hear of its screens. `toScreen` is the topmost
// one then; either may be empty.
namespace velmora {

class IScreenBeforeShowListener {
 public:
  virtual ~IScreenBeforeShowListener() = default;
  virtual void OnBeforeScreenShown(ScreenType fromScreen, ScreenType toScreen) = 0;
};

class IScreenTypeChangeListener {
 public:
  virtual ~IScreenTypeChangeListener() = default;
  virtual void OnScreenChanged(ScreenType fromScreen, ScreenType toScreen) = 0;
};

class IScreenCloseListener {
 public:
  virtual ~IScreenCloseListener() = default;
  virtual void OnAfterScreenClosed(ScreenType closedScreen, ScreenType toScreen) = 0;
};

}  // namespace velmora
