/*
 * Runs the launch job that fetches packs before the game opens, with a real scene, screens and
 * settings. The job gets a channel that holds the screen holder and the progress display; the
 * tests let frames pass, read the texts a player would see and press the button of the failure
 * screen. Without content the tests are skipped. Scenes, settings and the asset store are global,
 * so TearDown clears what SetUp and the tests put there.
 */
#include <gmock/gmock.h>

#include "engine/canvas/Button.h"
#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "engine/draw/MadeContent.h"
#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/screens/ScreenHolder.h"
#include "framework/services/DependencyManager.h"
#include "framework/settings/SettingsManager.h"
#include "HasContent.h"
#include "LogCapture.h"
#include "services/analytics/AnalyticsChannels.h"
#include "services/delivery/AndroidAssetDeliveryInitializationJob.h"
#include "services/delivery/AssetDeliveryLaunchPacksProgress.h"
#include "services/delivery/LaunchAssetDeliveryPacksJob.h"

namespace velmora {
namespace {

using engine::Make;
using engine::Ref;
using testing::HasSubstr;

class LaunchHolder final : public ScreenHolder, public IScreenSettingsAssetBundleLoader {
  ENGINE_TYPE(LaunchHolder)
  std::string GetScreenAsset(ScreenType, const std::string&) override {
    // Whatever screen is asked for, this loads the failure screen, the one that these tests need.
    return "screens/download-failed";
  }
  void OnStart() override {
    // The holder is also the one source of its screen loader.
    Initialize(Ref<IContext>(m_Context), Make<ScreenLoader>(std::vector<ScreenLoader::Source>{
                                             Ref<IScreenSettingsAssetBundleLoader>(*this)}));
  }
  bool CanBeEmpty() const override { return true; }
  std::shared_ptr<AppContext> m_Context = Make<AppContext>();
};
ENGINE_DESCRIBE(LaunchHolder) { ScreenHolder::DescribeTo(fields); }

// The loading scene's part of it, with the game's own settings, templates and packs.
class LaunchPacksTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    engine::LoadPicturesAndFonts();
    // The names Downloads and Loading matter: the tests find the first by name, and the progress
    // component refers to the second.
    const auto scene = engine::Template::FromJson(R"({"Children": [{"Canvas": {}, "Children": [
        {"Name": "Loading"},
        {"Name": "Downloads", "Template": "loading/downloads",
         "AssetDeliveryLaunchPacksProgress.LoadingText": "Loading"},
        {"Name": "Holder", "Anchor": "fill", "LaunchHolder": {}}]}]})",
                                                  "scene");
    engine::Scenes().Add("scene", *scene, engine::SceneMode::Single);
    // Lets a frame pass so that the scene is running before its components are looked up.
    engine::Frames().Step(0.01);
    m_Channel->Write(Ref<IScreenHolder>(engine::Scenes().FindComponent<LaunchHolder>()));
    m_Channel->Write(
        Ref(engine::Scenes().FindComponent<AssetDeliveryLaunchPacksProgress>(engine::Search::All)));

    // Lets the job find services through the context. One that a test registers in m_Manager is
    // found; without it the job has no delivery service.
    m_Context->SetServiceLocator(m_Manager);
    m_Context->SetSettings(BaseSettingsManager::LoadSetting());
    auto& packs = *BaseSettingsManager::Get<SlotAssetDeliverySettingsCollection>();
    // One launch pack keeps the order of the attempts plain.
    packs.LaunchPacks = {SlotAssetPackSettingsId(packs[0])};
  }
  void TearDown() override {
    BaseSettingsManager::Unload();
    // The scene goes before the waits are ended, and what was destroyed is freed last.
    engine::Scenes().UnloadAll();
    engine::EndAllWaits();
    engine::FreeDestroyed();
    engine::AssetStore::Main().SetLocator(nullptr);
  }

  engine::Task<> Launch() {
    return Make<LaunchAssetDeliveryPacksJob>(Ref<IContext>(m_Context), Ref(*m_Channel))->Execute();
  }
  // The text that the player reads; empty while it is not seen.
  static std::string Seen(const char* parent, const char* label) {
    const engine::Node* found = engine::Scenes().FindNode(parent);
    // A parent that is not found gives an empty text, so "" tells that a panel is not shown. The
    // label has to exist if the parent does.
    return found ? found->FindChild(label)->Find<engine::Label>()->GetText() : "";
  }
  static void TryAgain() { engine::Scenes().FindNode("Ok")->Find<engine::Button>()->Click(); }

  std::shared_ptr<RuntimeDataChannel> m_Channel = Make<RuntimeDataChannel>();
  std::shared_ptr<AppContext> m_Context = Make<AppContext>();
  std::shared_ptr<DependencyManager> m_Manager =
      Make<DependencyManager>(ContextInitializers::For<AppContext>(m_Context), nullptr);
};

