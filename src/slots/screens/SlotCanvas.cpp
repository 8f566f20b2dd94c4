#include "slots/screens/SlotCanvas.h"

#include "engine/canvas/LayoutPart.h"
#include "framework/services/Locator.h"
#include "services/ads/AdBannerUtility.h"

namespace velmora {

ENGINE_DESCRIBE(SlotCanvas) { fields.Add("SlotLayoutTransform", m_SlotLayoutTransform); }

void SlotCanvas::Initialize(engine::Ref<IContext> context) {
  for (auto* listener : GetNode().FindAllInChildren<ISlotResizeListener>()) {
    m_SlotResizeListener.emplace_back(listener);
  }
  m_AdsService = context->Services().Get<IAdsService>();
  m_AdsService->RegisterBannerSizeListener(engine::Ref<IBannerSizeListener>(this), true);
}

void SlotCanvas::DeInitialize() { m_AdsService->UnregisterBannerSizeListener(this); }

void SlotCanvas::ProcessBannerHeight(float heightPixels) {
  AdBannerUtility::AdjustScreenHolderAndBlackBackground(heightPixels, *m_SlotLayoutTransform);
  engine::RebuildLayout(GetNode());
  TellListeners();
}

void SlotCanvas::TellListeners() {
  for (const auto& listener : m_SlotResizeListener) {
    if (listener) listener->RefreshSize();
  }
}

}  // namespace velmora
