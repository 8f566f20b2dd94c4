#include "tutorials/TutorialRules.h"

#include "economy/levels/LevelCondition.h"
#include "economy/levels/LevelUpRewardService.h"
#include "engine/log/Log.h"
#include "framework/core/CompositeCondition.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "framework/tutorials/TutorialConditions.h"
#include "hub/popups/MetaGameTutorialTypeCondition.h"
#include "hub/popups/OfferCommands.h"
#include "meta/city/CityBlueprintsBuildingsService.h"
#include "meta/city/CityBlueprintsConditions.h"
#include "meta/jigsaw/JigsawPuzzleConditions.h"
#include "services/AppCommandCategories.h"
#include "slots/features/ISlotFeatureBlocker.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

using engine::Make;
using engine::Ref;
using C = AppCommandCategories;
using Condition = std::shared_ptr<ICondition>;
using enum ConditionCompare;

namespace {

class ForceCompleteTutorialCommand final : public Command {
 public:
  ForceCompleteTutorialCommand(int priority, Ref<TutorialSettings> tutorial,
                               Ref<TutorialService> service, std::vector<HashString> categories)
      : Command(priority, std::move(categories)), m_Tutorial(tutorial), m_Service(service) {}

 private:
  void OnExecute() override {
    const auto tutorial = Make<Tutorial>(*m_Tutorial);
    tutorial->SetTutorialHandler(m_Service);
    tutorial->ForceComplete();
    Finish();
  }

  Ref<TutorialSettings> m_Tutorial;
  Ref<TutorialService> m_Service;
};

// Whether all that there is to tell of the game was told.
template <typename TGame>
Condition TutorialTypeCompletedCondition(bool value) {
  return ServiceCondition<TGame>::Make(
      [value](const TGame& game) { return game.IsTutorialCompleted() == value; });
}

template <typename... Conditions>
Condition Any(Conditions... conditions) {
  return Make<OrCondition>(std::vector<Condition>{std::move(conditions)...});
}

// The guide's veil would hide the level that this spin has reached, and its coins.
Condition HasShownLevelUps() {
  return ServiceCondition<LevelUpRewardService>::Make(
      [](const auto& levels) { return !levels.HasUnshownLevelUp(); });
}

Condition Explains(MetaGameTutorialType type) { return Make<MetaGameTutorialTypeCondition>(type); }

}  // namespace

void TutorialRules::Initialize(Ref<IContext> context) {
  m_Context = context;
  m_OfferFlow = context->Services().Get<OfferFlow>();
  Messages().Subscribe(TutorialChannelId::ENDED, *this, &TutorialRules::OnTutorialEnded);
  Messages().Subscribe(SlotChannelChannelId::LifeCycle::ON_SLOT_ACTIVATE, *this,
                       &TutorialRules::OnSlotActivated);
}

TutorialSettings* TutorialRules::Find(const char* tutorial) const {
  auto* const settings = m_Context->Settings().Get<TutorialSettingsCollection>()->Find(tutorial);
  if (!settings) engine::LogError("There is no tutorial {}", tutorial);
  return settings;
}

void TutorialRules::Add(const char* tutorial, int priority, const HashString& category,
                        Conditions conditions) {
  TutorialSettings* const settings = Find(tutorial);
  if (!settings) return;
  conditions.insert(conditions.begin(),
                    {TutorialsAreEnabledCondition(), IsTutorialRunningCondition(false),
                     IsTutorialCompletedCondition(tutorial, false)});
  m_Rules.push_back(Make<TutorialCommand>(priority, *settings, std::vector{category}));
  m_Rules.back()->When(Make<AndCondition>(std::move(conditions)));
}

void TutorialRules::AddForceCompletion(const char* tutorial, const char* seen) {
  TutorialSettings* const settings = Find(tutorial);
  if (!settings) return;
  m_Rules.push_back(Make<ForceCompleteTutorialCommand>(
      100, *settings, m_Context->Services().Get<TutorialService>(),
      std::vector{C::EnterToMainScreen, C::TutorialCompleted, C::TutorialStepCompleted}));
  m_Rules.back()->When(Make<AndCondition>(Conditions{IsTutorialCompletedCondition(tutorial, false),
                                                     IsTutorialCompletedCondition(seen, true)}));
}

