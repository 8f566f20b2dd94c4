#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "engine/math/Math.h"

namespace engine {
class Sprite;
}

namespace velmora {

// A bone, at rest, seen from its parent; -1 has none.
struct SpriteBone {
  int Parent = -1;
  engine::Vec2 Position;
  float Angle = 0;

  void DescribeTo(engine::Fields& fields);
};

struct BoneWeight {
  int Bone = 0;
  float Weight = 0;

  void DescribeTo(engine::Fields& fields);
};

// A picture with a skeleton: its triangles, and how much each of their corners follows which bones.
// Places are in the picture's pixels, seen from its pivot. Lies in content/skinned.
class SkinnedSprite final : public engine::Asset {
  ENGINE_TYPE(SkinnedSprite)
 public:
  static std::shared_ptr<SkinnedSprite> FindByName(const std::string& name);

  // Why it can't be shown; nothing if it can.
  std::string FindFault() const;
  // Parents before their children. Those in a circle are left out.
  std::vector<int> BonesInOrder() const;

  std::shared_ptr<engine::Sprite> Picture;
  std::vector<engine::Vec2> Vertices;
  std::vector<uint32_t> Triangles;
  std::vector<std::vector<BoneWeight>> Weights;  // a list for each corner
  std::vector<SpriteBone> Bones;
};

}  // namespace velmora
