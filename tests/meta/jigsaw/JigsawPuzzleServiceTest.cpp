#include "meta/jigsaw/JigsawPuzzleService.h"

#include <gmock/gmock.h>

#include <functional>
#include <set>

#include "FromEnvironment.h"
#include "LogCapture.h"
#include "meta/jigsaw/JigsawPuzzleAdSagaService.h"
#include "meta/jigsaw/JigsawPuzzlePackInventoryService.h"
#include "meta/MemoryStorage.h"
#include "services/analytics/AnalyticsChannels.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

class JigsawPuzzleServiceTest : public testing::Test {
 protected:
  JigsawPuzzleServiceTest() {
    SeedRandom::SeedFreshSeeds(random.Next());
    game = std::make_unique<HeadlessGame>("", engine::Ref<IUserDataStorage>(disk));
  }
  ~JigsawPuzzleServiceTest() override {
    for (engine::Connection& listener : listeners) listener.Disconnect();
    disk->isCut = true;
  }

  JigsawPuzzleSettings& Settings() { return *BaseSettingsManager::Get<JigsawPuzzleSettings>(); }
  JigsawPuzzleService& Puzzles() { return game->Get<JigsawPuzzleService>(); }
  PackInventoryService& Stock() { return Puzzles().Inventory(); }
  SettingsID<CurrencySettings> Stars() { return Settings().Images->PieceDuplicateDiscardCurrency; }
  std::int64_t Bet() { return game->Get<PlayerBetsUnlockService>().GetSuggestedBet().Value; }
  void Spin(float betDelta = 1, int betIndex = 5) {
    Messages().Publish(SlotChannelChannelId::Output::PAID_SPIN_STARTED, betDelta, betIndex);
  }

  SeedRandom random{FromEnvironment("VELMORA_SEED", 1)};
  std::shared_ptr<MemoryStorage> disk = engine::Make<MemoryStorage>();
  std::unique_ptr<HeadlessGame> game;
  std::vector<engine::Connection> listeners;
};

TEST_F(JigsawPuzzleServiceTest, BetsDecideWhichPacksDrop) {
  Settings().MinMaxDropChance = {0.1f, 0.2f};
  const struct { float betDelta, chance; } chances[] = {{0.5f, 0.15f}, {1.7f, 0.2f}, {-0.3f, 0.1f}};
  for (const auto& [betDelta, chance] : chances) {
    EXPECT_FLOAT_EQ(Puzzles().GetPackDropChance(betDelta), chance);
  }

  const auto packs = Settings().Packs->AllPacks();
  Settings().PackDropChances = {{packs[0], 0, 0, {1, 1}}, {packs[1], 0.6f, 4, {1, 3}}};
  const struct {
    float betDelta;
    int betIndex;
    std::vector<float> shares;
  } cases[] = {{0.59f, 9, {1}},
               {0.6f, 3, {1}},
               {0.6f, 4, {0.5f, 0.5f}},
               {1, 4, {0.25f, 0.75f}},
               {1, -1, {0.25f, 0.75f}}};
  for (const auto& [betDelta, betIndex, expected] : cases) {
    std::vector<float> shares;
    for (const auto& [pack, share] : Puzzles().GetPerPackDropChances(betDelta, betIndex)) {
      shares.push_back(share);
    }
    EXPECT_THAT(shares, testing::Pointwise(testing::FloatEq(), expected)) << betDelta;
  }

  Settings().MinMaxDropChance = {1, 1};
  Spin();
  EXPECT_EQ(Stock().GetAllPacksCount(), 0) << "the first pack is yet to come";
  Puzzles().GiveFirstPack();
  Spin();
  EXPECT_EQ(Stock().GetAllPacksCount(), 2);
  Settings().PackDropChances = {{packs[1], 0.6f, 0, {1, 1}}};
  Spin(0);
  EXPECT_EQ(Stock().GetAllPacksCount(), 2) << "no pack is for that bet";
}

TEST_F(JigsawPuzzleServiceTest, ADiamondPackBringsWhatIsMissing) {
  const PackSettingsId diamond = Settings().Packs->UniquePiecePack;
  Stock().AddPack({diamond, 18 * 12 + 2});
  const auto opened = Puzzles().OpenPacks({diamond});
  EXPECT_EQ(opened.CollectionFillContext.FilledImages.size(), 18u);
  EXPECT_TRUE(Puzzles().IsAlbumCompleted(Settings().Albums->InitialAlbum));
  const int worth = int(opened.AllPieces.back().Rarity);
  EXPECT_EQ(opened.PuzzleCurrencyIncrement.Value, 2 * worth) << "the last piece, twice more";
  Stock().AddPack({diamond, 1});
  EXPECT_TRUE(Puzzles().OpenPacks({diamond}).AllPieces.front().IsDuplicate);
}

