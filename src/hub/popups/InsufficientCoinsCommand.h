#pragma once

#include "economy/offers/OfferFlow.h"
#include "economy/offers/OfferService.h"
#include "framework/commands/Command.h"
#include "framework/screens/ScreenHolderStack.h"
#include "meta/gifts/AdChestsService.h"
#include "meta/gifts/PiggyBankService.h"
#include "meta/minigames/MiniGameOfferService.h"
#include "slots/outcome/GeneralSlotSettings.h"

namespace velmora {

// Helps who can't pay a spin: shows the first of the offers in the settings' order that has
// something to offer. It ends at once, so that a purchase made there can run.
class InsufficientCoinsCommand final : public Command, public IInitializeWithContext<IContext> {
 public:
  InsufficientCoinsCommand(int priority, std::vector<HashString> categories)
      : Command(priority, std::move(categories)) {
    AsRepeatable();
  }
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  void OnExecute() override;
  engine::Task<> ShowOffers();
  // Ends when the player has left it; false when there was nothing to show.
  engine::Task<bool> Show(InsufficientCoinsOfferType offer);
  engine::Task<bool> ShowProducts();
  engine::Task<bool> ShowOfferOrPiggy();

  engine::Ref<GeneralSlotSettings> m_Settings;
  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<AdChestsService> m_AdChestsService;
  engine::Ref<PiggyBankService> m_PiggyBank;
  engine::Ref<MiniGameOfferService> m_MiniGameOffers;
  engine::Ref<OfferService> m_OfferService;
  engine::Ref<OfferFlow> m_OfferFlow;
};

}  // namespace velmora
