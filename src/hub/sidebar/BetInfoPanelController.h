#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/screens/ProgressBarWidget.h"
#include "meta/packs/IPackGame.h"
#include "meta/packs/PackWidget.h"
#include "services/screens/NotificationPanelController.h"
#include "slots/runtime/IBetsHandler.h"
#include "slots/runtime/ISlot.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

class PlayerBetsService;
class PlayerBetsUnlockService;
struct BetUnlockEventHandlerData;

// Tells which packs the bet can bring, and how likely: a panel that its button opens, and that
// comes by itself when the bet changes. Until the first pack of any game has dropped there is
// nothing.
class BetInfoPanelController final : public ScreenWidget,
                                     public IInitializeWithContext<ISlotContext>,
                                     public IBetChangedListener,
                                     public ISlotSpinListeners {
  ENGINE_TYPE(BetInfoPanelController)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;

  // A first pack has dropped, perhaps.
  void RefreshBetInfoPanelButton();

  // For tutorials: shows these games, whether they have dropped anything or not, until HidePanel.
  void ShowTutorialPanel(const std::vector<std::string_view>& packGames);
  void PlayPanelAudioAction() const;
  engine::Node& GetPanel() const { return m_CloseButton->GetNode(); }
  void HidePanel();

  void OnBetChanged(const CurrencyValue& newBet, bool automaticMaxBet) override;
  void OnBetActiveChanged(bool) override {}
  void OnSpin(const ISlotRuntimeData& slotData, std::int64_t maxUnlockedBet) override;

 private:
  struct Column {
    std::string PackGame;
    engine::Ref<engine::Node> Packs;
    engine::Ref<IPackGame> game;  // may be missing
    bool IsOn() const {
      return game && game->IsEnabled() && game->HasPackDropped() && !game->IsComplete();
    }
    void DescribeTo(engine::Fields& fields);
  };

  void OnShow(bool isOnTop) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;
  void OnBetInfoPanelClicked();
  void OnBetUnlocked(const BetUnlockEventHandlerData& data);
  bool IsAnyDroppableActive() const;
  void SetDropChance();
  void ShowPanel(bool isNewBet, std::optional<float> seconds = {});

  std::vector<Column> m_Columns;
  engine::Ref<NotificationPanelController> m_NotificationPanelController;
  engine::Ref<engine::Button> m_BetInfoPanelButton;
  engine::Ref<engine::Button> m_CloseButton;
  engine::Ref<engine::Node> m_BetUnlockedPanel;
  std::vector<engine::Ref<engine::Label>> m_DropChances;  // on the button and on the panel
  engine::Ref<ProgressBarWidget> m_DropProgressbar;
  float m_InfoPanelShowDuration = 10;
  AudioActionSettingsId m_TutorialPanelShow;

  engine::Ref<ISlotContext> m_Context;
  engine::Ref<PlayerBetsService> m_PlayerBetsService;
  engine::Ref<PlayerBetsUnlockService> m_PlayerBetsUnlockService;
  int m_SpinsToHide = 0;
  bool m_WasShown = false;
};

}  // namespace velmora
