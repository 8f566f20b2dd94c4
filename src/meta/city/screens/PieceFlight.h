#pragma once

#include <array>
#include <functional>

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "meta/city/BlueprintPieces.h"

namespace velmora {

// Lets pieces fly over the screen, from and to a place for each rarity. Give it a node above all
// that they pass.
class PieceFlight final : public engine::Component {
  ENGINE_TYPE(PieceFlight)
 public:
  using Places = std::array<engine::Vec3, 5>;  // in the world

  // Few stand for many. Ends when the last one has arrived; each that does calls `arrived` with its
  // rarity.
  engine::Task<> Fly(BlueprintPieces pieces, Places from, Places to,
                     std::function<void(int)> arrived = {});

 private:
  float m_Size = 84;
  float m_Seconds = 0.45f;
  float m_Interval = 0.05f;
  int m_Most = 4;  // of a rarity
};

}  // namespace velmora
