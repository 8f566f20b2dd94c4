#pragma once

#include "engine/canvas/Image.h"
#include "engine/draw/IDrawsPictures.h"
#include "engine/motion/Sequence.h"
#include "engine/particles/ParticleSystem.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "meta/packs/PackGameIconWidget.h"

namespace velmora {

// Lets a pack that has dropped fly to the icon of its game, which then counts it. Its node stands
// where packs appear. The pack lies in the stock before, and nothing waits for the flight.
class PackDropAnimator final : public ScreenWidget,
                               public engine::IDrawsPictures,
                               public IInitializeWithContext<IContext> {
  ENGINE_TYPE(PackDropAnimator)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  std::vector<std::shared_ptr<engine::Sprite>> GetPictures() const override { return m_Pictures; }

  // Until it has arrived. One flies at a time: while it does, others are only counted. Who has seen
  // it already says where in the world: it flies from there.
  engine::Task<> PlayDropPack(PackSettingsId pack, std::optional<engine::Vec3> seenAt = {});

 private:
  void OnPackDroppedDuringSpin(const PackSettingsId& pack) { engine::Forget(PlayDropPack(pack)); }
  engine::Sequence MakeFlight(const engine::Ref<PackGameIconWidget>& icon,
                              std::optional<engine::Vec3> seenAt);

  std::vector<engine::Ref<PackGameIconWidget>> m_Icons;
  engine::Ref<engine::Node> m_Pack;
  engine::Ref<engine::Image> m_PackImage;
  engine::Ref<engine::Image> m_Light;                  // around it, in its colour
  engine::Ref<engine::ParticleSystem> m_DropParticle;  // the same
  AudioActionSettingsId m_DropStartAudioActionId;
  AudioActionSettingsId m_FlightAudioActionId;
  AudioActionSettingsId m_DropAttractedAudioActionId;

  std::vector<engine::Ref<PackGameService>> m_Games;
  // Of all packs. Held, or their memory would be freed before the first one drops.
  std::vector<std::shared_ptr<engine::Sprite>> m_Pictures;
  engine::Tween m_Flight;
};

}  // namespace velmora
