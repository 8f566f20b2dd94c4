#pragma once

#include <optional>
#include <vector>

#include "engine/canvas/Graphic.h"
#include "engine/object/Ref.h"

namespace velmora {

class SkinnedSprite;

// How far a bone is from its rest, seen from itself.
struct BoneDelta {
  engine::Vec2 position;
  float angle = 0;
  engine::Vec2 scale = {1, 1};

  engine::Matrix4 Matrix() const;
};

// Shows a SkinnedSprite and bends it each frame: by a node for each bone, or, without them, by what
// SetBoneLocalDelta was told. The picture fills the node's rectangle.
//
//   "SkinnedImageGraphic": {"m_SourceSprite": "flag", "m_BoneTargets": ["Pole", "Middle", "End"]}
class SkinnedImageGraphic final : public engine::Graphic {
  ENGINE_TYPE(SkinnedImageGraphic)
 public:
  enum class BoneDriver { DataDeltas, UITransforms };

  SkinnedImageGraphic() : Graphic(false) {}

  void SetSourceSprite(std::shared_ptr<SkinnedSprite> sprite);
  const std::shared_ptr<SkinnedSprite>& SourceSprite() const { return m_SourceSprite; }
  // 0 as long as there is nothing to show.
  int BoneCount() const { return int(m_Deltas.size()); }
  std::vector<int> GetBoneParentIds() const;

  // What names no bone is ignored.
  void SetBoneLocalDelta(int bone, const BoneDelta& delta);
  void ResetBoneLocalDelta(int bone) { SetBoneLocalDelta(bone, {}); }
  void ResetAllBoneDeltas();
  std::optional<BoneDelta> GetBoneLocalDelta(int bone) const;

  bool IsUITransformsMode() const { return m_BoneDriver == BoneDriver::UITransforms; }
  engine::Node* GetBoneTarget(int bone) const;

  engine::Vec2 GraphicLocalToSpritePoint(engine::Vec2 point) const;
  // From the picture into what the bone's delta counts in, for one who drags it.
  std::optional<engine::Matrix4> TryGetBoneDragMatrix(int bone) const;
  std::vector<engine::Vec3> TryGetBoneWorldPositions() const;

 private:
  void OnAwake() override { SetSourceSprite(m_SourceSprite); }
  void OnAfterFrame() override;
  void FillMesh(engine::Mesh& mesh, const engine::Rect& rect) override;
  engine::Texture* GetTexture() const override;

  bool HasBone(int bone) const { return bone >= 0 && bone < BoneCount(); }
  engine::Matrix4 SpriteToLocal() const;
  void PoseByDeltas();
  void PoseByTargets();

  std::shared_ptr<SkinnedSprite> m_SourceSprite;
  BoneDriver m_BoneDriver = BoneDriver::UITransforms;
  std::vector<engine::Ref<engine::Node>> m_BoneTargets;

  // For each bone.
  std::vector<int> m_Order;
  std::vector<engine::Matrix4> m_Rest;          // seen from its parent
  std::vector<engine::Matrix4> m_FromRestPose;  // undoes where it is at rest, seen from the picture
  std::vector<BoneDelta> m_Deltas;
  std::vector<engine::Matrix4> m_Pose;   // of this frame, seen from the picture
  std::vector<engine::Matrix4> m_Moves;  // what it does to the picture's corners
};

// Moves several of them, layers of one figure, by one skeleton.
class SkinnedSkeletonController final : public engine::Component {
  ENGINE_TYPE(SkinnedSkeletonController)
 public:
  SkinnedImageGraphic* FirstLayer() const;
  int BoneCount() const;
  bool IsUITransformsMode() const;
  engine::Node* GetBoneTarget(int bone) const;

  void SetBoneLocalDelta(int bone, const BoneDelta& delta);
  void ResetBoneLocalDelta(int bone) { SetBoneLocalDelta(bone, {}); }
  void ResetAllBoneDeltas();
  BoneDelta GetBoneLocalDelta(int bone) const;

 private:
  std::vector<engine::Ref<SkinnedImageGraphic>> m_Layers;
};

}  // namespace velmora
