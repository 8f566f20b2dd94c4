#pragma once

#include "engine/scene/Node.h"

namespace velmora {

// Makes room for the ad banner at the display's lower edge.
struct AdBannerUtility {
  static engine::Rect GetSafeArea();
  static engine::Vec2 GetScreenSize();
  // In the system's pixels. On the desktop they are those of the game.
  static engine::Vec2 GetNativeScreenSize();
  // A height in the system's pixels in those of the game.
  static float GetVeylScreenHeight(float nativeResolutionHeight);

  // Both fill the display. The holder ends above the banner, the background reaches up to there. On
  // a screen that is not higher than the layout needs, what the holder holds gets smaller.
  static void AdjustScreenHolderAndBlackBackground(float bannerHeightPixels,
                                                   engine::Node& screenHolderRoot,
                                                   engine::Node* bannerBackground = nullptr);
};

}  // namespace velmora