TEST_F(JigsawPuzzleServiceTest, LevelsBringPacksUntilTheAlbumIsFull) {
  const auto rise = [&] { game->Get<LevelProgressService>().LevelUp.Emit({9, 10}); };
  rise();
  EXPECT_EQ(Stock().GetAllPacksCount(), 1);
  const PackSettingsId diamond = Settings().Packs->UniquePiecePack;
  Stock().AddPack({diamond, 18 * 12});
  Puzzles().OpenPacks(Settings().Packs->AllPacks());
  rise();
  EXPECT_EQ(Stock().GetAllPacksCount(), 0);
  EXPECT_EQ(game->Get<LevelUpRewardService>().GetExtraRewards(10)->Rewards().size(), 1u)
      << "the booster is left";
}

TEST_F(JigsawPuzzleServiceTest, RefusesWhatCantWorkAndNamesIt) {
  JigsawPuzzleSettings& settings = Settings();
  const auto expectFault = [&](auto& field, auto value, const char* fault) {
    const LogCapture faults;
    const auto before = std::exchange(field, value);
    settings.Enabled = true;
    settings.OnLoaded();
    EXPECT_FALSE(settings.Enabled);
    EXPECT_THAT(faults.Lines(), testing::ElementsAre(testing::HasSubstr(fault)));
    field = before;
  };
  using enum JigsawPuzzleRarity;
  auto& images = *settings.Images;
  auto& chances = settings.Albums->AlbumPieceDropChanges;
  expectFault(images[1].Size, JigsawPuzzleGrid{3, 4}, "LanternNight, Size");
  expectFault(images[1].PlacedRarity, std::vector(11, Common), "LanternNight, PlacedRarity: 11");
  expectFault(images[1].PlacedRarity, std::vector(12, Common), "packs draw Uncommon pieces");
  expectFault(settings.Albums->operator[](0).Size, JigsawPuzzleGrid{4, 4}, "Velmora, Size");
  expectFault(images.PuzzleColors, std::vector<engine::Color>(11), "Images, PuzzleColors");
  expectFault(images.PieceFrameSprites, std::vector<std::string>(11), "PieceFrameSprites");
  expectFault(chances, std::vector(17, chances[0]), "17 lists for 18");
  expectFault(chances[3].Probabilities, std::vector<float>(19), "a list of 19");
  expectFault(settings.Shop->AdSagaRewards, std::vector<AdSagaPackSettings>(3), "3 rungs");
  expectFault(settings.Shop->operator[](2).Price.Currency, game->CoinID(), "Rare, Price");

  const LogCapture log;
  settings.PackDropChances.push_back(settings.PackDropChances[2]);
  settings.OnLoaded();
  EXPECT_THAT(log.Lines(), testing::ElementsAre(testing::HasSubstr("a pack is there twice")));
  EXPECT_EQ(settings.PackDropChances.size(), 5u);
}

// Plays with the albums at random and keeps accounts of all that one owns of them. Listeners fail
// now and then, and the disk may be full.
class AlbumAccountsTest : public JigsawPuzzleServiceTest {
 protected:
  struct Accounts {
    std::map<std::string, int> packs;
    std::map<std::string, std::set<int>> pieces;  // by picture
    std::int64_t stars = 0;
    std::int64_t coins = 0;
    int rung = -1;

    bool operator==(const Accounts&) const = default;
    int FullPictures() const {
      return int(std::ranges::count_if(
          pieces, [](const auto& each) { return each.second.size() == kJigsawPuzzleSize.Area(); }));
    }
  };

  void SetUp() override {
    Settings().MinMaxDropChance = {0.5f, 0.5f};
    Settings().Packs->GetChild(Settings().Packs->UniquePiecePack.GetID())->MandatoryPiecesCount = 9;
    Puzzles().GiveFirstPack();
    game->user->ForceSave();
    const auto fail = [this](const auto&...) {
      if (random.Range(0, 3) == 0) throw std::runtime_error("a listener");
    };
    listeners = {
        Messages().Subscribe(CurrencyMessagesChannelId::CURRENCY_CHANGED, fail),
        Messages().Subscribe(JigsawPuzzleChannelId::PUZZLE_PACKS_INVENTORY_COUNT_CHANGED, fail),
        Messages().Subscribe(AnalyticsChannels::ON_PUZZLE_COMPLETED, fail)};
    Puzzles().OnPackDroppedDuringSpin.Connect(fail);
    disk->onSave = [this] {
      SlotHubDataManager restarted;
      restarted.Load(disk->saved);
      starts.push_back(Look(restarted));
    };
    books = Look(*game->data);
  }

