#include "framework/visuals/skinned/SkinnedImageGraphic.h"

#include "engine/draw/Mesh.h"
#include "engine/draw/Sprite.h"
#include "engine/log/Log.h"
#include "engine/scene/Node.h"
#include "framework/visuals/skinned/SkinnedSprite.h"

namespace velmora {

using engine::Matrix4;
using engine::Node;
using engine::Quat;
using engine::Rect;
using engine::Vec2;
using engine::Vec3;

ENGINE_DESCRIBE(SkinnedImageGraphic) {
  Graphic::DescribeTo(fields);
  fields.Add("m_SourceSprite", m_SourceSprite);
  fields.Add("m_BoneDriver", m_BoneDriver);
  fields.Add("m_BoneTargets", m_BoneTargets);
}

ENGINE_DESCRIBE(SkinnedSkeletonController) { fields.Add("m_Layers", m_Layers); }

Matrix4 BoneDelta::Matrix() const {
  return Matrix4::FromParts({position.x, position.y, 0}, Quat::FromZ(angle), {scale.x, scale.y, 1});
}

void SkinnedImageGraphic::SetSourceSprite(std::shared_ptr<SkinnedSprite> sprite) {
  m_SourceSprite = std::move(sprite);
  m_Order.clear();
  m_Deltas.clear();
  Redraw();
  if (!m_SourceSprite) return;
  if (const std::string fault = m_SourceSprite->FindFault(); !fault.empty()) {
    return engine::LogError("{}: {}", m_SourceSprite->GetName(), fault);
  }
  const size_t count = m_SourceSprite->Bones.size();
  m_Order = m_SourceSprite->BonesInOrder();
  m_Deltas.assign(count, {});
  m_Rest.resize(count);
  m_FromRestPose.resize(count);
  m_Pose.resize(count);
  for (size_t i = 0; i < count; ++i) {
    const SpriteBone& bone = m_SourceSprite->Bones[i];
    m_Rest[i] = BoneDelta{bone.Position, bone.Angle}.Matrix();
  }
  PoseByDeltas();
  for (size_t i = 0; i < count; ++i) m_FromRestPose[i] = m_Pose[i].Inverse();
}

std::vector<int> SkinnedImageGraphic::GetBoneParentIds() const {
  std::vector<int> parents;
  for (int i = 0; i < BoneCount(); ++i) {
    parents.push_back(m_SourceSprite->Bones[size_t(i)].Parent);
  }
  return parents;
}

void SkinnedImageGraphic::SetBoneLocalDelta(int bone, const BoneDelta& delta) {
  if (HasBone(bone)) m_Deltas[size_t(bone)] = delta;
}

void SkinnedImageGraphic::ResetAllBoneDeltas() { m_Deltas.assign(m_Deltas.size(), {}); }

std::optional<BoneDelta> SkinnedImageGraphic::GetBoneLocalDelta(int bone) const {
  if (!HasBone(bone)) return std::nullopt;
  return m_Deltas[size_t(bone)];
}

Node* SkinnedImageGraphic::GetBoneTarget(int bone) const {
  return bone >= 0 && bone < int(m_BoneTargets.size()) ? m_BoneTargets[size_t(bone)].Get()
                                                       : nullptr;
}

Matrix4 SkinnedImageGraphic::SpriteToLocal() const {
  const engine::Sprite& picture = *m_SourceSprite->Picture;
  const Rect rect = GetNode().GetRect();
  const Vec2 scale = rect.Size() / picture.size;
  const Vec2 pivot = rect.At(picture.pivot);
  return Matrix4::FromParts({pivot.x, pivot.y, 0}, {}, {scale.x, scale.y, 1});
}

Vec2 SkinnedImageGraphic::GraphicLocalToSpritePoint(Vec2 point) const {
  return BoneCount() == 0 ? point : SpriteToLocal().Inverse().Point({point.x, point.y, 0}).XY();
}

std::optional<Matrix4> SkinnedImageGraphic::TryGetBoneDragMatrix(int bone) const {
  if (!HasBone(bone)) return std::nullopt;
  const int parent = m_SourceSprite->Bones[size_t(bone)].Parent;
  const Matrix4 above = parent < 0 ? Matrix4() : m_Pose[size_t(parent)];
  return (above * m_Rest[size_t(bone)]).Inverse();
}

std::vector<Vec3> SkinnedImageGraphic::TryGetBoneWorldPositions() const {
  std::vector<Vec3> positions;
  if (BoneCount() == 0) return positions;
  const Matrix4 toWorld = GetNode().GetWorldMatrix() * SpriteToLocal();
  for (const Matrix4& pose : m_Pose) positions.push_back((toWorld * pose).Point({}));
  return positions;
}

void SkinnedImageGraphic::PoseByDeltas() {
  for (const int bone : m_Order) {
    const size_t i = size_t(bone);
    const int parent = m_SourceSprite->Bones[i].Parent;
    const Matrix4 local = m_Rest[i] * m_Deltas[i].Matrix();
    m_Pose[i] = parent < 0 ? local : m_Pose[size_t(parent)] * local;
  }
}

void SkinnedImageGraphic::PoseByTargets() {
  const Matrix4 fromWorld = (GetNode().GetWorldMatrix() * SpriteToLocal()).Inverse();
  for (size_t i = 0; i < m_Pose.size(); ++i) {
    const engine::Ref<Node>& target = m_BoneTargets[i];
    m_Pose[i] = target ? fromWorld * target->GetWorldMatrix() : Matrix4();
  }
}

void SkinnedImageGraphic::OnAfterFrame() {
  if (BoneCount() == 0) return;
  if (IsUITransformsMode() && m_BoneTargets.size() == m_Pose.size()) {
    PoseByTargets();
  } else {
    PoseByDeltas();
  }
  Redraw();
}

void SkinnedImageGraphic::FillMesh(engine::Mesh& mesh, const Rect&) {
  if (BoneCount() == 0) return;
  const Matrix4 toLocal = SpriteToLocal();
  m_Moves.resize(m_Pose.size());
  for (size_t i = 0; i < m_Moves.size(); ++i) m_Moves[i] = toLocal * m_Pose[i] * m_FromRestPose[i];

  const engine::Sprite& picture = *m_SourceSprite->Picture;
  const Vec2 pivot = picture.size * picture.pivot;
  for (size_t i = 0; i < m_SourceSprite->Vertices.size(); ++i) {
    const Vec2 rest = m_SourceSprite->Vertices[i];
    Vec2 position;
    for (const BoneWeight& weight : m_SourceSprite->Weights[i]) {
      position += m_Moves[size_t(weight.Bone)].Point({rest.x, rest.y, 0}).XY() * weight.Weight;
    }
    const Vec2 part = (rest + pivot - picture.visible.Min()) / picture.visible.Size();
    mesh.vertices.push_back({position, picture.uv.At(part), (rest + pivot) / picture.size, {}});
  }
  mesh.indices = m_SourceSprite->Triangles;
}

engine::Texture* SkinnedImageGraphic::GetTexture() const {
  return BoneCount() == 0 ? nullptr : m_SourceSprite->Picture->texture.get();
}

SkinnedImageGraphic* SkinnedSkeletonController::FirstLayer() const {
  for (const auto& layer : m_Layers) {
    if (layer) return layer.Get();
  }
  return nullptr;
}

int SkinnedSkeletonController::BoneCount() const {
  for (const auto& layer : m_Layers) {
    if (layer && layer->BoneCount() > 0) return layer->BoneCount();
  }
  return 0;
}

bool SkinnedSkeletonController::IsUITransformsMode() const {
  const SkinnedImageGraphic* first = FirstLayer();
  return first && first->IsUITransformsMode();
}

Node* SkinnedSkeletonController::GetBoneTarget(int bone) const {
  const SkinnedImageGraphic* first = FirstLayer();
  return first ? first->GetBoneTarget(bone) : nullptr;
}

void SkinnedSkeletonController::SetBoneLocalDelta(int bone, const BoneDelta& delta) {
  for (const auto& layer : m_Layers) {
    if (layer) layer->SetBoneLocalDelta(bone, delta);
  }
}

void SkinnedSkeletonController::ResetAllBoneDeltas() {
  for (const auto& layer : m_Layers) {
    if (layer) layer->ResetAllBoneDeltas();
  }
}

BoneDelta SkinnedSkeletonController::GetBoneLocalDelta(int bone) const {
  for (const auto& layer : m_Layers) {
    if (!layer) continue;
    if (const auto delta = layer->GetBoneLocalDelta(bone)) return *delta;
  }
  return {};
}

}  // namespace velmora
