#include "services/screens/GameScreenHolder.h"

#include <gmock/gmock.h>

#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"
#include "framework/app/Context.h"
#include "framework/services/DependencyManager.h"
#include "LogCapture.h"
#include "services/ads/SlotsApplovinAdsService.h"
#include "services/screens/OptionsScreen.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {
namespace {

using engine::Make;
using engine::Ref;
using testing::ElementsAre;
using testing::HasSubstr;

class NotingHolder final : public GameScreenHolder {
  ENGINE_TYPE(NotingHolder)
 public:
  using GameScreenHolder::DeInitialize;
  using GameScreenHolder::Initialize;
  using GameScreenHolder::OnTopScreenChanged;
};
ENGINE_DESCRIBE(NotingHolder) { GameScreenHolder::DescribeTo(fields); }

class Listener final : public engine::Object, public IScreenTypeChangeListener {
 public:
  explicit Listener(bool fails) : m_Fails(fails) {}
  void OnScreenChanged(ScreenType fromScreen, ScreenType toScreen) override {
    if (m_Fails) throw std::runtime_error("no popup");
    heard = fromScreen.Name() + " -> " + toScreen.Name();
  }
  std::string heard;

 private:
  bool m_Fails;
};

class NoSettings final : public engine::Object, public ISettingsDataProvider {
  SettingContext& Context() override { return *m_Context; }
  std::shared_ptr<SettingContext> m_Context = Make<SettingContext>(std::nullopt);
};

TEST(GameScreenHolderTest, TellsWhoListensWhateverOneOfThemDoes) {
  const auto context = Make<AppContext>();
  const auto manager =
      Make<DependencyManager>(ContextInitializers::For<AppContext>(context), nullptr);
  const auto listener = Make<Listener>(false);
  manager->Register({Make<SlotsApplovinAdsService>(), Make<Listener>(true), listener});
  context->SetServiceLocator(manager);
  context->SetSettings(Make<NoSettings>());
  const auto scene = engine::Template::FromJson(
      R"({"Children": [{"Canvas": {}, "Children": [{"Anchor": "fill", "NotingHolder": {}}]}]})",
      "scene");
  NotingHolder& holder = *engine::Scenes()
                              .Add("scene", *scene, engine::SceneMode::Single)
                              .GetRoot()
                              .FindInChildren<NotingHolder>();
  holder.Initialize(Ref<AppContext>(context));

  std::string analytics;
  engine::Connection connection =
      Messages().Subscribe(SlotChannelChannelId::Analytics::ON_TOP_SCREEN_CHANGED,
                           [&](std::string name) { analytics = std::move(name); });
  const LogCapture log;
  holder.OnTopScreenChanged({}, OptionsScreen::ID);
  EXPECT_EQ(listener->heard, "none -> OptionsScreen");
  EXPECT_EQ(analytics, "OptionsScreen");
  EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("no popup")));

  connection.Disconnect();
  holder.DeInitialize();
  engine::Scenes().UnloadAll();
  engine::FreeDestroyed();
}

}  // namespace
}  // namespace velmora
