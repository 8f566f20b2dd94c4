#include "framework/screens/ScreenHolder.h"

#include <gmock/gmock.h>

#include <random>
#include <sstream>

#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "engine/input/Input.h"
#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/app/Context.h"
#include "framework/screens/ISeldomScreen.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/screens/ScreenView.h"
#include "framework/screens/ScreenWidget.h"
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
std::string g_Failing;   // the call that throws
bool g_IsStuck = false;  // no offer gets ready

void Note(std::string call) {
  g_Calls.push_back(call);
  if (call == g_Failing) throw std::runtime_error(call);
}

template <typename T>
class NotingScreen : public ScreenView<T>, public IInitialize {
 public:
  void Initialize() override { Say("init"); }
  void DeInitialize() override { Say("deinit"); }
  bool OnCanHideScreen(bool) override {
    if (g_Failing == "can hide") throw std::runtime_error(g_Failing);
    return canHide;
  }
  bool canHide = true;

 protected:
  void OnInitialized() override { Say("ready"); }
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
class Party final : public NotingScreen<Party>, public ISeldomScreen {
  ENGINE_TYPE(Party)
};
ENGINE_DESCRIBE(Party) { Screen::DescribeTo(fields); }

class Offer final : public ScreenView<Offer, int>, public IInitializeAsync {
  ENGINE_TYPE(Offer)
  Task<> InitializeAsync() override {
    return Note("Offer init"), g_IsStuck ? engine::Delay(1e9) : engine::NextFrame();
  }
  void DeInitialize() override { Note("Offer deinit"); }
  Task<> OnSetupBeforeShow(int coins) override {
    Note(fmt::format("Offer of {}", coins));
    return engine::NextFrame();
  }
};
ENGINE_DESCRIBE(Offer) { Screen::DescribeTo(fields); }

class ShopWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(ShopWidget)
  void Initialize(Ref<IContext>) override { Note("widget init"); }
  void DeInitialize() override { Note("widget deinit"); }
  void OnInitialized() override { Note("widget ready"); }
  Task<> OnSetupBeforeShow() override { return Note("widget setup"), engine::NextFrame(); }
  void OnShow(bool isOnTop) override { Note(isOnTop ? "widget show top" : "widget show below"); }
  void OnUpdate(float time, bool) override {
    if (time == 0) Note("widget update");
  }
  void OnHide(bool stays, bool) override { Note(stays ? "widget cover" : "widget hide"); }
  void OnCleanUp() override { Note("widget clean up"); }

