#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/object/Ref.h"
#include "engine/scene/Component.h"

namespace velmora {

// Drives cars around the blocks of the city, or lets people walk there. They become children of its
// node. All on a circle are equally fast, so they never meet.
class CityTraffic final : public engine::Component {
  ENGINE_TYPE(CityTraffic)
 public:
  // So many are on their way. New ones drive in; the first call fills the streets at once.
  void SetCount(int count);

 private:
  // As one sees them: right and down, right and up, left and up, left and down.
  using Looks = std::array<std::shared_ptr<engine::Sprite>, 4>;
  struct Traveller {
    engine::Ref<engine::Node> node;
    Looks looks;
    int circle = 0;
    float place = 0;  // in blocks from the beginning of the circle
  };

  void OnFrame() override;
  void Add(bool isNew);
  void Place(const Traveller& traveller) const;

  std::vector<std::string> m_Kinds;                  // names of pictures
  bool m_HasWays = true;                             // each kind has four, such as "red-right"
  std::vector<std::vector<engine::Vec2>> m_Circles;  // the corners of the blocks on the way
  float m_SecondsPerBlock = 4;
  float m_Hop = 0;  // how high those go who walk

  std::vector<Traveller> m_Travellers;
};

}  // namespace velmora
