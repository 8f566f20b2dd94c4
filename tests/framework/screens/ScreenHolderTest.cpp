#include "framework/screens/ScreenHolder.h"

#include <gmock/gmock.h>

#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "engine/input/Input.h"
#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "engine/time/FrameLoop.h"
#include "framework/app/Context.h"
#include "framework/screens/ScreenView.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace velmora {
namespace {

using engine::Make;
using engine::Ref;
using engine::Task;
using testing::ElementsAre;
using testing::HasSubstr;

std::vector<std::string> g_Calls;
std::string g_Failing;  // the call that throws

void Note(std::string call) {
  g_Calls.push_back(call);
  if (call == g_Failing) throw std::runtime_error(call);
}

template <typename T>
class NotingScreen : public ScreenView<T>, public IInitialize {
 public:
  void Initialize() override { Say("init"); }
  void DeInitialize() override { Say("deinit"); }
  bool OnCanHideScreen(bool) override { return canHide; }
  bool canHide = true;

 protected:
  Task<> OnSetupBeforeShow() override { return Say("setup"), engine::NextFrame(); }
  void OnShow(bool isOnTop) override { Say(isOnTop ? "show top" : "show below"); }
  void OnStackChange(bool visible, int position) override {
    Say(fmt::format("{} {}", visible ? "at" : "hidden at", position));
  }
  Task<> OnFadeIn() override { return Say("fade in"), engine::NextFrame(); }
  void OnBeforeHide(bool stays, bool) override { Say(stays ? "before cover" : "before hide"); }
  Task<> OnFadeOut() override { return Say("fade out"), engine::NextFrame(); }
  void OnHide(bool stays, bool) override { Say(stays ? "cover" : "hide"); }
  void OnCleanUp() override { Say("clean up"); }

 private:
  static void Say(const std::string& what) { Note(engine::ClassName<T>() + " " + what); }
};

class Home final : public NotingScreen<Home> {
  ENGINE_TYPE(Home)
};
ENGINE_DESCRIBE(Home) { Screen::DescribeTo(fields); }
class Shop final : public NotingScreen<Shop> {
  ENGINE_TYPE(Shop)
};
ENGINE_DESCRIBE(Shop) { Screen::DescribeTo(fields); }
class Popup final : public NotingScreen<Popup> {
  ENGINE_TYPE(Popup)
};
ENGINE_DESCRIBE(Popup) { Screen::DescribeTo(fields); }

class TestHolder final : public ScreenHolder, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(TestHolder)
 public:
  void Initialize(Ref<IContext> context) override {
    ScreenHolder::Initialize(context,
                             Make<ScreenLoader>(std::vector<ScreenLoader::Source>{m_Templates}));
  }
  void DeInitialize() override { ScreenHolder::DeInitialize(); }
  bool canBeEmpty = false;

 private:
  class Templates final : public engine::Object, public IScreenSettingsAssetBundleLoader {
    std::string GetScreenAsset(ScreenType type, const std::string&) override { return type.Name(); }
  };
  bool CanBeEmpty() const override { return canBeEmpty; }
  void OnCloseLastScreen() override { Note("last"); }
  void OnTopScreenChanged(ScreenType from, ScreenType to) override {
    Note(from.Name() + " -> " + to.Name());
  }
  void OnScreenClosed(ScreenType closed, ScreenType top) override {
    Note(fmt::format("closed {}, now {}", closed.Name(), top.Name()));
  }

  std::shared_ptr<Templates> m_Templates = Make<Templates>();
};
ENGINE_DESCRIBE(TestHolder) { ScreenHolder::DescribeTo(fields); }

class ScreenHolderTest : public testing::Test {
 protected:
  void SetUp() override {
    for (const char* name : {"Home", "Shop", "Popup"}) {
      const bool isTransparent = name == std::string("Popup");
      engine::WriteFile(
          m_Folder.Path() / fmt::format("templates/{}.json", name),
          fmt::format(R"({{"{}": {{"m_IsTransparentScreen": {}}}}})", name, isTransparent));
    }
    engine::AssetStore::Main().SetFolder(m_Folder.Path());
    const auto scene = engine::Template::FromJson(
        R"({"Children": [{"Canvas": {}, "Children": [
            {"Name": "Holder", "Anchor": "fill", "TestHolder": {}}]}]})",
        "scene");
    m_Holder = engine::Scenes()
                   .Add("scene", *scene, engine::SceneMode::Single)
                   .GetRoot()
                   .FindInChildren<TestHolder>();
    m_Holder->Initialize(Ref<IContext>(m_Context));
    g_Calls.clear();
    g_Failing.clear();
  }
  void TearDown() override {
    engine::Scenes().UnloadAll();
    engine::EndAllWaits();
    engine::FreeDestroyed();
    engine::UnloadUnusedTemplates();
    engine::AssetStore::Main().SetFolder(engine::GameFolder() / "content");
  }

  // "Shop", "under Shop", "close Shop", "until Shop", "fast until Shop".
  void Request(const std::string& request) {
    const size_t space = request.rfind(' ');
    const std::string name = request.substr(space + 1);
    const std::string what = request.substr(0, space == std::string::npos ? 0 : space);
    const ScreenType type = name == "Home"   ? ScreenType(Home::ID)
                            : name == "Shop" ? ScreenType(Shop::ID)
                                             : ScreenType(Popup::ID);
    if (what == "close") {
      m_Holder->Close(type);
    } else if (what == "until" || what == "fast until") {
      m_Holder->CloseUntil(type, what == "until" ? CloseMode::OneByOne : CloseMode::Fast);
    } else {
      const ScreenPlace place = what == "under" ? ScreenPlace::BelowTop : ScreenPlace::OnTop;
      if (name == "Home") m_Holder->Show(Home::ID, place);
      if (name == "Shop") m_Holder->Show(Shop::ID, place);
      if (name == "Popup") m_Holder->Show(Popup::ID, place);
    }
  }
  static std::vector<std::string> Finish() {
    engine::Frames().Run(0.5);
    return std::exchange(g_Calls, {});
  }

  TestFolder m_Folder;
  std::shared_ptr<AppContext> m_Context = Make<AppContext>();
  Ref<TestHolder> m_Holder;
};

TEST_F(ScreenHolderTest, LeadsScreensThroughTheirLife) {
  const struct {
    const char* name;
    std::vector<std::string> before;
    std::vector<std::string> requests;
    const char* calls;
  } kCases[] = {
      {"first",
       {},
       {"Home"},
       "Home init, Home setup, Home show top, Home at 0, Home fade in, none -> Home"},
  };
  for (const auto& each : kCases) {
    SCOPED_TRACE(each.name);
    for (const std::string& request : each.before) Request(request);
    Finish();
    for (const std::string& request : each.requests) Request(request);
    EXPECT_EQ(fmt::format("{}", fmt::join(Finish(), ", ")), each.calls);
  }
}

}  // namespace
}  // namespace velmora
