/*
 * Drives the delivery code from a game's bundle provider down to a fake store, whose reports the
 * tests send by hand. A provider asks the Android service, which goes through the debug core and
 * the Play service to the store; reports come back the same way and change the request that the
 * provider shows. Loading is a task, so a frame has to pass after a report before the task is seen
 * to end.
 */
#include <gmock/gmock.h>

#include "engine/data/EnumNames.h"
#include "engine/time/FrameLoop.h"
#include "services/delivery/AndroidAssetDeliveryService.h"
#include "services/delivery/AssetDeliveryGameBundleAssetProvider.h"
#include "services/delivery/DebugAssetDeliveryCoreService.h"
#include "services/delivery/EditorAssetDeliveryCoreService.h"
#include "services/delivery/FakeAssetPacks.h"
#include "services/delivery/PlayAssetDeliveryService.h"

namespace velmora {
namespace {

using engine::Make;
using engine::Ref;
using testing::ElementsAre;
using Status = AssetPackStatus;
using Error = AssetPackError;

// Makes a request comparable as one line, such as "Retrieving 75%". The cast cuts off fractions of
// a percent, and the error is added only for a failed request.
std::string Describe(const std::shared_ptr<const IAssetDeliveryRequest>& request) {
  if (!request) return "none";
  std::string text = fmt::format("{} {}%", engine::EnumName(request->Status()),
                                 static_cast<int>(request->Progress() * 100));
  if (request->Failed()) text += " " + engine::EnumName(request->Error());
  return text;
}

class AssetDeliveryServiceTest : public testing::Test {
 protected:
  AssetDeliveryServiceTest() {
    pack->SetGuid(engine::Guid::Random());
    pack->PackName = "Jewels";
    pack->PackType = DeliveryType::OnDemand;
  }
  auto MakeProvider() {
    return Make<AssetDeliveryGameBundleAssetProvider>(SlotAssetPackSettingsId(*pack),
                                                      Ref<IAssetDeliveryService>(service));
  }

