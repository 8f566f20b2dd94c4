#include "services/ads/AdBannerUtility.h"

#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Display.h"

namespace velmora {

using engine::Vec2;

namespace {

// Lets a node that fills its place believe in a height for which all screens are made.
void KeepHeight(engine::Node& node) {
  node.SetScale(1);
  node.SetOffsets({0, 0}, {0, 0});
  const Vec2 size = node.GetSize();
  const auto* canvas = node.FindInParents<engine::Canvas>();
  const float scale = std::min(1.0f, size.y / canvas->GetReferenceSize().y);
  node.SetSize(size / scale);
  node.SetScale(scale);
}

}  // namespace

engine::Rect AdBannerUtility::GetSafeArea() { return engine::MainDisplay().SafeArea(); }

Vec2 AdBannerUtility::GetScreenSize() { return engine::MainDisplay().Size(); }

Vec2 AdBannerUtility::GetNativeScreenSize() { return engine::MainDisplay().Size(); }

float AdBannerUtility::GetVeylScreenHeight(float nativeResolutionHeight) {
  return std::ceil(nativeResolutionHeight / GetNativeScreenSize().y * GetScreenSize().y);
}

void AdBannerUtility::AdjustScreenHolderAndBlackBackground(float bannerHeightPixels,
                                                           engine::Node& screenHolderRoot,
                                                           engine::Node* bannerBackground) {
  const float edge = (GetSafeArea().y + bannerHeightPixels) / GetScreenSize().y;
  screenHolderRoot.SetAnchors({screenHolderRoot.GetAnchorMin().x, edge},
                              screenHolderRoot.GetAnchorMax());
  KeepHeight(screenHolderRoot);
  if (!bannerBackground) return;
  bannerBackground->SetAnchors(bannerBackground->GetAnchorMin(),
                               {bannerBackground->GetAnchorMax().x, edge});
}

}  // namespace velmora