 public:
  void Copy() { GetWidgetProvider()->InstantiateWidget(*this, *GetNode().GetParent()); }
};
ENGINE_DESCRIBE(ShopWidget) {}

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
    std::string GetScreenAsset(ScreenType type, const std::string& prefabKey) override {
      return prefabKey.empty() ? type.Name() : prefabKey;
    }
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
    WriteTemplate("Home", R"({"Home": {}})");
    WriteTemplate("Shop", R"({"Shop": {}, "Children": [{"Active": false, "ShopWidget": {}}]})");
    WriteTemplate("Popup", R"({"Popup": {"m_IsTransparentScreen": true}})");
    WriteTemplate("Party", R"({"Party": {}})");
    WriteTemplate("Offer", R"({"Offer": {}})");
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

  void StartAnew() {
    m_Holder->DeInitialize();
    m_Holder->Initialize(Ref<IContext>(m_Context));
    g_Calls.clear();
  }
  void WriteTemplate(const std::string& name, std::string_view json) {
    engine::WriteFile(m_Folder.Path() / ("templates/" + name + ".json"), json);
  }

  // "Shop", "under Shop", "close Shop", "until Shop", "fast until Shop"; several with commas.
  void Request(std::string_view requests) {
    std::istringstream list{std::string(requests)};
    for (std::string request; std::getline(list, request, ',');) RequestOne(request);
  }
  void RequestOne(const std::string& request) {
    const size_t space = request.rfind(' ');
    const std::string name = request.substr(space + 1);
    const std::string what = request.substr(0, space == std::string::npos ? 0 : space);
    const ScreenType type = name == "Home"    ? ScreenType(Home::ID)
                            : name == "Shop"  ? ScreenType(Shop::ID)
                            : name == "Party" ? ScreenType(Party::ID)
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
      if (name == "Party") m_Holder->Show(Party::ID, place);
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
    const char* stack;  // shown before, the lowest first
    const char* requests;
    const char* calls;
  } kCases[] = {
      {"", "Home",
       "Home init, Home ready, Home setup, Home show top, Home at 0, Home fade in, none -> Home"},
      {"Home", "Shop",
       "Shop init, widget init, Shop ready, widget ready, Shop setup, widget setup, Shop show top, "
       "widget show top, widget update, Shop at 0, Shop fade in, Home before cover, "
       "Home hidden at 1, Home cover, Home -> Shop"},
      {"Home,Shop", "close Shop",
       "Shop before hide, Home show top, Home at 0, Shop fade out, Shop hidden at 0, widget hide, "
       "Shop hide, widget clean up, Shop clean up, Shop -> Home, closed Shop, now Home"},
      // What a transparent screen covers stays visible.
      {"Home", "Popup",
       "Popup init, Popup ready, Popup setup, Popup show top, Popup at 0, Popup fade in, "
       "Home at 1, Home -> Popup"},
      {"Home,Popup", "close Popup",
       "Popup before hide, Home at 0, Popup fade out, Popup hidden at 0, Popup hide, "
       "Popup clean up, Popup -> Home, closed Popup, now Home"},
      // One that is seldom seen does not stay in memory.
      {"Home,Party", "close Party,Party",
       "Party before hide, Home show top, Home at 0, Party fade out, Party hidden at 0, "
       "Party hide, Party clean up, Party -> Home, closed Party, now Home, "
       "Party deinit, Party init, Party ready, Party setup, Party show top, Party at 0, "
       "Party fade in, Home before cover, Home hidden at 1, Home cover, Home -> Party"},
      // A screen from the middle moves to the top.
      {"Home,Shop,Popup", "Shop",
       "Shop setup, widget setup, Shop at 0, Shop fade in, Popup before cover, Popup hidden at 1, "
       "Popup cover, Home hidden at 2, Popup -> Shop"},
      {"Home,Shop,Popup", "Popup,under Shop", ""},
      {"Home,Popup", "under Shop",
       "Shop init, widget init, Shop ready, widget ready, Shop setup, widget setup, "
       "Shop show below, widget show below, widget update, Shop at 1, Shop at 1, "
       "Home before cover, Home hidden at 2, Home cover"},
      {"Home,Shop,Popup", "close Shop",
       "Shop before hide, Home show below, Home at 1, Shop hidden at 1, widget hide, Shop hide, "
       "widget clean up, Shop clean up, closed Shop, now Popup"},
      {"Home,Shop,Popup", "until Home",
       "Popup before hide, Shop at 0, Home hidden at 1, Popup fade out, Popup hidden at 0, "
       "Popup hide, Popup clean up, Popup -> Shop, closed Popup, now Shop, Shop before hide, "
       "Home show top, Home at 0, Shop fade out, Shop hidden at 0, widget hide, Shop hide, "
       "widget clean up, Shop clean up, Shop -> Home, closed Shop, now Home"},
      {"Home,Shop,Popup", "fast until Home",
       "Shop before hide, Home show below, Home at 1, Shop hidden at 1, widget hide, Shop hide, "
       "widget clean up, Shop clean up, closed Shop, now Popup, Popup before hide, Home at 0, "
       "Popup fade out, Popup hidden at 0, Popup hide, Popup clean up, Popup -> Home, "
       "closed Popup, now Home"},
      {"Home", "until Home,close Shop", ""},
      {"Home", "close Home", "last"},
      // Requests wait for their turn.
      {"Home", "Popup,close Popup",
       "Popup init, Popup ready, Popup setup, Popup show top, Popup at 0, Popup fade in, "
       "Home at 1, Home -> Popup, Popup before hide, Home at 0, Popup fade out, Popup hidden at 0, "
       "Popup hide, Popup clean up, Popup -> Home, closed Popup, now Home"},
  };
  for (const auto& each : kCases) {
    SCOPED_TRACE(fmt::format("{} on {}", each.requests, each.stack));
    StartAnew();
    Request(each.stack);
    Finish();
    Request(each.requests);
    EXPECT_EQ(fmt::format("{}", fmt::join(Finish(), ", ")), each.calls);
  }
}