  // Declared first, so that it has taken the place of the real store before the services are made
  // and is destroyed after them.
  FakeAssetPacks store;
  std::shared_ptr<SlotAssetPackSettings> pack = Make<SlotAssetPackSettings>();
  std::shared_ptr<DebugAssetDeliveryCoreService> core =
      Make<DebugAssetDeliveryCoreService>(std::make_unique<PlayAssetDeliveryService>());
  // Maps bundle names to pack names; two bundles share the one pack.
  std::shared_ptr<AndroidAssetDeliveryService> service = Make<AndroidAssetDeliveryService>(
      std::map<std::string, std::string>{{"gems", "Jewels"}, {"rings", "Jewels"}},
      Ref<IAssetDeliveryCoreService>(core));
};

TEST_F(AssetDeliveryServiceTest, GamesLearnHowTheirPackIsDoing) {
  // Reports without a size must give 0% and not divide by it; 6 of 8 bytes give 75%. Unknown and
  // the undefined status 9 both end as failures, the latter with NoError because its report has no
  // error.
  const struct {
    AssetPackState last;
    const char* state;
    bool isEnd, isReady;
  } kCases[] = {
      {{.status = Status::Pending}, "Pending 0%", false, false},
      {{.status = Status::Downloading}, "Retrieving 0%", false, false},
      {{.status = Status::Downloading, .size = 8, .bytesDownloaded = 6},
       "Retrieving 75%",
       false,
       false},
      {{.status = Status::WaitingForWifi, .size = 8}, "WaitingForWifi 0%", false, false},
      {{.status = Status::Completed}, "Completed 100%", true, true},
      {{.status = Status::Failed, .error = Error::NetworkError},
       "Failed 0% NetworkError",
       true,
       false},
      {{.status = Status::Failed, .error = Error(-8)}, "Failed 0% InternalError", true, false},
      {{.status = Status::Unknown}, "Failed 0% PackUnavailable", true, false},
      {{.status = Status(9)}, "Failed 0% NoError", true, false},
      {{.status = Status::Canceled}, "Canceled 0%", true, false},
  };
  for (auto [last, state, isEnd, isReady] : kCases) {
    SCOPED_TRACE(state);
    pack->PackName = last.name = state;  // each case is a pack of its own
    const auto provider = MakeProvider();
    EXPECT_EQ(Describe(provider->GetRequest()), "none");
    // The task is kept because its end is checked below, after the report and one frame.
    const engine::Task<bool> loaded = provider->LoadAssetBundle();
    EXPECT_EQ(Describe(provider->GetRequest()), "None 0%");
    store.Report(last);
    EXPECT_EQ(Describe(provider->GetRequest()), state);
    engine::Frames().Step(0.1);
    EXPECT_EQ(loaded.IsFinished(), isEnd);
    EXPECT_EQ(provider->IsReady(), isReady);
    if (!isEnd) {
      // While the first download runs, a second call ends at once with false. The failure reported
      // next ends the first one, so that the retry below starts from an ended download.
      EXPECT_FALSE(provider->LoadAssetBundle().Result());  // does not start a second one
      store.Report({.name = last.name, .status = Status::Failed});
      engine::Frames().Step(0.1);
    }
    // Whatever ended without the pack can be tried again.
    store.downloads.clear();
    engine::Forget(provider->LoadAssetBundle());
    // The list was cleared just before, so it counts the retry alone: none for a pack that is
    // ready, one for a pack that failed or was canceled.
    EXPECT_EQ(store.downloads.size(), isReady ? 0u : 1u);
    store.Report({.name = last.name, .status = Status::Completed});
    engine::Frames().Step(0.1);
    EXPECT_TRUE(provider->IsReady());
  }
}

TEST_F(AssetDeliveryServiceTest, PacksThatNeedNoDownloadAreReady) {
  store.installed = {"Jewels"};
  EXPECT_TRUE(MakeProvider()->IsReady());
  // With nothing installed, the delivery type alone has to make the pack ready.
  store.installed.clear();
  pack->PackType = DeliveryType::InstallTime;
  EXPECT_TRUE(MakeProvider()->IsReady());
  EXPECT_TRUE(MakeProvider()->LoadAssetBundle().Result());
  EXPECT_THAT(store.downloads, ElementsAre());
}

TEST_F(AssetDeliveryServiceTest, WithoutAServicePacksCountAsFailed) {
  // The provider takes the service when it is made, so the service has to go before MakeProvider.
  service = nullptr;
  const auto provider = MakeProvider();
  std::string started;
  // The request is described inside the handler, which shows that it has already failed when the
  // start is announced.
  provider->DownloadStart.Connect([&](const auto& request) { started = Describe(request); });
  EXPECT_FALSE(provider->LoadAssetBundle().Result());
  EXPECT_EQ(started, "Failed 0% ApiNotAvailable");
}

TEST_F(AssetDeliveryServiceTest, AsksOnceForMobileData) {
  service->DownloadAssetPack(*pack);
  const AssetPackState waits{.name = "Jewels", .status = Status::WaitingForWifi};
  store.Report(waits);
  // The first report of waiting asks nothing. The second asks, and the third must not ask again
  // while the question is open.
  EXPECT_EQ(store.questions.size(), 0u);
  store.Report(waits);
  store.Report(waits);
  EXPECT_EQ(store.questions.size(), 1u);
  // A refusal closes the question, so the next report of waiting may ask once more.
  store.questions[0](false);
  store.Report(waits);
  EXPECT_EQ(store.questions.size(), 2u);
}

TEST_F(AssetDeliveryServiceTest, BundlesLieWhereTheirPackIs) {
  const auto place = [&](bool isBundle, const char* id) {
    return service->AddressablesTransformFunc({isBundle, id});
  };
  // The path stays as it is until the pack is installed; then the folder of the pack replaces
  // "content" and the file name is kept.
  EXPECT_EQ(place(true, "content/gems.bundle"), "content/gems.bundle");
  store.installed = {"Jewels"};
  EXPECT_EQ(place(true, "content/gems.bundle"), "/packs/Jewels/gems.bundle");
  // No pack is listed for fruits, and the json below is not a bundle, so both keep their paths
  // though Jewels is installed.
  EXPECT_EQ(place(true, "content/fruits.bundle"), "content/fruits.bundle");
  EXPECT_EQ(place(false, "content/gems.json"), "content/gems.json");
}

TEST_F(AssetDeliveryServiceTest, TestersCanLetDownloadsFailAndLast) {
  core->SimulateFail(AssetDeliveryErrorCode::InsufficientStorage);
  EXPECT_EQ(Describe(service->DownloadAssetPack(*pack)), "Failed 0% InsufficientStorage");
  // Takes over from the simulated failure, as the next request succeeds.
  core->SimulateLongDownloads();
  const auto request = service->DownloadAssetPack(*pack);
  // A long download takes up to 8 seconds here: about half is done after 3.8, and 4.2 more
  // complete it.
  engine::Frames().Run(3.8);
  EXPECT_NEAR(request->Progress(), 0.5, 0.05);
  engine::Frames().Run(4.2);
  EXPECT_TRUE(request->IsReady());
  // Simulated downloads end in the debug core and do not reach the store.
  EXPECT_THAT(store.downloads, ElementsAre());
}

}  // namespace
}  // namespace velmora
