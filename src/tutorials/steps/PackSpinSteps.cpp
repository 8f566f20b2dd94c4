#include "tutorials/steps/PackSpinSteps.h"

#include <algorithm>

#include "economy/levels/LevelInfoPanels.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "framework/services/Locator.h"
#include "hub/games/HubGameModuleSettingsCollection.h"
#include "hub/sidebar/BetInfoPanelController.h"
#include "hub/sidebar/SideBarWidget.h"
#include "meta/packs/PackDropAnimator.h"
#include "services/ChannelId.h"
#include "services/delivery/AssetDeliveryGameBundleAssetProvider.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/screens/SimpleSlotScreen.h"

namespace velmora {

using engine::CancellationToken;
using engine::Ref;
using engine::Task;
using Input = SlotChannelChannelId::Input;

namespace {

constexpr double kLongestSpin = 20;  // seconds

// The panel that tells which packs the bet can bring, open for as long as this lives.
class OpenBetInfo {
 public:
  OpenBetInfo(Ref<BetInfoPanelController> panel, const std::string& game) : m_Panel(panel) {
    m_Panel->ShowTutorialPanel({game});
  }
  ~OpenBetInfo() {
    if (m_Panel) m_Panel->HidePanel();
  }
  OpenBetInfo(const OpenBetInfo&) = delete;

 private:
  Ref<BetInfoPanelController> m_Panel;
};

}  // namespace

void PackGameStep::DescribeTo(engine::Fields& fields) {
  GuideTutorialStep::DescribeTo(fields);
  fields.Add("PackGame", m_PackGame);
}

Ref<PackGameService> PackGameStep::Game() const {
  const auto games = Context()->Services().GetAll<PackGameService>();
  const auto game = std::ranges::find(games, m_PackGame, &PackGameService::GetPackGameName);
  if (game == games.end()) throw std::runtime_error("There is no game " + m_PackGame);
  return *game;
}

bool PackGameStep::IsSlotOnTop() const {
  const Ref<IScreenHolder> holder = Holder();
  return holder && holder->GetOnTop<SimpleSlotScreen>();
}

engine::Node& PackGameStep::SlotScreen() const {
  const Ref<IScreenHolder> holder = Holder();
  const auto screen = holder ? holder->GetOnStack<SimpleSlotScreen>() : Ref<SimpleSlotScreen>();
  if (!screen) throw std::runtime_error("Game screen is null");
  return screen->GetNode();
}

ENGINE_DESCRIBE(PackSpinTutorialStep) {
  PackGameStep::DescribeTo(fields);
  fields.Add("SecondDialog", m_SecondDialog);
}

Task<> PackSpinTutorialStep::StartAsync(CancellationToken cancellation) {
  const auto spinHandle = SlotScreen().Find<SimpleSlotScreen>()->GetSpinHandle();
  spinHandle->SetAutoSpin(false);
  spinHandle->SetSpinHandle({});  // which shows it
  // The reels still turn. Before the slot rests no other game can be opened from it.
  Messages().Subscribe(Input::IDLE_STATE_ENTERED, *this, &PackSpinTutorialStep::OnIdle);
  const auto rests = [this, left = kLongestSpin]() mutable {
    // The player may have opened another screen meanwhile. Below that the slot stands still.
    if (!IsSlotOnTop()) return false;
    left -= engine::GameClock().DeltaTime();
    // The level of the spin before may still be shown, which the veil would hide.
    const auto* const levels = SlotScreen().FindInChildren<LevelInfoPanels>();
    return (m_IsIdle && !(levels && levels->IsLevelUpShown())) || left <= 0;
  };
  co_await engine::Until(rests, cancellation);
  engine::Node& slot = SlotScreen();
  const BackActionOff noWayBack(Holder());
  const auto* const sideBar = slot.FindInChildren<SideBarWidget>();
  const Ref<BetInfoPanelController> betInfo = slot.FindInChildren<BetInfoPanelController>();
  const Ref<PackDropAnimator> drop = slot.FindInChildren<PackDropAnimator>();
  if (!sideBar || !betInfo || !drop) throw std::runtime_error("The slot has no place for packs");

  const auto games = Context()->Settings().Get<MetaGameModuleSettingsCollection>();
  const PackSettingsId pack =
      Game()->GiveFirstPack(games->TutorialType == MetaGameTutorialType::Short);

  Overlay().ShowPack(*pack.GetSettings());
  co_await Tell({}, cancellation);
  Overlay().ShowClickAnywhereLabel(true);
  co_await Overlay().WaitForAnyClick(cancellation);
  Overlay().ShowClickAnywhereLabel(false);
  co_await Overlay().HideBubble(cancellation);
  {
    const OpenBetInfo open(betInfo, GameName());
    betInfo->PlayPanelAudioAction();
    co_await Tell({betInfo->GetPanel()}, m_SecondDialog, cancellation);
    co_await Overlay().WaitForClaim(cancellation);
  }
  if (!drop) co_return;
  slot.FindInChildren<SideBarWidget>()->AnimateButtonShow(GameName());
  betInfo->RefreshBetInfoPanelButton();
  // It leaves his hand while he goes.
  const Task<> flight = drop->PlayDropPack(pack, Overlay().PackPlace());
  co_await Overlay().FadeOut(cancellation);
  Overlay().HidePack();
  co_await engine::WaitFor(flight, cancellation);
}

ENGINE_DESCRIBE(PackButtonClickTutorialStep) { PackGameStep::DescribeTo(fields); }

Task<> PackButtonClickTutorialStep::StartAsync(CancellationToken cancellation) {
  constexpr int kAttempts = 3;  // to download the game
  // The player may have opened the shop while his pack flew.
  co_await engine::Until([this] { return IsSlotOnTop(); }, cancellation);
  const BackActionOff noWayBack(Holder());
  const Ref<engine::Node> button =
      SlotScreen().FindInChildren<SideBarWidget>()->GetButton(GameName());
  if (!button) throw std::runtime_error("The side bar has no button for " + GameName());
  const auto* const thumbnail = button->FindInChildren<GameThumbnailWidget>();
  const auto game = thumbnail ? thumbnail->Game() : nullptr;
  for (int attempt = 0; attempt < kAttempts; ++attempt) {
    co_await Tell({button}, cancellation);
    Overlay().WithClickGuide();
    co_await Overlay().WaitForTargetClick(cancellation);
    co_await Overlay().FadeOut(cancellation);
    if (!button) throw engine::Cancelled();
    if (!game || game->IsReadyToLoad()) break;
    button->Find<engine::Button>()->Click();
    co_await engine::Until([game] { return !game->AssetProvider().IsLoading(); }, cancellation);
    if (game->IsReadyToLoad()) break;
  }
  m_HasRun = true;
  if (button) button->Find<engine::Button>()->Click();
}

void PackButtonClickTutorialStep::OnTutorialFinished() {
  if (m_HasRun && GameName() == "Puzzles") Messages().Publish(ChannelId::ON_META_SHOW_FROM_SLOT);
}

}  // namespace velmora