TEST_F(ScreenHolderTest, AFailedShowEndsWithItsErrorAndLeavesTheOthers) {
  for (const char* failing :
       {"Shop init", "widget init", "Shop setup", "widget setup", "Shop fade in"}) {
    SCOPED_TRACE(failing);
    StartAnew();
    Request("Home");
    Finish();
    g_Failing = failing;
    const auto operation = m_Holder->Show(Shop::ID);
    const auto shown = operation.WaitForShow();
    const auto hidden = operation.WaitForHide();
    Finish();
    EXPECT_THROW(shown.Result(), std::runtime_error);
    EXPECT_THROW(hidden.Result(), std::runtime_error);
    EXPECT_TRUE(m_Holder->GetOnStack<Home>());
    EXPECT_EQ(m_Holder->GetTopOnStack()->GetNode().IsActiveInTree(), true);
    EXPECT_FALSE(m_Holder->GetOnStack<Shop>());

    g_Failing.clear();
    Request("Shop,close Shop");
    EXPECT_THAT(Finish(), testing::Contains("Shop -> Home"));
  }

  LogCapture log;
  m_Holder->Show(Shop::ID.WithPrefabKey("Home"));
  m_Holder->Show(Home::ID.WithPrefabKey("Missing"));
  m_Holder->Show(Popup::ID);
  Request("Home");
  g_Failing = "Popup hide";
  Request("close Popup");
  Finish();
  EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("The template Home has no Shop on its top node"),
                                       HasSubstr("You are showing first screen again!!"),
                                       HasSubstr("Popup hide")));
}

TEST_F(ScreenHolderTest, WhoFailsWhenToldKeepsNobodyFromTheScreen) {
  Request("Home");
  Finish();
  const LogCapture log;
  g_Failing = "Home -> Shop";
  const auto shown = m_Holder->Show(Shop::ID).WaitForShow();
  Finish();
  EXPECT_TRUE(shown.Result());
  g_Failing = "closed Shop, now Home";
  const Task<> closed = m_Holder->Close(Shop::ID).WaitForFinish();
  Finish();
  EXPECT_NO_THROW(closed.Result());
  g_Failing = "can hide";
  Request("Shop,close Shop");
  EXPECT_THAT(Finish(), testing::Contains("Shop -> Home"));
  EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("Home -> Shop"), HasSubstr("closed Shop"),
                                       HasSubstr("can hide")));
}

TEST_F(ScreenHolderTest, AScreenThatNeverGetsReadyIsGivenUp) {
  Request("Home");
  g_IsStuck = true;
  const auto offer = m_Holder->Show(Offer::ID, 100).WaitForShow();
  engine::Frames().Run(1);
  EXPECT_TRUE(m_Holder->IsOpening());
  engine::Frames().Run(30);
  EXPECT_FALSE(m_Holder->IsOpening());
  g_IsStuck = false;
  EXPECT_THROW(offer.Result(), std::runtime_error);
  m_Holder->Show(Offer::ID, 200);
  EXPECT_THAT(Finish(), testing::Contains("Home -> Offer"));
  EXPECT_FALSE(m_Holder->IsOpening());
}

