#include "debug/gallery/Gallery.h"

#include "engine/scene/EventList.h"
#include "engine/task/Waits.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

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
  BaseSettingsManager::LoadSetting();
  const std::vector<ScreenLoader::Source> sources = {Ref<IScreenSettingsAssetBundleLoader>(*this)};
  Initialize(Ref<IContext>(m_Context), engine::Make<ScreenLoader>(sources));
  Show(GalleryScreen::ID);
}

void Gallery::OnFrame() {
  OnUpdate();
  m_Audio->OnUpdate();
}

Gallery::~Gallery() { BaseSettingsManager::Unload(); }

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

}  // namespace velmora