  Accounts Look(IDataModuleProvider& data) {
    const auto puzzles = data.Get<JigsawPuzzleUserData>();
    const auto balances = data.Get<CurrencyData>();
    Accounts accounts{.stars = balances->GetValue(Stars()),
                      .coins = balances->GetValue(game->CoinID()),
                      .rung = puzzles->LastClaimedAdSagaPack()};
    for (const Pack& pack : puzzles->GetPacks()) {
      if (pack.Count != 0) accounts.packs[pack.SettingsId->GetName()] = pack.Count;
    }
    for (const JigsawPuzzlePiece& piece : Settings().Images->GetAllPieces()) {
      if (!puzzles->IsPiecePlaced(piece)) continue;
      accounts.pieces[piece.PuzzleImageId->GetName()].insert(piece.Index());
    }
    return accounts;
  }

  void SpinForPack() {
    const int count = Stock().GetAllPacksCount();
    Spin();
    const int dropped = Stock().GetAllPacksCount() - count;
    EXPECT_LE(dropped, books.FullPictures() == 18 ? 0 : 1);
    books.packs = Look(*game->data).packs;
  }
  void BuyPack() {
    auto& product = *Settings().Shop->GetAll()[random.Range(0, int(Settings().Shop->Count()))];
    const std::int64_t price = product.Price.CurrencyValue;
    EXPECT_EQ(Puzzles().BuyPack(product) != nullptr, books.stars >= price);
    if (books.stars < price) return;
    books.stars -= price;
    books.packs[product.Pack->GetName()] += product.PacksCount;
  }
  void ClaimRung() {
    auto& ladder = game->Get<JigsawPuzzleAdSagaService>();
    const auto rungs = ladder.GetAdSagaPacks();
    const AdSagaPack& rung = rungs[random.Range(0, int(rungs.size()))];
    EXPECT_EQ(ladder.ClaimAdSagaPack(rung.Index) != nullptr, rung.Index == books.rung + 1);
    EXPECT_FALSE(ladder.ClaimAdSagaPack(rung.Index)) << "its ad answers twice";
    if (rung.Index != books.rung + 1) return;
    books.rung = rung.Index;
    books.packs[rung.SettingsId->GetName()] += rung.Count;
  }
  void BeginDay() {
    game->Get<JigsawPuzzleAdSagaService>().OnDailyReset({});
    books.rung = -1;
  }
  void Open(const std::vector<PackSettingsId>& kinds) {
    const std::int64_t bet = Bet();
    const int full = books.FullPictures();
    for (const JigsawPuzzlePiece& piece : Puzzles().OpenPacks(kinds).AllPieces) {
      const bool isNew = books.pieces[piece.PuzzleImageId->GetName()].insert(piece.Index()).second;
      if (!isNew) books.stars += int(piece.Rarity);
    }
    const int newlyFull = books.FullPictures() - full;
    books.coins += 30 * bet * newlyFull;
    if (newlyFull > 0 && books.FullPictures() == 18) books.coins += 250 * bet;
    for (const PackSettingsId& kind : kinds) books.packs.erase(kind->GetName());
  }
  void ChangeDisk() {
    disk->isFull = random.Range(0, 4) == 0;
    engine::Frames().Step(6);  // until the next try
  }
  void AddPack(const PackSettingsId& pack) {
    Stock().AddPack({pack, 1});
    ++books.packs[pack->GetName()];
  }

  const LogCapture log;  // of listeners that fail and full disks
  Accounts books;
  std::vector<Accounts> starts;  // what the next one would find
};

// Wherever the game ends, each step has happened whole or not at all.
TEST_F(AlbumAccountsTest, NothingIsLostOrDoubled) {
  const auto packs = Settings().Packs->AllPacks();
  for (int i = 0; i < FromEnvironment("VELMORA_PACK_STEPS", 800); ++i) {
    const Accounts before = books;
    starts.clear();
    const PackSettingsId pack = packs[random.Range(0, int(packs.size()))];
    const std::function<void()> steps[] = {
        [&] { SpinForPack(); }, [&] { BuyPack(); },   [&] { ClaimRung(); },  [&] { BeginDay(); },
        [&] { Open({pack}); },  [&] { Open(packs); }, [&] { ChangeDisk(); }, [&] { AddPack(pack); },
    };
    steps[random.Range(0, int(std::size(steps)))]();
    game->events->OnUpdate();  // saves
    EXPECT_EQ(Look(*game->data), books);
    for (const Accounts& start : starts) EXPECT_TRUE(start == before || start == books);
    if (HasFailure()) FAIL() << "in step " << i;
  }
  EXPECT_EQ(books.FullPictures(), 18);
}

}  // namespace
}  // namespace velmora