TEST_F(ScreenHolderTest, NoOrderOfRequestsAndFailuresLocksThePlayerOut) {
  std::mt19937 random(1);
  const auto pick = [&](std::initializer_list<const char*> list) {
    return std::string(list.begin()[random() % list.size()]);
  };
  const LogCapture failures;
  for (int round = 0; round < 100; ++round) {
    StartAnew();
    m_Holder->GetTransform().DestroyChildren();
    Request("Home");
    Finish();
    std::string requests;
    for (int i = 0; i < 20; ++i) {
      const std::string name = pick({"Home", "Shop", "Popup", "Party"});
      const std::string call = pick({"init", "setup", "show top", "at 0", "fade in", "before cover",
                                     "cover", "before hide", "fade out", "hide", "clean up"});
      if (random() % 4 == 0) g_Failing = name + " " + call;
      const std::string request =
          pick({"", "", "", "under ", "close ", "until ", "fast until "}) + name;
      requests += request + ", ";
      Request(request);
      if (random() % 2) engine::Frames().Step(0.01);
    }
    g_Failing.clear();
    Finish();

    SCOPED_TRACE(requests);
    EXPECT_FALSE(m_Holder->GetNode().FindChild("InputBlocker")->IsActive());
    const Ref<Screen> top = m_Holder->GetTopOnStack();
    ASSERT_TRUE(top);
    EXPECT_TRUE(top->GetNode().IsActiveInTree());
    const int stacked = !!m_Holder->GetOnStack<Home>() + !!m_Holder->GetOnStack<Shop>() +
                        !!m_Holder->GetOnStack<Popup>() + !!m_Holder->GetOnStack<Party>();
    const auto& nodes = m_Holder->GetTransform().GetChildren();
    EXPECT_EQ(std::ranges::count_if(nodes, [](const auto& node) { return node->IsActive(); }),
              top->IsTransparent() && stacked > 1 ? 2 : 1);
  }
}

TEST_F(ScreenHolderTest, EachRequestKeepsItsData) {
  Request("Home");
  m_Holder->Show(Offer::ID, 100);
  m_Holder->Close(Offer::ID);
  const auto last = m_Holder->Show(Offer::ID, 200).WaitForHide();
  EXPECT_THAT(Finish(), testing::IsSupersetOf({"Offer of 100", "Offer of 200"}));
  EXPECT_FALSE(last.IsFinished());
  // Closed and shown again at once, it was gone all the same.
  m_Holder->Close(Offer::ID);
  m_Holder->Show(Offer::ID, 300);
  Finish();
  EXPECT_TRUE(last.IsFinished());
}

TEST_F(ScreenHolderTest, LeavingTheSceneEndsWhatIsUnderWay) {
  Request("Home");
  Finish();
  const auto offer = m_Holder->Show(Offer::ID, 100).WaitForShow();
  const auto popup = m_Holder->Show(Popup::ID).WaitForShow();
  m_Holder->DeInitialize();
  EXPECT_THAT(Finish(), ElementsAre("Offer init", "Home before hide", "Home hidden at 0",
                                    "Home hide", "Home clean up", "Home deinit"));
  EXPECT_THROW(offer.Result(), engine::Cancelled);
  EXPECT_THROW(popup.Result(), engine::Cancelled);
  EXPECT_THROW(m_Holder->Show(Popup::ID).WaitForShow().Result(), engine::Cancelled);
  EXPECT_THAT(Finish(), testing::IsEmpty());
}

TEST_F(ScreenHolderTest, ScreensRestWhileAnotherSceneIsOpen) {
  Request("Home,Shop,Popup");
  Finish();
  m_Holder->Close(Popup::ID);  // still under way when the scene is left
  m_Holder->DeActivate();
  Finish();
  EXPECT_FALSE(m_Holder->GetOnStack<Shop>()->GetNode().IsActive());
  m_Holder->Activate(nullptr).Result();
  EXPECT_THAT(Finish(), ElementsAre("Shop show top", "widget show top", "widget update",
                                    "Shop at 0", "Home hidden at 1"));
}

