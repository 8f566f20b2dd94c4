#include "debug/gallery/Gallery.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/ValueTween.h"
#include "engine/scene/EventList.h"
#include "engine/task/Waits.h"

namespace velmora {

using engine::Ease;
using engine::Ref;
using engine::Task;

ENGINE_DESCRIBE(Gallery) { ScreenHolder::DescribeTo(fields); }
ENGINE_DESCRIBE(GalleryScreen) { Screen::DescribeTo(fields); }
ENGINE_DESCRIBE(GalleryPopup) { Screen::DescribeTo(fields); }
ENGINE_DESCRIBE(SlowWidget) {}

ENGINE_OPERATION(GalleryScreen, ShowMessage);
ENGINE_OPERATION(GalleryScreen, ShowQuestion);
ENGINE_OPERATION(GalleryScreen, ShowSlowOne);
ENGINE_OPERATION(GalleryPopup, CloseScreen);

void Gallery::OnStart() {
  const std::vector<ScreenLoader::Source> sources = {Ref<IScreenSettingsAssetBundleLoader>(*this)};
  Initialize(Ref<IContext>(m_Context), engine::Make<ScreenLoader>(sources));
  Show(GalleryScreen::ID);
}

std::string Gallery::GetScreenAsset(ScreenType, const std::string& prefabKey) {
  return "gallery/" + (prefabKey.empty() ? "screen" : prefabKey);
}

void GalleryScreen::ShowMessage() {
  GetScreenHolder()->Show(GalleryPopup::ID.WithPrefabKey("message"));
}
void GalleryScreen::ShowQuestion() {
  GetScreenHolder()->Show(GalleryPopup::ID.WithPrefabKey("question"));
}

void GalleryScreen::ShowSlowOne() {
  GetScreenHolder()->Show(GalleryPopup::ID.WithPrefabKey("slow"));
}

Task<> SlowWidget::InitializeAsync() { return engine::Delay(2); }

Task<> GalleryPopup::OnFadeIn() {
  engine::Node& panel = *GetNode().FindChild("Panel");
  TweenValue(*this, 0.f, 1.f, {0.2f}, [this](float alpha) { GetCanvasGroup()->SetAlpha(alpha); });
  return TweenScale(panel, 1.f, {0.3f, Ease::OutBack}).From(0.7f);
}

Task<> GalleryPopup::OnFadeOut() {
  return TweenValue(*this, 1.f, 0.f, {0.2f},
                    [this](float alpha) { GetCanvasGroup()->SetAlpha(alpha); });
}

}  // namespace velmora