Condition TutorialRules::LoseSpinCommandCondition() {
  return Make<DelegateCondition>([this] {
    return m_Slot && m_Slot->CurrentSpin() && !m_Slot->CurrentSpin()->IsWin() &&
           !ISlotFeatureBlocker::IsAnyBlocked(m_Slot->Services());
  });
}

std::vector<std::shared_ptr<Command>> TutorialRules::MakePopupRules() {
  m_Rules.clear();
  // Who is beyond the first level has found both by himself.
  const auto isNew = [] { return Make<LevelCondition>(LESS, 2); };
  Add("OpenSlot", 100, C::FirstEnterToMainScreen,
      {TempTutorialSeenCondition(false), isNew(),
       IsTutorialCompletedCondition("FirstSpin", false)});
  // What queues behind it would come while the slot opens.
  if (!m_Rules.empty()) m_Rules.back()->AsBlocking();
  Add("FirstSpin", 100, C::EnterSlot, {TempTutorialSeenCondition(false), isNew()});

  using enum MetaGameTutorialType;
  using Puzzles = JigsawPuzzleService;
  Add("PuzzlePackSpin", 100, C::PaidSpin,
      {JigsawPuzzlePackEnabledCondition(true), LoseSpinCommandCondition(),
       PuzzlePackTutorialLevelCondition(GREAT_EQUALS), HasShownLevelUps(),
       JigsawPuzzlePackDroppedCondition(false), Explains(Short),
       TutorialTypeCompletedCondition<Puzzles>(false), MayBringNews()});
  Add("PuzzleScreen", 100, C::JigsawPuzzleScreenShow,
      {JigsawPuzzlePackEnabledCondition(true), Explains(Full),
       TutorialTypeCompletedCondition<Puzzles>(false)});
  Add("PuzzlePackOpen", 99, C::JigsawPuzzleScreenShow,
      {JigsawPuzzlePackEnabledCondition(true), JigsawPuzzlePackInventoryCondition(0, GREAT),
       Explains(Full), TutorialTypeCompletedCondition<Puzzles>(false)});

  using City = CityBlueprintPacksService;
  // A given puzzle pack counts like the tutorial that was to show it: that can't come again.
  Add("CityPackSpin", 100, C::PaidSpin,
      {CityBlueprintsEnabledCondition(true), LoseSpinCommandCondition(),
       CityBlueprintPackTutorialLevelCondition(GREAT_EQUALS), HasShownLevelUps(),
       CityBlueprintPackDroppedCondition(false), Explains(Short),
       TutorialTypeCompletedCondition<City>(false), MayBringNews(),
       Any(JigsawPuzzlePackEnabledCondition(false), JigsawPuzzlePackDroppedCondition(true),
           IsTutorialCompletedCondition("PuzzlePackSpin", true))});
  Add("CityScene", 100, C::EnterCityBlueprints,
      {CityBlueprintsEnabledCondition(true), Explains(Full),
       TutorialTypeCompletedCondition<City>(false),
       Any(IsTutorialCompletedCondition("CityPackSpin", true),
           IsTutorialStartedCondition("CityPackSpin", true))});
  Add("CityBuyBuilding", 99, C::EnterCityBlueprints,
      {CityBlueprintsEnabledCondition(true),
       ServiceCondition<CityBlueprintsBuildingsService>::Make(
           [](const auto& buildings) { return !buildings.IsTutorialBuildingBuilt(); }),
       Explains(Full), TutorialTypeCompletedCondition<City>(false),
       IsTutorialCompletedCondition("CityScene", true)});

  AddForceCompletion("PuzzlePackSpin", "PuzzleScreen");
  AddForceCompletion("CityPackSpin", "CityScene");
  return m_Rules;
}

}  // namespace velmora
