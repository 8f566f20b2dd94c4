#pragma once

#include "economy/offers/OfferFlow.h"
#include "economy/offers/OfferScreens.h"
#include "framework/commands/Command.h"
#include "framework/screens/ScreenHolderStack.h"
#include "meta/gifts/PiggyBankService.h"
#include "slots/outcome/GeneralSlotSettings.h"
#include "slots/runtime/SlotStateAwaiter.h"

// For the rules that decide when offers show.
namespace velmora {

std::shared_ptr<ICondition> MayBringNews();
// Every offer that comes unasked needs it: one that may not show would still drop what waits
// behind.
std::shared_ptr<ICondition> MayInterrupt();
// For the question how the game is, which comes while the player is happy.
std::shared_ptr<ICondition> HaveOffersRested();
std::shared_ptr<ICondition> IsAnyOffersActive();
std::shared_ptr<ICondition> IsOffersLevelMilestone();
std::shared_ptr<ICondition> ShowedOfferOnCurrentLevel(bool value);
std::shared_ptr<ICondition> IsHotDealOfferActiveCondition(bool value);
// The piggy bank is full, and has not shown by itself since then.
std::shared_ptr<ICondition> IsFullPiggyUnseen();
// Whether the settings want it at the player's level, and it has not shown there yet.
std::shared_ptr<ICondition> CanShowOfferOnLevelUpCondition(SpecialOfferType type);

// Offers something for money. It ends at once, so that a purchase made there can run; a slot waits
// until the offer is closed.
class OfferCommand : public Command, public IInitializeWithContext<IContext> {
 public:
  OfferCommand(int priority, std::string placement, std::vector<HashString> categories)
      : Command(priority, std::move(categories)), m_Placement(std::move(placement)) {
    AsRepeatable().AsBlocking();
  }
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 protected:
  // Ends when it is closed.
  virtual engine::Task<> Show(engine::Ref<IScreenHolder> holder) = 0;
  engine::Task<> ShowActiveOffers(engine::Ref<IScreenHolder> holder, int maxCount);
  engine::Task<> ShowPiggyBank(engine::Ref<IScreenHolder> holder);

  std::string m_Placement;
  engine::Ref<OfferService> m_OfferService;
  engine::Ref<PiggyBankService> m_PiggyBank;
  engine::Ref<GeneralSlotSettings> m_Settings;
  engine::Ref<SessionData> m_SessionData;
  engine::Ref<CommonUserData> m_CommonData;

 private:
  void OnExecute() override;
  engine::Task<> ShowWhileSlotWaits();

  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  engine::Ref<SlotStateAwaiter> m_SlotStateAwaiter;
  engine::Ref<OfferFlow> m_OfferFlow;
};

class ShowSpecialOfferCommand : public OfferCommand {
 public:
  using OfferCommand::OfferCommand;

 protected:
  engine::Task<> Show(engine::Ref<IScreenHolder> holder) override;
};

// The first showing starts the deal.
class ShowHotDealOfferCommand : public OfferCommand {
 public:
  using OfferCommand::OfferCommand;

 protected:
  engine::Task<> Show(engine::Ref<IScreenHolder> holder) override;
};

// The same once a level.
class ShowSpecialOfferOnLevelUpCommand final : public ShowSpecialOfferCommand {
 public:
  using ShowSpecialOfferCommand::ShowSpecialOfferCommand;

 private:
  engine::Task<> Show(engine::Ref<IScreenHolder> holder) override;
};
class ShowHotDealOfferOnLevelUpCommand final : public ShowHotDealOfferCommand {
 public:
  using ShowHotDealOfferCommand::ShowHotDealOfferCommand;

 private:
  engine::Task<> Show(engine::Ref<IScreenHolder> holder) override;
};

// Active offers, the most expensive first.
class ShowOffersCommand : public OfferCommand {
 public:
  ShowOffersCommand(int priority, std::string placement, std::vector<HashString> categories,
                    int maxCount)
      : OfferCommand(priority, std::move(placement), std::move(categories)), m_MaxCount(maxCount) {}

 protected:
  engine::Task<> Show(engine::Ref<IScreenHolder> holder) override {
    return ShowActiveOffers(holder, m_MaxCount);
  }

  int m_MaxCount;
};
// A full piggy bank is one of them, and comes first.
class ShowPiggyOrOffersCommand final : public ShowOffersCommand {
 public:
  using ShowOffersCommand::ShowOffersCommand;

 protected:
  engine::Task<> Show(engine::Ref<IScreenHolder> holder) override;
};
// Opens the next offer that is due first, or an older one would show at each level.
class ShowOffersOnLevelCommand final : public ShowOffersCommand {
 public:
  using ShowOffersCommand::ShowOffersCommand;

 private:
  engine::Task<> Show(engine::Ref<IScreenHolder> holder) override;
};

class ShowPiggyOnFullCommand final : public OfferCommand {
 public:
  using OfferCommand::OfferCommand;

 private:
  engine::Task<> Show(engine::Ref<IScreenHolder> holder) override { return ShowPiggyBank(holder); }
};

// Opens the next offer that is due, and shows it.
class TryActivateAndShowOfferCommandOnLevel final : public OfferCommand {
 public:
  using OfferCommand::OfferCommand;

 private:
  engine::Task<> Show(engine::Ref<IScreenHolder> holder) override;
};

}  // namespace velmora
