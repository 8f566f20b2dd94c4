#include <gmock/gmock.h>

#include "framework/animation/DelayAnimationCommand.h"
#include "HasContent.h"
#include "LogCapture.h"
#include "slots/features/buying/FeatureGamePurchase.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/flooding/SpoilRides.h"
#include "slots/runtime/FailingCommand.h"
#include "slots/runtime/FreeSpinsFeatureGameContext.h"
#include "slots/runtime/HeadlessSlot.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

using Input = SlotChannelChannelId::Input;

// Plays all slots by random taps and keeps accounts of its own: at every idle moment outside a ride
// the balance must be what the spins' results, the booster, the gambles and the level-ups make it.
class RandomPlayer final : public engine::Object,
                           public ISlotSpinPreProcessor,
                           public ISlotSpinListeners {
 public:
  RandomPlayer(int seed, float failures) : m_Random(seed), m_Failures(failures) {
    BrainService::Reset(seed);
    m_Game = std::make_unique<HeadlessGame>();
    m_Expected = m_Game->Coins();
    Messages().Subscribe(CurrencyMessagesChannelId::CURRENCY_CHANGED, *this,
                         &RandomPlayer::OnCurrencyChanged);
    Messages().Subscribe(AnalyticsChannels::ON_TRANSACTION_COMPLETED, *this,
                         &RandomPlayer::OnTransaction);
    Enter();
  }

  void Play(int spins) {
    const int objects = engine::LivingObjectCount();
    while (m_Spins < spins && !testing::Test::HasFailure()) Frame();
    Leave();
    Enter();
    while (!m_Slot->IsIn<IdleSlotState>()) m_Slot->Step();
    EXPECT_NEAR(engine::LivingObjectCount(), objects, 50);
  }

  void PreProcessSpin() override {
    m_IsFree = m_Slot->context->FreeSpinCount() > 0;
    if (!IsInRide()) {
      if (std::exchange(m_WasInRide, false)) m_BonusPercent = 0;
      SpoilRides(Chance(10 * m_Failures));
    }
    MayFail("the spin");
  }

  // What the new spin has cost and brings.
  void OnSpin(const ISlotRuntimeData& slot, std::int64_t) override {
    AccountLevelUp();
    SpoilRides(false);
    ++m_Spins;
    m_Price = 0;
    const ISpinData& spin = *slot.CurrentSpin();
    if (m_Game->Get<BoosterService>().IsBoosterActive(BoosterType::Coins)) m_BonusPercent = 25;
    m_Expected += spin.Win().Value + BonusOf(spin);
    if (!m_IsFree) m_Expected -= spin.Bet().Value;
    m_WasInRide = IsInRide();
    if (!IsPlayedInSpins()) m_Expected += slot.Win().ComingWin().TotalValue().Value;
    if (spin.IsWin() && !m_WasInRide) m_BonusPercent = 0;
  }

 private:
  bool Chance(float chance) { return m_Random.Value() < chance; }
  void MayFail(const char* what) {
    if (Chance(m_Failures)) throw std::runtime_error(fmt::format("{} fails", what));
  }
  // Whole coins for each win that is told by itself.
  std::int64_t BonusOf(const ISpinData& spin) const {
    const auto* cascade = dynamic_cast<const SpinResultSequence*>(spin.Result().get());
    if (!cascade) return spin.Win().Value * m_BonusPercent / 100;
    std::int64_t bonus = 0;
    for (const auto& step : cascade->sequence) {
      bonus += spin.GetWin(step->winMultiplier).Value * m_BonusPercent / 100;
    }
    for (const auto& bombs : cascade->winModifiers) {
      bonus += spin.GetWin(bombs->resultWin - bombs->baseWin).Value * m_BonusPercent / 100;
    }
    return bonus;
  }
  // The price of a ride that couldn't be made.
  void OnTransaction(TransactionAnalyticsEventContext transaction) {
    if (transaction.Source == "give_back_feature_game_coins") m_Expected += transaction.Value;
  }
  void OnCurrencyChanged(CurrencyValue, bool) { MayFail("a listener of the balance"); }

  ISlotAnimationsProvider::Command MakeAnimation(const char* animation) {
    MayFail(animation);
    if (Chance(m_Failures)) return engine::Make<FailingCommand>();
    const bool isEndless = std::string_view(animation) == "lines" && Chance(0.7f);
    return engine::Make<DelayAnimationCommand>(isEndless ? 1e6 : m_Random.Range(0, 4) * 0.1);
  }

  // The wins of a ride are paid at its end, and the coins of a full glass after the city.
  bool IsInRide() const {
    const auto& city = m_Slot->city->game;
    if (city && (city->GameActive() || city->IsCollectingFull())) return true;
    const auto module = m_Slot->services->Get<FeatureSlotModule>();
    return module && (module->Context()->GameActive() || module->Context()->ShouldTrigger());
  }
  // Else the spin that brings the game wins all of it, for these accounts.
  bool IsPlayedInSpins() const {
    const auto module = m_Slot->services->Get<FeatureSlotModule>();
    return !module || dynamic_cast<const IFreeSpinFeatureGame*>(module->Context().get());
  }
  void BeginRide() {
    const auto module = m_Slot->services->Get<FeatureSlotModule>();
    if (module && module->CanStartFeatureGame()) module->StartFeatureGame();
  }
  // Its first spin may fail to come, until the slot is left.
  void BuyRide() {
    const auto purchase = m_Slot->services->Get<FeatureGamePurchase>();
    if (!purchase) return;
    const CurrencyValue bet = m_Slot->context->CurrentBet();
    if (Chance(0.3f)) return purchase->Give(bet * WinMultiplier{50});
    if (!purchase->Buy()) return;
    m_Price = purchase->PriceAt(bet).Value;
    m_Expected -= m_Price;
    if (Chance(0.8f)) purchase->Spin();
  }
  // What the slot would pay for the glass, from the moment in which it opens the city.
  void SetGlass(const CurrencyValue& coins) {
    const std::int64_t owed = coins.Value + coins.Value * m_BonusPercent / 100;
    m_Expected += owed - std::exchange(m_Glass, owed);
  }
  void FillGlass() {
    const auto& city = m_Slot->city->game;
    if (!city || !m_Slot->IsIn<IdleSlotState>()) return;
    const SymbolValue coin{m_Slot->context->CurrentBet() / 3, SymbolCoordinates::None};
    while (!city->IsCollectingFull()) city->AddCollectedSymbolValues({coin});
  }
  engine::Task<> LookAtCity(std::string_view screen) {
    m_WasInRide = true;
    if (screen == "win") m_Glass = 0;  // paid
    const bool fails = Chance(m_Failures);
    // Without a city its coins are paid as they are.
    if (fails && screen == "city") SetGlass(m_Slot->city->game->CurrentBet());
    if (fails) throw std::runtime_error("the city fails");
    return engine::Delay(m_Random.Range(0, 4) * 0.1);
  }
  engine::Task<> LookAtPopup(ScreenType) {
    MayFail("a popup");
    return engine::Delay(m_Random.Range(0, 4) * 0.1);
  }

  void Enter() {
    m_BonusPercent = 0;
    const auto slots = BaseSettingsManager::GetAll<SlotSettings>();
    const std::string name = slots[m_Random.Range(0, std::ssize(slots))]->GetName();
    m_Slot = std::make_unique<HeadlessSlot>(*m_Game, name);
    m_Slot->presentation->makeAnimation = [this](const char* name) { return MakeAnimation(name); };
    m_Slot->riskGame->onShow = [this] { MayFail("a popup"); };
    m_Slot->screens->onShow = [this](ScreenType type) { return LookAtPopup(type); };
    m_Slot->city->onShow = [this](std::string_view screen) { return LookAtCity(screen); };
    // From the frame in which a house is struck.
    m_Slot->city->onWin = [this](const CurrencyValue& coins) { SetGlass(coins); };
    m_Slot->city->risks = [this] { return Chance(0.6f); };
    m_Slot->slot->RegisterPreProcessor(*this);
    m_Slot->slot->RegisterSpinListener(*this);
  }
  void Leave() {
    AccountLevelUp();
    if (IsPlayedInSpins() && !m_Slot->city->game) {
      m_Expected += m_Slot->context->Win().ComingWin().TotalValue().Value;
    }
    m_Glass = 0;
    const float failures = std::exchange(m_Failures, 0.0f);
    m_Slot = nullptr;
    m_Expected += std::exchange(m_Price, 0);
    EXPECT_EQ(m_Game->Coins(), m_Expected) << "after a visit";
    m_Failures = failures;
  }
  // The program is killed, at any moment of a spin.
  void Restart() {
    AccountLevelUp();
    const std::string profile = m_Game->data->SaveProfile(true);
    Leave();
    m_Game = nullptr;
    m_Game = std::make_unique<HeadlessGame>(profile);
    EXPECT_EQ(m_Game->Coins(), m_Expected) << "after a kill";
    Enter();
  }

  void Frame() {
    const bool isCovered = m_CoveredFrames > 0 && m_CoveredFrames-- > 0;
    m_Slot->presentation->isVisible = !isCovered;
    if (Chance(0.2f)) Tap();
    if (isCovered || m_Slot->riskGame->handler) {
      engine::Frames().Step(1.0 / 60);
      return;
    }
    if (!m_Slot->Step()) {
      Leave();
      return Enter();
    }
    AccountLevelUp();
    const auto* idle =
        dynamic_cast<const IdleSlotState*>(m_Slot->slot->StateMachine().CurrentState().get());
    if (idle) m_FramesSinceIdle = 0;
    if (idle && !idle->Spin() && !IsInRide()) {
      EXPECT_EQ(m_Game->Coins(), m_Expected) << "after spin " << m_Spins;
    }
    ASSERT_LT(++m_FramesSinceIdle, 60 * 60) << "the slot doesn't come back to idle";
  }

  // Of several levels at once the one reached pays, and the first that is a big or mega one.
  void AccountLevelUp() {
    const auto& levels = m_Game->Get<LevelProgressService>();
    const auto pay = [this](int level) {
      m_Expected += m_Game->Get<LevelUpRewardService>().GetCoinReward(level).Value;
    };
    bool hasPaidSpecial = false;
    while (m_Level < levels.GetLevel()) {
      ++m_Level;
      const bool isSpecial = levels.GetLevelUpType(m_Level) != LevelUpType::Standard;
      if (isSpecial ? !std::exchange(hasPaidSpecial, true) : m_Level == levels.GetLevel()) {
        pay(m_Level);
      }
    }
  }

  void Tap() {
    if (m_Slot->riskGame->handler) return Gamble();
    switch (m_Random.Range(0, 24)) {
      case 0:
        return m_Slot->Send(Input::AUTO_SPIN, Chance(0.5f));
      case 1:
        return m_Slot->Send(Input::INTERRUPT);
      case 2:
        return m_Slot->Send(Input::CLAIM);
      case 3:
        return Chance(0.1f) ? m_Slot->Send(Input::BACK) : void();
      case 4:
        return m_Slot->Bets().CanIncreaseBet() ? m_Slot->Bets().IncreaseBet() : void();
      case 5:
        return m_Slot->Bets().CanDecreaseBet() ? m_Slot->Bets().DecreaseBet() : void();
      case 6:
      case 7:
        return m_Slot->Send(RiskGameChannelChannelId::TRIGGER_RISK);
      case 8:
        m_CoveredFrames = 20;
        return;
      case 9:
        m_Game->clock->start += engine::TimeSpan::FromMinutes(m_Random.Range(0, 30));
        return;
      case 10:
        return m_Game->Get<BoosterService>().ActivateBooster(BoosterType::Coins,
                                                             engine::TimeSpan::FromMinutes(10));
      case 11:
        return Chance(0.1f) ? Restart() : void();
      case 12:
        return TakeGift();
      case 13:
        return Chance(0.05f) ? BeginRide() : void();
      case 14:
        return Chance(0.05f) ? BuyRide() : void();
      case 15:
        return Chance(0.1f) ? FillGlass() : void();
      default:
        return m_Slot->Send(Input::SPIN);
    }
  }

  // Coins from elsewhere, at any time: they also keep the player in the game.
  void TakeGift() {
    const float failures = std::exchange(m_Failures, 0.0f);
    const std::int64_t coins = m_Slot->Bets().CurrentBet().Value;
    m_Game->Get<CurrencyInventoryService>().Add({m_Game->CoinID(), coins});
    m_Expected += coins;
    m_Failures = failures;
  }

  void Gamble() {
    TestRiskGameView& view = *m_Slot->riskGame;
    if (view.finished || Chance(0.3f)) return view.handler->OnClaim();
    const std::int64_t before = view.win;
    Chance(0.5f) ? view.handler->OnRed() : view.handler->OnBlack();
    m_Expected += view.handler ? view.win - before : -before;
  }

  SeedRandom m_Random;
  float m_Failures;
  std::unique_ptr<HeadlessGame> m_Game;
  std::unique_ptr<HeadlessSlot> m_Slot;
  std::int64_t m_Expected = 0;
  std::int64_t m_Price = 0;         // of a ride that has not begun
  std::int64_t m_Glass = 0;         // owed for a full one
  std::int64_t m_BonusPercent = 0;  // kept until a win takes it
  int m_Level = 1;
  int m_Spins = 0;
  bool m_IsFree = false;  // the spin
  bool m_WasInRide = false;
  int m_CoveredFrames = 0;
  int m_FramesSinceIdle = 0;
};

class RandomPlayTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
  }
};

TEST_F(RandomPlayTest, NoCoinIsMadeOrLost) { engine::Make<RandomPlayer>(1, 0.0f)->Play(2000); }

TEST_F(RandomPlayTest, NoCoinIsMadeOrLostWhateverFails) {
  const LogCapture log;
  engine::Make<RandomPlayer>(2, 0.02f)->Play(2000);
  EXPECT_GT(log.Lines().size(), 100u) << "much has failed";
}

}  // namespace
}  // namespace velmora