TEST_F(ScreenHolderTest, TapsAndTheBackKeyWaitForTheRequests) {
  const auto pressBack = [this] {
    engine::GameInput().Feed({.type = engine::WindowEvent::Type::KeyDown, .text = "Escape"});
    engine::Frames().Step(0.1);
    m_Holder->OnUpdate();
    engine::GameInput().Feed({.type = engine::WindowEvent::Type::KeyUp, .text = "Escape"});
  };
  engine::Node* const blocker = m_Holder->GetNode().FindChild("InputBlocker");
  Request("Home,Shop");
  EXPECT_TRUE(blocker->IsActive());
  Finish();
  EXPECT_FALSE(blocker->IsActive());

  InputBlockingTicket ticket = m_Holder->GetInputBlockingTicket();
  m_Holder->GetInputBlockingTicket().Dispose();
  EXPECT_TRUE(blocker->IsActive()) << "the first one is still held";
  pressBack();
  ticket.Dispose();
  m_Holder->SetBackAction(false);
  pressBack();
  EXPECT_THAT(Finish(), testing::IsEmpty());
  m_Holder->SetBackAction(true);
  pressBack();
  EXPECT_THAT(Finish(), testing::Contains("closed Shop, now Home"));
}

TEST_F(ScreenHolderTest, WidgetsJoinAScreen) {
  const Task<> ready = m_Holder->PreInitScreen(Shop::ID);
  Request("Shop");
  Finish();
  EXPECT_TRUE(ready.IsFinished());
  engine::Scenes().FindComponent<ShopWidget>(engine::Search::All)->Copy();
  EXPECT_THAT(Finish(), ElementsAre("widget init", "widget ready", "widget setup", "widget setup"));
}

TEST_F(ScreenHolderTest, PopupsLieOverAScreenThatTheSceneHasAlready) {
  Shop& shop = m_Holder->GetNode().AddChild("Shop").AddComponent<Shop>();
  Forget(m_Holder->PreInitScreen(Shop::ID, shop));
  Request("Shop,Popup");
  Finish();
  const engine::Node& popup = m_Holder->GetTopOnStack()->GetNode();
  EXPECT_EQ(popup.GetParent(), shop.GetNode().GetParent());
  EXPECT_GT(popup.GetIndex(), shop.GetNode().GetIndex());
}

class TransparencyNote final : public engine::Object, public IScreenTransparency {
  void SetTransparency(bool isTransparent) override {
    Note(isTransparent ? "scene shows" : "scene hidden");
  }
};

TEST_F(ScreenHolderTest, TheStackHandsRequestsToTheActiveHolder) {
  const auto stack = Make<ScreenHolderStack>();
  stack->ActivateScreenHolder(*m_Holder);
  stack->Show(Home::ID);
  Finish();
  TestHolder& other = m_Holder->GetNode().GetParent()->AddChild().AddComponent<TestHolder>();
  other.canBeEmpty = true;
  other.Initialize(Ref<IContext>(m_Context));
  stack->ActivateScreenHolder(other);
  EXPECT_THAT(Finish(), ElementsAre("Home before cover", "Home cover"));

  const auto note = Make<TransparencyNote>();
  stack->RegisterTransparency(note);
  stack->Show(Shop::ID);
  EXPECT_THAT(Finish(), testing::IsSupersetOf({"scene shows", "scene hidden", "none -> Shop"}));
  stack->Close(Shop::ID);
  EXPECT_THAT(Finish(), testing::IsSupersetOf({"scene shows", "closed Shop, now none"}));
  stack->ActivateScreenHolder(*m_Holder);
  EXPECT_THAT(Finish(), ElementsAre("Home show top"));
  EXPECT_TRUE(stack->GetOnStack<Home>());
}

}  // namespace
}  // namespace velmora
