#include <gmock/gmock.h>

#include <functional>

#include "FromEnvironment.h"
#include "LogCapture.h"
#include "meta/city/CityBlueprintPackInventoryService.h"
#include "meta/city/CityBlueprintPacksService.h"
#include "meta/MemoryStorage.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

using engine::TimeSpan;

class CityBlueprintsServiceTest : public testing::Test {
 protected:
  CityBlueprintsServiceTest() {
    disk->onSave = [this] { ++saveCount; };
    Start();
  }
  ~CityBlueprintsServiceTest() override { disk->isCut = true; }

  void Start() {
    game = std::make_unique<HeadlessGame>("", engine::Ref<IUserDataStorage>(disk));
    Pass(0);
  }
  void Kill() {
    disk->isCut = true;
    game = nullptr;
    disk->isCut = false;
    Start();
  }
  void Pass(double hours) {
    now += TimeSpan::FromHours(hours);
    game->clock->start = now;
  }

  CityBlueprintSettings& Settings() { return *BaseSettingsManager::Get<CityBlueprintSettings>(); }
  CityBlueprintUserData& Data() { return *game->data->Get<CityBlueprintUserData>(); }
  CityBlueprintsBuildingsService& Buildings() {
    return game->Get<CityBlueprintsBuildingsService>();
  }
  CityBlueprintsCityService& City() { return game->Get<CityBlueprintsCityService>(); }
  std::int64_t Till() { return City().GetClaimableIncome().Value; }

  std::shared_ptr<MemoryStorage> disk = engine::Make<MemoryStorage>();
  int saveCount = 0;
  std::unique_ptr<HeadlessGame> game;
  engine::DateTime now{2026, 3, 1};
};

TEST_F(CityBlueprintsServiceTest, TheFirstPackBuildsTheFirstHouse) {
  auto& packs = game->Get<CityBlueprintPacksService>();
  game->Get<CityBlueprintPackInventoryService>().AddPack({Settings().TutorialPack, 1});
  const auto& cafe = *Buildings().GetNextBuilding();
  EXPECT_FALSE(Buildings().Build(cafe));
  packs.OpenPacks(Settings().TutorialPack);
  EXPECT_TRUE(Buildings().Build(cafe));
  EXPECT_EQ(CountPieces(Buildings().GetPieces()), 0);
  EXPECT_TRUE(Buildings().IsTutorialBuildingBuilt());
  EXPECT_FALSE(Buildings().Build(cafe)) << "it stands";
}

TEST_F(CityBlueprintsServiceTest, EachHourEarnsOnce) {
  Data().Pieces.fill(10000);
  Pass(1000);
  EXPECT_EQ(Till(), 0);
  const auto& cafe = *Buildings().GetNextBuilding();
  Buildings().Build(cafe);
  for (auto* building : Settings().Buildings->GetAll()) building->Income = 1;
  Settings().IncomePerDay = 6 * 13 * 24;  // a bet each hour for each level of six houses
  const std::int64_t hour = game->Get<PlayerBetsUnlockService>().GetSuggestedBet().Value;

  Pass(5);
  EXPECT_NEAR(Till(), 5 * hour, 1);
  Buildings().UpgradeRoom(cafe, cafe.Rooms[0]);
  EXPECT_NEAR(Till(), 5 * hour, 1) << "only the hours to come earn more";
  Pass(5);
  EXPECT_NEAR(Till(), 15 * hour, 1);
  Pass(-10);
  EXPECT_NEAR(Till(), 5 * hour, 1);
  Pass(10);
  EXPECT_NEAR(Till(), 15 * hour, 1);

  Pass(100);
  EXPECT_TRUE(City().IsTillFull());
  EXPECT_EQ(City().GetTimeToFullTill(), TimeSpan());
  const std::int64_t coins = game->Coins();
  EXPECT_NEAR(City().Collect().Value, 40 * hour, 2);
  EXPECT_NEAR(game->Coins() - coins, 40 * hour, 2);
  EXPECT_EQ(City().Collect().Value, 0);
  Pass(-10);
  City().Collect();
  Pass(10);
  EXPECT_EQ(Till(), 0) << "these hours were paid";
  Pass(1);
  EXPECT_NEAR(Till(), 2 * hour, 1);

  Pass(-24 * 365);  // the clock had been wrong
  City().OnStart();
  Pass(21);
  EXPECT_NEAR(Till(), 2 * hour, 1);
}

// Each would swallow what comes later.
TEST_F(CityBlueprintsServiceTest, WhatADamagedFileOwesIsForgotten) {
  const PackSettingsId pack = Settings().TutorialPack;
  Data().Pieces.fill(10000);
  Buildings().Build(*Buildings().GetNextBuilding());
  Data().Buildings[0].RoomLevels["bar"] = -5;
  Data().AddPack(pack, -5);
  Data().Pieces[4] = -5;
  Data().m_ClaimableCityIncome = -1'000'000'000;
  game->events->OnUpdate();
  Kill();

  const auto& cafe = *Buildings().GetBuildings().front();
  EXPECT_TRUE(Buildings().UpgradeRoom(cafe, "bar"));
  EXPECT_EQ(Buildings().GetRoomLevel(cafe, "bar"), 1);
  Data().AddPack(pack, 1);
  EXPECT_EQ(Data().GetPackCount(pack), 1);
  EXPECT_EQ(Buildings().GetPieces()[4], 0);
  Pass(10);
  EXPECT_GT(Till(), 0);
}

