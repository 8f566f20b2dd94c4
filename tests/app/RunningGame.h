#pragma once

#include "economy/offers/OfferFlow.h"
#include "economy/offers/OfferService.h"
#include "engine/data/Preferences.h"
#include "engine/net/Http.h"
#include "engine/program/Program.h"
#include "engine/program/StepScript.h"
#include "engine/scene/SceneManager.h"
#include "engine/task/ThreadPool.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "hub/games/HubGameModuleSettingsCollection.h"
#include "hub/lobby/HubMenuScreen.h"
#include "hub/MainScene.h"
#include "hub/MainScreenHolder.h"
#include "slots/outcome/SlotModuleSetting.h"
#include "slots/reels/SimpleSlotWidget.h"
#include "slots/runtime/scripted/ScriptedWinService.h"
#include "slots/runtime/SimpleSlot.h"
#include "slots/screens/SimpleSlotScene.h"

namespace velmora {

// The whole game within a test or a benchmark, from the lobby on. It draws only what it is asked
// to, unless it `drawsAll`.
class RunningGame {
 public:
  explicit RunningGame(int width = 480, int height = 270, bool drawsAll = false)
      : program({.window = {.width = width, .height = height, .offscreen = true},
                 .isScripted = true,
                 .drawsAll = drawsAll}) {
    engine::Scenes().Load("first");
    Do("drag 240 135 240 135\nsee HubMenuScreen");  // the tap hurries the logo
    // Who wants no guide gets the first packs without one, too.
    if (engine::PlayerPreferences().GetInt("TUTORIAL_SEEN_KEY") != 0) {
      BaseSettingsManager::Get<MetaGameModuleSettingsCollection>()->TutorialType =
          MetaGameTutorialType::None;
    }
    ClosePopups();
  }

  void Do(std::string_view steps) { engine::StepScript(program, steps).Run(); }
  // Its offers count as shown.
  void SetLevel(int level) {
    ILocator& services = LobbyServices();
    services.Get<LevelProgressService>()->SetLevel(level);
    const auto offers = services.Get<OfferService>();
    while (offers->IsLevelMilestone()) offers->ActivateNextOffer();
    services.Get<OfferService>()->SetShown();
  }
  // What the player has not asked for may come again at once.
  void EndRest() {
    for (int spin = 0; spin < 100; ++spin) Get<OfferFlow>()->OnSpin(0);
  }
  // Gifts and offers that greet the player in the lobby.
  void ClosePopups() {
    Do("wait 1.5");
    const auto holder = engine::Scenes().FindComponent<MainScreenHolder>();
    for (int i = 0; i < 10 && !dynamic_cast<HubMenuScreen*>(holder->GetTopOnStack().Get()); ++i) {
      Do("key Escape\nwait 1.5");
    }
  }
  void EnterSlot(std::string_view name) {
    OpenSlot(name);
    Do("until Spin\nwait 2");
  }
  // A game may begin there at once.
  void OpenSlot(std::string_view name) {
    ClosePopups();
    const std::string tap = fmt::format("until {0}\nwait 1\ntap {0}\nwait 2", name);
    Do(tap);
    // The first tap may have downloaded it.
    if (!engine::Scenes().FindComponent<SimpleSlotScene>()) Do(tap);
    Do("see Spin\nwait 1");
  }
  // False once the program has ended.
  bool Frame(double seconds = 1.0 / 60) {
    engine::FinishPoolWork();  // in real time files and answers take a frame or two
    engine::FinishTransfers();
    return program.Step(seconds);
  }

  // Of the slot that the player is in, else of the lobby.
  template <typename T>
  engine::Ref<T> Get() {
    const auto* slot = engine::Scenes().FindComponent<SimpleSlotScene>();
    return (slot ? slot->GetSceneContext()->Services() : LobbyServices()).template Get<T>();
  }
  // All spins of this visit. No feature game begins by itself either.
  void SetWins(WinMultiplier win) {
    for (const auto& feature : BaseSettingsManager::GetAll<SlotModuleSetting>()) {
      feature->BrainFeatureSetups.clear();
    }
    m_Wins->slot = Get<SimpleSlot>();
    m_Wins->slot->UnRegisterPreProcessor(*Get<ScriptedWinService>());
    m_Wins->win.multiplier = win;
    m_Wins->slot->RegisterPreProcessor(*m_Wins);
  }
  template <typename State>
  bool IsIn() {
    const IState* state = Get<SimpleSlot>()->StateMachine().CurrentState().get();
    return dynamic_cast<const State*>(state) != nullptr;
  }

 private:
  static ILocator& LobbyServices() {
    const auto* lobby = engine::Scenes().FindComponent<MainScene>(engine::Search::All);
    return lobby->GetSceneContext()->Services();
  }

  struct Wins final : engine::Object, ISlotSpinPreProcessor {
    void PreProcessSpin() override { slot->Activate(win); }
    engine::Ref<SimpleSlot> slot;
    WinTypeMultiplier win;
  };
  std::shared_ptr<Wins> m_Wins = engine::Make<Wins>();

 public:
  struct Settings {
    ~Settings() { BaseSettingsManager::Unload(); }
  } settings;  // outlive the program
  engine::Program program;
};

}  // namespace velmora
