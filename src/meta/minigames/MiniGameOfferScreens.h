#pragma once

#include "economy/offers/OfferScreenBase.h"
#include "meta/minigames/MiniGamesService.h"

namespace velmora {

// After a free game: the same with more turns and richer prizes, for money.
class MiniGamePaidWheelOfferScreen final : public OfferScreenBase<MiniGamePaidWheelOfferScreen> {
  ENGINE_TYPE(MiniGamePaidWheelOfferScreen)
};
class MiniGamePaidPachinkoOfferScreen final
    : public OfferScreenBase<MiniGamePaidPachinkoOfferScreen> {
  ENGINE_TYPE(MiniGamePaidPachinkoOfferScreen)
};

struct MiniGameAdOfferScreenData {
  std::string Placement;
};

// Offers the last game once more, for an ad. After that it tells when the next one comes.
class MiniGameAdOfferScreen final
    : public AnimatedScreenView<MiniGameAdOfferScreen, MiniGameAdOfferScreenData>,
      public IInitializeWithContext<IContext> {
  ENGINE_TYPE(MiniGameAdOfferScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  engine::Task<> OnSetupBeforeShow(MiniGameAdOfferScreenData data) override;
  void OnUpdate(float time, bool isTopScreen) override;
  void Play();
  void ShowGame(std::shared_ptr<MiniGamePlay> play);

  engine::Ref<engine::Image> m_Picture;
  engine::Ref<engine::Label> m_Text;
  engine::Ref<engine::Button> m_PlayButton;

  std::string m_Placement;
  bool m_IsPlaying = false;  // the ad
  bool m_HasPlayed = false;  // and the game comes
  engine::Ref<MiniGamesService> m_MiniGamesService;
};

}  // namespace velmora
