#pragma once

#include "economy/offers/OfferFlow.h"
#include "framework/commands/Command.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/services/Locator.h"
#include "meta/packs/PackGameService.h"

namespace velmora {

// Lets the player find a game around the slots: its button comes to the side bar, and its first
// pack flies there. The slot waits that long. Each game derives its own.
class PackFeatureUnlockCommand : public Command, public IInitializeWithContext<IContext> {
 public:
  PackFeatureUnlockCommand(int priority, std::vector<HashString> categories)
      : Command(priority, std::move(categories)) {
    AsRepeatable().AsBlocking();
  }
  void Initialize(engine::Ref<IContext> context) override {
    m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
    m_OfferFlow = context->Services().Get<OfferFlow>();
    m_Game = FindGame(context->Services());
  }
  void DeInitialize() override {}

 private:
  virtual engine::Ref<PackGameService> FindGame(ILocator& services) const = 0;
  void OnExecute() override { FinishAfter(Unlock()); }
  engine::Task<> Unlock();

  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  engine::Ref<OfferFlow> m_OfferFlow;
  engine::Ref<PackGameService> m_Game;
};

}  // namespace velmora
