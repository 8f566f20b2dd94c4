#include "hub/popups/PackFeatureUnlockCommand.h"

#include "hub/sidebar/BetInfoPanelController.h"
#include "hub/sidebar/SideBarWidget.h"
#include "meta/packs/PackDropAnimator.h"
#include "slots/screens/SimpleSlotScreen.h"

namespace velmora {

engine::Task<> PackFeatureUnlockCommand::Unlock() {
  const auto holder = m_ScreenHolderLocator->GetScreenHolder();
  const auto top = holder ? holder->GetTopOnStack() : engine::Ref<Screen>();
  const auto* screen = dynamic_cast<SimpleSlotScreen*>(top.Get());
  if (!screen) {
    engine::LogError("Game screen is null");
    co_return;
  }
  m_OfferFlow->OnInterruption();
  engine::Node& node = screen->GetNode();
  node.FindInChildren<SideBarWidget>()->AnimateButtonShow(m_Game->GetPackGameName());
  const PackSettingsId pack = m_Game->GiveFirstPack();
  node.FindInChildren<BetInfoPanelController>()->RefreshBetInfoPanelButton();
  co_await node.FindInChildren<PackDropAnimator>()->PlayDropPack(pack);
}

}  // namespace velmora
