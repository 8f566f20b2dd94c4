/*
 * Starts the delivery service through its real start-up job and downloads packs from the local
 * store, which follows a script in the data folder. Once a pack has arrived, its assets can be
 * loaded from the main asset store. Start-up and downloads change that global store, so the
 * fixture puts its locator and folder back after each test.
 */
#include <gmock/gmock.h>

#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "engine/particles/ParticleEffect.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/app/Context.h"
#include "LogCapture.h"
#include "services/delivery/AndroidAssetDeliveryInitializationJob.h"
#include "services/delivery/EditorAssetDeliveryCoreService.h"
#include "services/delivery/IAssetDeliveryService.h"
#include "TestFolder.h"

namespace velmora {
namespace {

using engine::Make;
using engine::Ref;
using testing::ElementsAre;
using testing::HasSubstr;

class DeliveredPackTest : public testing::Test {
 protected:
  // Waits are ended first, while the manager and context are still alive; members are destroyed
  // only after this body.
  ~DeliveredPackTest() override {
    engine::EndAllWaits();
    engine::AssetStore::Main().SetLocator(nullptr);
    engine::AssetStore::Main().SetFolder(engine::GameFolder() / "content");
  }

  // Null when start-up goes on without one.
  Ref<IAssetDeliveryService> StartService(
      std::unique_ptr<IAssetDeliveryCoreService> core = nullptr) {
    // Without a core the job chooses one itself; the tests pass one to do without a store.
    const auto job = Make<AndroidAssetDeliveryInitializationJob>(Ref<IDependencyManager>(m_Manager),
                                                                 std::move(core));
    job->Execute().Result();
    return m_Manager->Get<IAssetDeliveryService>();
  }

  std::shared_ptr<AppContext> m_Context = Make<AppContext>();
  std::shared_ptr<DependencyManager> m_Manager =
      Make<DependencyManager>(ContextInitializers::For<AppContext>(m_Context), nullptr);
};

// With the game's own packs and the local stand-in for the store.
TEST_F(DeliveredPackTest, ArrivesAfterTroubleAndItsAssetsLoad) {
  // Downloads of this pack use up the script in order: the first is canceled, the second fails
  // with -6, which is NetworkError, and the third waits for Wi-Fi. Waiting is no end, so that
  // third download goes on and arrives.
  engine::WriteFile(engine::DataFolder() / "Platform/AssetPacks.json",
                    R"({"CrownJewels": [{"Status": "Canceled"}, {"Status": "Failed", "Error": -6},
                                        {"Status": "WaitingForWifi"}]})");
  const auto service = StartService();
  const auto pack = Make<SlotAssetPackSettings>();
  pack->PackName = "CrownJewels";
  // Three seconds of frames are enough for a scripted download to reach its end, so callers can
  // check the result at once.
  const auto download = [&] {
    const auto request = service->DownloadAssetPack(*pack);
    engine::Frames().Run(3);
    return request;
  };
  EXPECT_TRUE(download()->IsCanceled());
  EXPECT_EQ(download()->Error(), AssetDeliveryErrorCode::NetworkError);
  // The same asset must be missing before the pack arrives and load afterwards; this shows that it
  // comes from the pack and not from the game's own content.
  EXPECT_FALSE(engine::AssetStore::Main().Load<engine::ParticleEffect>("particles/jewels"));
  const auto request = download();
  EXPECT_TRUE(request->IsReady());
  EXPECT_GT(request->Size(), 100u);
  EXPECT_TRUE(engine::AssetStore::Main().Load<engine::ParticleEffect>("particles/jewels"));

  // Unknown and empty names fail, and so do names that would lead out of the packs' folder, even
  // where the folder they point to exists.
  for (const char* name : {"Nothing", "", "..", "../content"}) {
    pack->PackName = name;
    EXPECT_EQ(download()->Error(), AssetDeliveryErrorCode::PackUnavailable) << name;
  }
}

TEST_F(DeliveredPackTest, WithoutAStoreAllContentIsThere) {
  const auto service = StartService(std::make_unique<EditorAssetDeliveryCoreService>());
  const auto pack = Make<SlotAssetPackSettings>();
  pack->PackName = "Anything";
  EXPECT_TRUE(service->DownloadAssetPack(*pack)->IsReady());
}

TEST_F(DeliveredPackTest, FaultsInThePackListAreNamed) {
  // An empty folder takes the place of the content, so the first start finds no list. The
  // fixture's destructor sets the usual folder again.
  const TestFolder content;
  engine::AssetStore::Main().SetFolder(content.Path());
  const LogCapture log;
  EXPECT_FALSE(StartService());
  engine::WriteFile(content / "CustomAssetPacksData.json", "{");
  EXPECT_FALSE(StartService());
  engine::WriteFile(content / "CustomAssetPacksData.json",
                    R"({"Entries": [{"AssetPackName": "A", "AssetBundles": ["x", "y"]},
                                    {"AssetPackName": "B", "AssetBundles": ["x"]}]})");
  // A bundle listed in two packs is logged but does not stop the service; a missing or broken list
  // does. The three starts therefore leave three lines, in this order.
  EXPECT_TRUE(StartService());
  EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("Could not load"), HasSubstr("incomplete JSON"),
                                       HasSubstr("bundle x of B comes with A")));
}

}  // namespace
}  // namespace velmora
