#pragma once

#include "economy/CurrencyValue.h"
#include "engine/canvas/Label.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/visuals/TravelingEffectWidget.h"

namespace velmora {

// The seven pockets under a board of pins, and the prizes that fly out of them.
class PachinkoPockets final : public engine::Component {
  ENGINE_TYPE(PachinkoPockets)
 public:
  void Setup(const std::vector<CurrencyValue>& prizes);
  // Ends when it has arrived at the sum.
  engine::Task<> ShowPrize(int pocket);

 private:
  struct Pocket {
    engine::Ref<engine::Label> Text;
    engine::Ref<engine::Node> Light;  // shown anew with each ball
    engine::Ref<engine::Label> Prize;
    std::size_t rank = 0;  // among the prizes

    void DescribeTo(engine::Fields& fields);
  };

  std::vector<Pocket> m_Pockets;
  std::vector<engine::Ref<TravelingEffectWidget>> m_Flights;  // in turn
  std::vector<AudioActionSettingsId> m_Sounds;                // from the lowest prize on
  float m_PrizeSeconds = 0.85f;
  std::size_t m_FlightCount = 0;
};

}  // namespace velmora