TEST_F(LaunchPacksTest, FailingOnesArriveInTheEnd) {
  // Three attempts end badly, with -100, with -6 and by cancelling. The script is then used up, so
  // the fourth attempt arrives.
  engine::WriteFile(engine::DataFolder() / "Platform/AssetPacks.json",
                    R"({"CrownJewels": [{"Status": "Failed", "Error": -100},
                                        {"Status": "Failed", "Error": -6}, {"Status": "Canceled"}]})");
  // Registers the delivery service in the manager and has to finish before Launch.
  Make<AndroidAssetDeliveryInitializationJob>(Ref<IDependencyManager>(m_Manager))
      ->Execute()
      .Result();
  std::vector<std::string> ends;
  engine::Connection connection = Messages().Subscribe(
      AnalyticsChannels::ON_INITIAL_DOWNLOADING_END,
      [&](const InitialDownloadingEndAnalyticsContext& end) {
        // Notes the number of the attempt, counted from 0, and the pack that failed, or "arrived"
        // if there is no error.
        ends.push_back(fmt::format("{} {}", end.Iteration,
                                   end.ErrorInfo ? end.ErrorInfo->PackName : "arrived"));
      });
  const engine::Task<> launch = Launch();
  EXPECT_EQ(Seen("Downloads", "Text"), "Downloading...");
  engine::Frames().Run(1);
  EXPECT_EQ(Seen("Downloads", "Text"), "Downloading failed. Trying to restart...");
  EXPECT_EQ(Seen("Panel", "Text"), "");  // once more without asking
  // The second attempt has failed by now. Only the first failure is retried unasked; from here on
  // the job waits for the button.
  engine::Frames().Run(2);
  EXPECT_THAT(Seen("Panel", "Text"), HasSubstr("connection was lost"));
  EXPECT_THAT(Seen("Panel", "Help"), HasSubstr("Check your internet"));
  // Starts the third attempt, which the script cancels, so the panel changes its text from a lost
  // connection to a stopped download.
  TryAgain();
  engine::Frames().Run(1);
  EXPECT_THAT(Seen("Panel", "Text"), HasSubstr("stopped"));
  TryAgain();
  engine::Frames().Run(1);
  EXPECT_TRUE(launch.IsFinished());
  EXPECT_EQ(Seen("Downloads", "Text"), "");
  // The handler writes to a local vector and must not outlive it.
  connection.Disconnect();
  EXPECT_THAT(ends,
              testing::ElementsAre("0 CrownJewels", "1 CrownJewels", "2 CrownJewels", "3 arrived"));
}

TEST_F(LaunchPacksTest, WithoutAServiceTheRestOfTheGameOpens) {
  const LogCapture log;
  const engine::Task<> launch = Launch();
  engine::Frames().Run(1);
  // There is nothing to download from, so the help speaks of a new installation instead of the
  // connection.
  EXPECT_THAT(Seen("Panel", "Help"), HasSubstr("install the game anew"));
  TryAgain();
  engine::Frames().Run(1);
  // Here the button does not lead to another round: the launch ends and the game can open without
  // its pack.
  EXPECT_TRUE(launch.IsFinished());
  EXPECT_EQ(log.Lines().size(), 1u);
}

}  // namespace
}  // namespace velmora
