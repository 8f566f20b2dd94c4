#include "engine/draw/DrawList.h"

#include <stdexcept>

namespace engine {

void DrawList::Begin(Vec2 size) {
  m_Size = size;
  m_VertexCount = m_IndexCount = 0;
  m_Batches.clear();
  m_Masks.clear();
}

void DrawList::Add(const Mesh& mesh, const DrawState& state, const Matrix4& place, Color tint) {
  // What is scaled to nothing, such as a panel before it pops up, would only break up batches.
  const auto& m = place.m;
  const bool isSeen = m[0] * m[5] != m[1] * m[4];
  if (mesh.indices.empty() || !isSeen) return;
  Append(mesh, BatchFor(state, 0), place, tint);
}

void DrawList::BeginMask(const Mesh& mesh, const DrawState& state, const Matrix4& place) {
  Batch& batch = BatchFor(state, 1);
  Append(mesh, batch, place, {});
  m_Masks.push_back(batch);
}

void DrawList::EndMask() {
  if (m_Masks.empty()) throw std::logic_error("DrawList::EndMask without BeginMask");
  Batch batch = std::move(m_Masks.back());
  m_Masks.pop_back();
  batch.maskStep = -1;
  ++batch.maskDepth;
  m_Batches.push_back(std::move(batch));
}

DrawList::Batch& DrawList::BatchFor(const DrawState& state, int maskStep) {
  const int depth = int(m_Masks.size());
  if (!m_Batches.empty()) {
    Batch& last = m_Batches.back();
    if (maskStep == 0 && last.maskStep == 0 && last.maskDepth == depth && last.state == state) {
      return last;
    }
  }
  Batch& batch = m_Batches.emplace_back();
  batch.state = state;
  batch.maskDepth = depth;
  batch.maskStep = maskStep;
  batch.firstIndex = uint32_t(m_IndexCount);
  if (state.texture) batch.texture = state.texture->weak_from_this().lock();
  if (state.material) batch.material = state.material->weak_from_this().lock();
  return batch;
}

void DrawList::Append(const Mesh& mesh, Batch& batch, const Matrix4& place, Color tint) {
  const uint32_t firstVertex = uint32_t(m_VertexCount);
  m_VertexCount += mesh.vertices.size();
  if (m_Vertices.size() < m_VertexCount) m_Vertices.resize(m_VertexCount * 2);
  uint32_t* index = m_Indices.data() + m_IndexCount;
  m_IndexCount += mesh.indices.size();
  if (m_Indices.size() < m_IndexCount) {
    m_Indices.resize(m_IndexCount * 2);
    index = m_Indices.data() + m_IndexCount - mesh.indices.size();
  }

  // Everything is flat and seen straight on, so the matrix comes down to its part for the plane.
  const Vec2 x = {place.m[0], place.m[1]}, y = {place.m[4], place.m[5]};
  const Vec2 origin = {place.m[12], place.m[13]};
  const Color32 tint32 = tint;
  const bool tinted = tint32 != Color32();
  Vertex* out = m_Vertices.data() + firstVertex;
  for (const Vertex& vertex : mesh.vertices) {
    out->position = x * vertex.position.x + y * vertex.position.y + origin;
    out->uv = vertex.uv;
    out->effect = vertex.effect;
    out->color = tinted ? vertex.color * tint32 : vertex.color;
    ++out;
  }
  for (const uint32_t i : mesh.indices) *index++ = firstVertex + i;
  batch.indexCount += uint32_t(mesh.indices.size());
}

}  // namespace engine
