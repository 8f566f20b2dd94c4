#include "tutorials/steps/ScreenTutorialStep.h"

#include <algorithm>

#include "engine/task/Waits.h"
#include "framework/services/Locator.h"
#include "hub/bottombar/BottomBarMiniGameWidget.h"
#include "hub/lobby/HubMenuScreen.h"
#include "meta/city/building/CityBlueprintsBuildingScreen.h"
#include "meta/city/opening/CityBlueprintsPackInventoryScreen.h"
#include "meta/city/screens/CityBlueprintsCityScreen.h"
#include "meta/jigsaw/menu/JigsawPuzzleMenuScreen.h"
#include "meta/jigsaw/opening/JigsawPuzzlePackInventoryScreen.h"

namespace velmora {

using engine::Button;
using engine::Node;
using engine::Ref;
using engine::Task;

namespace {

enum class Taps { Anywhere, OnTarget };

constexpr double kScreenFadesIn = 0.3;  // seconds

// What a step explains on its screen.
struct Explained {
  std::vector<Ref<Node>> targets = {};  // the hole is for the first; none: he only speaks
  Ref<Button> button = {};              // pressed after the tap
  bool isPart = false;                  // the button is only a part of what is explained
  bool isOver = false;                  // there is nothing to explain any more
  bool isFinalReward = false;           // what the player does all of it for
};

struct ScreenStep {
  std::string_view name;
  ScreenType screen;
  Taps taps;
  Explained (*find)(Screen& screen, ITutorialContext& context);
  // Ends when the next step can begin.
  Task<> (*afterPress)(Ref<Screen> screen, Ref<ITutorialContext> context,
                       engine::CancellationToken cancellation) = nullptr;
  bool staysDark = false;  // the next step tells of something else on this screen
};

template <typename TScreen, Explained (*kFind)(TScreen&, ITutorialContext&)>
Explained FindOn(Screen& screen, ITutorialContext& context) {
  return kFind(dynamic_cast<TScreen&>(screen), context);
}

using Album = JigsawPuzzleMenuScreen;
using AlbumPacks = JigsawPuzzlePackInventoryScreen;
using City = CityBlueprintsCityScreen;
using CityPacks = CityBlueprintsPackInventoryScreen;
using Building = CityBlueprintsBuildingScreen;

Explained Press(const Ref<Button>& button) { return {{button->GetNode()}, button}; }

Explained ReadyMiniGame(HubMenuScreen& lobby, ITutorialContext&) {
  const auto* const corner = lobby.GetNode().FindInChildren<BottomBarMiniGameWidget>();
  const Ref<Button> button = corner ? corner->ActiveMiniGameButton() : nullptr;
  if (!button) return {.isOver = true};
  return {{corner->GetNode()}, button};
}

Explained Pictures(Album& album, ITutorialContext&) {
  Node& picture = album.Scroller().FindInChildren<JigsawPuzzleThumbnailWidget>()->GetNode();
  return {{*picture.FindChild("Picture/Frame"), picture}};
}
Explained Prize(Album& album, ITutorialContext&) {
  return {.targets = {album.PrizeCurrencyWidget()}, .isFinalReward = true};
}
Explained PacksOfAlbum(Album& album, ITutorialContext&) {
  for (auto* const button : album.GetNode().FindAllInChildren<Button>()) {
    if (button->GetNode().GetName() == "BTN_JigsawPuzzle") return Press(*button);
  }
  throw std::runtime_error("The album has no way to the packs");
}
Explained FirstPuzzlePack(AlbumPacks& packs, ITutorialContext& context) {
  const auto stock = context.Services().Get<JigsawPuzzleService>()->Inventory().GetNonEmptyPacks();
  Node* const pack = stock.empty() ? nullptr : packs.GetPackButton(stock[0].SettingsId);
  if (!pack) throw std::runtime_error("There is no pack to open");
  return {{*pack}, pack->FindInChildren<Button>()};
}

Explained Nothing(City&, ITutorialContext&) { return {}; }
Explained PacksOfCity(City& city, ITutorialContext&) { return Press(city.m_BlueprintPacksButton); }
// Who was interrupted after he had opened it has none.
Explained FirstCityPack(CityPacks& packs, ITutorialContext& context) {
  const auto settings = context.Settings().Get<CityBlueprintSettings>();
  Button* const pack = packs.GetPackButton(settings->TutorialPack);
  const bool isThere = context.Services().Get<CityBlueprintPackInventoryService>()->GetPackCount(
                           settings->TutorialPack) > 0;
  if (!isThere) return {.isOver = true};
  if (!pack) throw std::runtime_error("There is no pack to open");
  return Press(*pack);
}
Explained FirstPlot(City& city, ITutorialContext&) {
  auto* const plot = city.GetTutorialBuildingButton();
  if (!plot) throw std::runtime_error("There is no first house");
  return Press(plot->m_BuyButton);
}
Explained Price(City& city, ITutorialContext&) {
  const auto& panel = city.m_BuildingInfoPanel;
  return {.targets = {panel->GetNode()},
          .button = panel->m_BuildingPurchaseConfirmButton,
          .isPart = true};
}
Explained Rooms(Building& building, ITutorialContext&) {
  return {{building.m_TopBarWidget->GetNode()}};
}
Explained WayOut(Building& building, ITutorialContext&) { return Press(building.m_CloseButton); }
Explained Till(City& city, ITutorialContext&) {
  return {{city.m_CityIncomeWidget->GetNode(), city.m_TopBarWidget->m_CityIncomeWidget}};
}

Task<> FinishPuzzles(Ref<Screen>, Ref<ITutorialContext> context, engine::CancellationToken) {
  context->Services().Get<JigsawPuzzleService>()->MarkTutorialAsCompleted();
  return {};
}
Task<> WaitForHouse(Ref<Screen> screen, Ref<ITutorialContext>,
                    engine::CancellationToken cancellation) {
  const Ref<CityBlueprintsBuildingInfoPanelWidget> panel =
      dynamic_cast<City&>(*screen).m_BuildingInfoPanel;
  return engine::Until([panel] { return !panel || !panel->IsBuildingUnlockAnimationRunning(); },
                       cancellation);
}
Task<> FinishCity(Ref<Screen>, Ref<ITutorialContext> context, engine::CancellationToken) {
  context->Services().Get<CityBlueprintPacksService>()->MarkTutorialAsCompleted();
  return {};
}

const ScreenStep kSteps[] = {
    {"MiniGame", HubMenuScreen::ID, Taps::OnTarget, &FindOn<HubMenuScreen, &ReadyMiniGame>},

    {"AlbumPictures", Album::ID, Taps::Anywhere, &FindOn<Album, &Pictures>, nullptr, true},
    {"AlbumPrize", Album::ID, Taps::Anywhere, &FindOn<Album, &Prize>},
    {"AlbumPacks", Album::ID, Taps::OnTarget, &FindOn<Album, &PacksOfAlbum>},
    {"OpenPuzzlePack", AlbumPacks::ID, Taps::OnTarget, &FindOn<AlbumPacks, &FirstPuzzlePack>,
     &FinishPuzzles},

    {"CityGreeting", City::ID, Taps::Anywhere, &FindOn<City, &Nothing>, nullptr, true},
    {"CityPacks", City::ID, Taps::Anywhere, &FindOn<City, &PacksOfCity>},
    {"OpenCityPack", CityPacks::ID, Taps::Anywhere, &FindOn<CityPacks, &FirstCityPack>},
    {"FirstPlot", City::ID, Taps::Anywhere, &FindOn<City, &FirstPlot>},
    {"BuyHouse", City::ID, Taps::Anywhere, &FindOn<City, &Price>, &WaitForHouse},
    {"Rooms", Building::ID, Taps::Anywhere, &FindOn<Building, &Rooms>, nullptr, true},
    {"WayOut", Building::ID, Taps::Anywhere, &FindOn<Building, &WayOut>},
    {"CityTill", City::ID, Taps::Anywhere, &FindOn<City, &Till>, &FinishCity},
};

}  // namespace

ENGINE_DESCRIBE(ScreenTutorialStep) {
  GuideTutorialStep::DescribeTo(fields);
  fields.Add("Name", m_Name);
}

Task<> ScreenTutorialStep::StartAsync(engine::CancellationToken cancellation) {
  const auto* const step = std::ranges::find(kSteps, m_Name, &ScreenStep::name);
  if (step == std::end(kSteps)) throw std::runtime_error("There is no step " + m_Name);
  Ref<Screen> screen;
  Explained explained;
  {
    const BackActionOff noWayBack(Holder());
    screen = co_await WaitForTop(step->screen, cancellation);
    if (!Overlay().GetNode().IsActive()) {
      // Until then things on it move.
      const InputBlockingTicket noTaps = Holder()->GetInputBlockingTicket();
      co_await engine::Delay(kScreenFadesIn, cancellation);
    }
    explained = step->find(*screen, *Context());
    if (explained.isOver) co_return;
    co_await Tell(explained.targets, cancellation);
    Overlay().SetFinalArrowActive(explained.isFinalReward);
    if (explained.isPart) {
      Overlay().WithClickGuide(explained.button->GetNode());
    } else if (explained.button) {
      Overlay().WithClickGuide();
    }
    if (step->taps == Taps::OnTarget) {
      co_await Overlay().WaitForTargetClick(cancellation);
    } else {
      // Beside the hand that taps a button it would only confuse.
      Overlay().ShowClickAnywhereLabel(!explained.button);
      co_await Overlay().WaitForAnyClick(cancellation);
    }
    if (step->staysDark) {
      co_await Overlay().HideBubble(cancellation);
    } else {
      co_await Overlay().FadeOut(cancellation);
    }
    // What the press opens may switch the back key off itself.
  }
  if (explained.button) explained.button->Click();
  if (step->afterPress) co_await step->afterPress(screen, Context(), cancellation);
}

}  // namespace velmora
