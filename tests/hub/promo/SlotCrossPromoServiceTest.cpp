#include "hub/promo/SlotCrossPromoService.h"

#include <gmock/gmock.h>

#include "engine/data/Files.h"
#include "engine/net/LocalServer.h"
#include "LogCapture.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

constexpr const char* kWhale = "whale-garden";
constexpr const char* kKettle = "kettle-railway";

class SlotCrossPromoServiceTest : public testing::Test {
 protected:
  void SetLevel(int level) { game.Get<LevelProgressService>().SetLevel(level); }
  static std::string IdOf(const engine::Ref<SlotCrossPromoItem>& item) {
    return item ? item->ItemSettings.Id : "";
  }
  std::string Active() { return IdOf(service->GetActivePromoItem()); }
  std::string Installed() { return IdOf(service->GetInstalledPromoItem()); }
  static void Install(std::string_view name) {
    engine::WriteFile(engine::DataFolder() / "Platform/InstalledApps.json",
                      fmt::format(R"(["games.velmora.{}"])", name));
  }
  void Restart() {
    service = engine::Make<SlotCrossPromoService>();
    service->Initialize(engine::Ref<IContext>(game.context));
    service->OnStart();
  }

  HeadlessGame game;
  std::shared_ptr<SlotCrossPromoService> service;
  SlotCrossPromoSettings& settings = *BaseSettingsManager::Get<SlotCrossPromoSettings>();
  CrossPromoUserData& data = *game.context->UserData().Get<CrossPromoUserData>();

 private:
  void SetUp() override { Restart(); }
};

TEST_F(SlotCrossPromoServiceTest, RecommendsOneGameAtATimeAndNoneTooOften) {
  SetLevel(24);
  EXPECT_EQ(Active(), "");
  SetLevel(40);
  game.context->UserData().Get<ShopUserData>()->SetPayingUser();
  EXPECT_EQ(Active(), kWhale);
  settings.PromoItems[0].EnableForPayer = false;
  EXPECT_EQ(Active(), kKettle);
  settings.PromoItems[0].EnableForPayer = true;
  EXPECT_EQ(Active(), kKettle) << "it stays";

  const auto kettle = service->GetActivePromoItem();
  EXPECT_TRUE(service->IsCrossPromoReady(*kettle));
  service->RecordImpression(*kettle, "Shop");
  EXPECT_FALSE(service->IsCrossPromoReady(*kettle));
  game.clock->start += engine::TimeSpan::FromDays(31);
  EXPECT_EQ(Active(), kWhale) << "the other one's time is over";

  const auto whale = service->GetActivePromoItem();
  for (int i = 0; i < 3; ++i) {
    EXPECT_EQ(Active(), kWhale);
    service->RecordImpression(*whale, "Offer");
  }
  EXPECT_EQ(Active(), "");
}

TEST_F(SlotCrossPromoServiceTest, OwesWhatItHasPromised) {
  SetLevel(25);
  Install(kWhale);
  EXPECT_EQ(Installed(), "") << "nobody has promised anything";
  EXPECT_EQ(Active(), "") << "the player has it already";
  Install("nothing");
  const auto whale = service->GetActivePromoItem();
  for (int i = 0; i < 3; ++i) service->RecordImpression(*whale, "Offer");
  game.clock->start += engine::TimeSpan::FromDays(31);
  Install(kWhale);
  EXPECT_EQ(Active(), "");
  EXPECT_EQ(Installed(), kWhale);
  service->RecordInstallation(*whale);
  EXPECT_EQ(Installed(), "");
}

TEST_F(SlotCrossPromoServiceTest, RemembersAGameThatIsMissingForOneStart) {
  SetLevel(40);
  service->RecordInstallation(*service->GetActivePromoItem());
  const auto all = settings.PromoItems;
  settings.PromoItems.erase(settings.PromoItems.begin());
  Restart();
  service->RecordImpression(*service->GetActivePromoItem(), "Offer");
  settings.PromoItems = all;
  Restart();
  EXPECT_EQ(Active(), kKettle);
  EXPECT_EQ(data.ActiveItems.size(), 2u);
  EXPECT_TRUE(data.ActiveItems[0].Rewarded);
}

TEST_F(SlotCrossPromoServiceTest, ABadAddressHoldsNobodyUp) {
  SetLevel(25);
  const engine::LocalServer server([](const std::string& path) {
    return engine::LocalServer::Answer{.status = path == "/silent" ? 0 : 200, .body = "<html>"};
  });
  for (const std::string& url :
       {server.Url("/silent"), server.Url("/page"), std::string("http:")}) {
    const LogCapture log;
    settings.PromoItems[0].ImageUrl = url;
    Restart();
    const double begin = engine::GameClock().Now();
    const engine::Task<> start = service->FetchCrossPromoSprites();
    while (!start.IsFinished()) engine::Frames().Step(0.01);
    EXPECT_NO_THROW(start.Result());
    EXPECT_LT(engine::GameClock().Now() - begin, 2) << url;
    EXPECT_EQ(service->GetPicture(*service->GetActivePromoItem())->name, "promo/default") << url;
    engine::EndAllWaits();
  }
}

}  // namespace
}  // namespace velmora
