#pragma once

#include "economy/rewards/ICheckedReward.h"
#include "economy/rewards/IPresentedReward.h"
#include "economy/rewards/IReward.h"
#include "meta/minigames/MiniGamesService.h"

namespace velmora {

// A paid mini game. Claiming it draws all its turns and pays them, so a purchase that arrives late
// needs nothing more; then the player sees it played.
class MiniGameReward final : public engine::Object,
                             public IReward,
                             public IClaimableReward,
                             public IPresentedReward,
                             public IInitializeWithContext<IContext> {
 public:
  explicit MiniGameReward(MiniGameSettingsId game) : m_Game(std::move(game)) {}
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  std::string Image() const override { return m_Game->Picture; }
  std::int64_t Count() const override { return m_Game->PaidTurns; }
  std::string Text() const override;  // the highest prize
  void Claim() override { m_Play = m_MiniGamesService->PlayPaid(m_Game); }
  engine::Task<> Present(engine::Ref<IScreenHolder> holder) override;

 private:
  MiniGameSettingsId m_Game;
  std::shared_ptr<MiniGamePlay> m_Play;
  engine::Ref<MiniGamesService> m_MiniGamesService;
};

class SerializedMiniGameReward final : public engine::Object,
                                       public ISerializedReward,
                                       public ICheckedReward {
  ENGINE_TYPE(SerializedMiniGameReward)
 public:
  std::shared_ptr<IReward> GetReward() const override {
    return engine::Make<MiniGameReward>(m_MiniGame);
  }
  bool IsSound() const override { return m_MiniGame.IsValid() && !m_MiniGame->FindFault(); }

 private:
  MiniGameSettingsId m_MiniGame;
};

}  // namespace velmora
