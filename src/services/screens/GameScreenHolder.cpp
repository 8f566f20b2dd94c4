#include "services/screens/GameScreenHolder.h"

#include "engine/scene/ComponentCalls.h"
#include "services/ads/AdBannerUtility.h"
#include "services/analytics/AnalyticsChannels.h"

namespace velmora {

using engine::Ref;

void GameScreenHolder::DescribeTo(engine::Fields& fields) {
  ScreenHolder::DescribeTo(fields);
  fields.Add("BannerBackground", m_BannerBackground);
}

void GameScreenHolder::ListenTo(ILocator& services) {
  m_BeforeScreenShowListeners = services.GetAll<IScreenBeforeShowListener>();
  m_ScreenChangeListeners = services.GetAll<IScreenTypeChangeListener>();
  m_ScreenCloseListeners = services.GetAll<IScreenCloseListener>();
  m_AdsService = services.Get<IAdsService>();
  m_AdsService->RegisterBannerSizeListener(Ref<IBannerSizeListener>(this), true);
}

void GameScreenHolder::DeInitialize() {
  ScreenHolder::DeInitialize();
  if (m_AdsService) m_AdsService->UnregisterBannerSizeListener(this);
}

void GameScreenHolder::ProcessBannerHeight(float heightPixels) {
  AdBannerUtility::AdjustScreenHolderAndBlackBackground(heightPixels, GetNode(),
                                                        m_BannerBackground.Get());
}

template <typename T>
void GameScreenHolder::Tell(const std::vector<Ref<T>>& listeners,
                            void (T::*event)(ScreenType, ScreenType), ScreenType from,
                            ScreenType to) {
  for (const Ref<T>& listener : listeners) {
    if (!listener) continue;
    engine::ComponentCalls::Guard(*this, engine::ClassName<T>(),
                                  [&] { (listener.Get()->*event)(from, to); });
  }
}

void GameScreenHolder::OnBeforeScreenShown(ScreenType fromScreen, ScreenType newTopScreen) {
  Tell(m_BeforeScreenShowListeners, &IScreenBeforeShowListener::OnBeforeScreenShown, fromScreen,
       newTopScreen);
}

void GameScreenHolder::OnTopScreenChanged(ScreenType fromScreen, ScreenType newTopScreen) {
  Tell(m_ScreenChangeListeners, &IScreenTypeChangeListener::OnScreenChanged, fromScreen,
       newTopScreen);
  if (newTopScreen) TellAnalytics(newTopScreen);
}

void GameScreenHolder::TellAnalytics(ScreenType topScreen) {
  Messages().Publish(AnalyticsChannels::ON_TOP_SCREEN_CHANGED, GetAnalyticsName(topScreen));
}

void GameScreenHolder::OnScreenClosed(ScreenType closedScreen, ScreenType topScreen) {
  Tell(m_ScreenCloseListeners, &IScreenCloseListener::OnAfterScreenClosed, closedScreen, topScreen);
}

engine::Task<> GameScreenHolder::OnActivateScene() {
  co_await ScreenHolder::OnActivateScene();
  if (const Ref<Screen> top = GetTopOnStack()) {
    const Screen& screen = *top;
    TellAnalytics(typeid(screen));
  }
}

}  // namespace velmora
