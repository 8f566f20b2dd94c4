#include "framework/visuals/skinned/SkinnedSprite.h"

#include <algorithm>

#include "engine/data/AssetStore.h"
#include "engine/draw/Sprite.h"

namespace velmora {

ENGINE_DESCRIBE(SkinnedSprite) {
  fields.Add("Picture", Picture);
  fields.Add("Vertices", Vertices);
  fields.Add("Triangles", Triangles);
  fields.Add("Weights", Weights);
  fields.Add("Bones", Bones);
}

void SpriteBone::DescribeTo(engine::Fields& fields) {
  fields.Add("Parent", Parent);
  fields.Add("Position", Position);
  fields.Add("Angle", Angle);
}

void BoneWeight::DescribeTo(engine::Fields& fields) {
  fields.Add("Bone", Bone);
  fields.Add("Weight", Weight);
}

std::shared_ptr<SkinnedSprite> SkinnedSprite::FindByName(const std::string& name) {
  return engine::AssetStore::Main().Load<SkinnedSprite>("skinned/" + name);
}

std::string SkinnedSprite::FindFault() const {
  if (!Picture) return "It has no picture.";
  if (Triangles.empty() || Triangles.size() % 3 != 0) return "Sprite has no triangulation.";
  if (std::ranges::max(Triangles) >= Vertices.size()) return "A triangle names a missing vertex.";
  if (Weights.empty()) return "Sprite has no blend-weight channel (is it not skinned?).";
  if (Weights.size() != Vertices.size()) {
    return "The number of bone weights does not match the number of vertices.";
  }
  if (Bones.empty()) return "Sprite has no skeleton (its bone list is empty).";
  const int count = int(Bones.size());
  for (const auto& weights : Weights) {
    for (const BoneWeight& weight : weights) {
      if (weight.Bone < 0 || weight.Bone >= count) return "A weight names a missing bone.";
    }
  }
  if (std::ranges::any_of(Bones, [&](const SpriteBone& bone) { return bone.Parent >= count; })) {
    return "A bone names a missing parent.";
  }
  if (BonesInOrder().size() != Bones.size()) return "Some bones are their own ancestors.";
  return {};
}

std::vector<int> SkinnedSprite::BonesInOrder() const {
  std::vector<int> order;
  const auto add = [&](auto isNext) {
    for (int bone = 0; bone < int(Bones.size()); ++bone) {
      if (isNext(Bones[size_t(bone)].Parent)) order.push_back(bone);
    }
  };
  add([](int parent) { return parent < 0; });
  for (size_t done = 0; done < order.size(); ++done) {
    add([parent = order[done]](int other) { return other == parent; });
  }
  return order;
}

}  // namespace velmora
