#pragma once

#include "economy/offers/OfferFlow.h"
#include "framework/screens/IScreenHolder.h"
#include "meta/minigames/MiniGamesService.h"

namespace velmora {

// Decides which offer follows a mini game, and where one helps.
class MiniGameOfferService final : public engine::Object, public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // The player has left it.
  void OnLeft(const MiniGamePlay& play, engine::Ref<IScreenHolder> holder);
  // For who has run out of coins: the game that is ready, or the last one for an ad. Ends when the
  // player has left it; false when there is none.
  engine::Task<bool> Help(engine::Ref<IScreenHolder> holder, std::string placement);

 private:
  engine::Task<> OfferPaidGame(MiniGameSettingsId game, engine::Ref<IScreenHolder> holder);

  engine::Ref<MiniGamesService> m_MiniGamesService;
  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<OfferFlow> m_OfferFlow;
};

}  // namespace velmora