// Plays with the city at random and keeps accounts of all that one owns there. The disk may be
// full, and the game may be killed: it goes on from the last save then.
class CityAccountsTest : public CityBlueprintsServiceTest {
 protected:
  struct Accounts {
    std::map<std::string, int> packs;
    BlueprintPieces pieces{};
    int levels = 0;
    std::int64_t coins = 0;
  };

  template <typename T>
  T Any(const std::vector<T>& all) {
    return all[random.Range(0, static_cast<int>(all.size()))];
  }
  void Book(const BlueprintPieces& pieces, int factor) {
    for (size_t i = 0; i < pieces.size(); ++i) books.pieces[i] += factor * pieces[i];
  }

  void AddPack(const CityBlueprintPackSettings& kind) {
    const PackSettingsId pack(kind.GetGuid());
    game->Get<CityBlueprintPackInventoryService>().AddPack({pack, 1});
    ++books.packs[kind.GetName()];
  }
  void OpenPacks(const CityBlueprintPackSettings& kind) {
    game->Get<CityBlueprintPacksService>().OpenPacks(PackSettingsId(kind.GetGuid()));
    Book(kind.Pieces, std::exchange(books.packs[kind.GetName()], 0));
  }
  void Build(const CityBlueprintsBuildingSettings& house) {
    const BlueprintPieces price = Buildings().GetPrice(house);
    if (!Buildings().Build(house)) return;
    Book(price, -1);
    ++books.levels;
  }
  void Furnish(const CityBlueprintsBuildingSettings& house, const std::string& room) {
    if (Buildings().GetRoomLevel(house, room) == Buildings().GetMaxRoomLevel()) return;
    const BlueprintPieces price = Buildings().GetRoomPrice(house, room);
    if (!Buildings().UpgradeRoom(house, room)) return;
    Book(price, -1);
    ++books.levels;
  }
  void ChangeDisk() {
    disk->isFull = random.Range(0, 3) == 0;
    engine::Frames().Step(6);  // until the next try
  }
  void MayKill() {
    if (random.Range(0, 5) > 0) return;
    Kill();
    books = saved;
  }

  void Compare() {
    int levels = 0;
    for (const auto* each : Buildings().GetBuildings()) {
      levels += Buildings().IsBuilt(*each) ? 1 : 0;
      for (const auto& room : each->Rooms) levels += Buildings().GetRoomLevel(*each, room);
    }
    EXPECT_EQ(levels, books.levels);
    EXPECT_EQ(Buildings().GetPieces(), books.pieces);
    EXPECT_EQ(game->Coins(), books.coins);
    for (const Pack& each : Data().GetPacks()) {
      EXPECT_EQ(each.Count, books.packs[each.SettingsId->GetName()]);
    }
  }

  const LogCapture log;  // of full disks
  SeedRandom random{FromEnvironment("VELMORA_SEED", 1)};
  Accounts books{.coins = game->Coins()};
  Accounts saved = books;
};

// A pack's pieces, a purchase and a full till are each booked whole or not at all.
TEST_F(CityAccountsTest, AddUpWhateverHappens) {
  for (int i = 0; i < FromEnvironment("VELMORA_CITY_STEPS", 1500); ++i) {
    const int saves = saveCount;
    const auto& kind = *Any(Settings().Packs->GetAll());
    const auto& house = *Any(Buildings().GetBuildings());
    const std::string& room = house.Rooms[random.Range(0, house.RoomCount())];
    const std::function<void()> steps[] = {
        [&] { AddPack(kind); },
        [&] { AddPack(kind); },
        [&] { OpenPacks(kind); },
        [&] { Build(house); },
        [&] { Furnish(house, room); },
        [&] { Furnish(house, room); },
        [&] { books.coins += City().Collect().Value; },
        [&] { Pass(random.Range(-5, 30)); },
        [&] { ChangeDisk(); },
        [&] { MayKill(); },
    };
    steps[random.Range(0, static_cast<int>(std::size(steps)))]();
    Compare();
    ASSERT_FALSE(HasFailure()) << "step " << i;
    game->events->OnUpdate();
    if (saveCount > saves) saved = books;
  }
  EXPECT_GT(saved.levels, 30);
}

TEST_F(CityBlueprintsServiceTest, RefusesWhatCantWorkAndNamesIt) {
  CityBlueprintSettings& settings = Settings();
  auto& house = settings.Buildings.Get()->operator[](1);
  auto& pack = *settings.Packs->GetChild(settings.TutorialPack.GetID());
  const auto expectFault = [&](auto& field, auto value, const char* fault) {
    const LogCapture log;
    const auto before = std::exchange(field, value);
    settings.Enabled = true;
    settings.OnLoaded();
    EXPECT_FALSE(settings.Enabled);
    EXPECT_THAT(log.Lines(), testing::ElementsAre(testing::HasSubstr(fault)));
    field = before;
  };
  expectFault(house.Rooms, std::vector<std::string>(), "Cinema, Rooms: not three");
  expectFault(pack.Pieces, BlueprintPieces{8, 3}, "Tutorial brings less than");
  for (auto* each : settings.Packs->GetAll()) each->Pieces[4] = 0;
  expectFault(house.LevelPrice, BlueprintPieces{1, 0, 0, 0, 1}, "Cinema costs Legendary pieces");
}

}  // namespace
}  // namespace velmora
