#include "engine/draw/DrawList.h"

#include <algorithm>
#include <stdexcept>

namespace engine {
namespace {

// Once it is no longer a small one, a list gets room for a busy screen at once: growing in the
// middle of a celebration would take longer than the frame has.
size_t RoomFor(size_t count) {
  return count < 512 ? count * 2 : std::max<size_t>(count * 2, 1 << 15);
}

}  // namespace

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
  const size_t firstVertex = m_VertexCount, firstIndex = m_IndexCount;
  const Rect area = Append(mesh, place, tint);
  const Rect view = Intersection(state.clip.rect, {0, 0, m_Size.x, m_Size.y});
  if (Intersection(area, view).IsEmpty()) {
    m_VertexCount = firstVertex;
    m_IndexCount = firstIndex;
  } else if (firstIndex > 0 && mesh.vertices.size() == 4 && CoversAll(state)) {
    Begin(m_Size);
    Append(mesh, place, tint);
    AddBatch(state, 0, 0);
  } else {
    AddBatch(state, 0, firstIndex);
  }
}

bool DrawList::CoversAll(const DrawState& state) const {
  const Rect whole = {0, 0, m_Size.x, m_Size.y};
  if (state.material || (state.texture && !state.texture->IsOpaque())) return false;
  if (!m_Masks.empty() || Intersection(state.clip.rect, whole) != whole) return false;
  const std::span<const Vertex> quad = Vertices().last(4);
  const Vec2 a = quad[0].position, b = quad[2].position;
  const bool isUpright = quad[1].position == Vec2(a.x, b.y) && quad[3].position == Vec2(b.x, a.y);
  const Rect area = Rect::FromCorners({std::min(a.x, b.x), std::min(a.y, b.y)},
                                      {std::max(a.x, b.x), std::max(a.y, b.y)});
  return isUpright && Intersection(area, whole) == whole &&
         std::ranges::all_of(quad, [](const Vertex& corner) { return corner.color.a == 255; });
}

void DrawList::BeginMask(const Mesh& mesh, const DrawState& state, const Matrix4& place) {
  const size_t firstIndex = m_IndexCount;
  Append(mesh, place, {});
  m_Masks.push_back(AddBatch(state, 1, firstIndex));
}

void DrawList::EndMask() {
  if (m_Masks.empty()) throw std::logic_error("DrawList::EndMask without BeginMask");
  Batch batch = std::move(m_Masks.back());
  m_Masks.pop_back();
  batch.maskStep = -1;
  ++batch.maskDepth;
  m_Batches.push_back(std::move(batch));
}

DrawList::Batch& DrawList::AddBatch(const DrawState& state, int maskStep, size_t firstIndex) {
  const int depth = int(m_Masks.size());
  const uint32_t indexCount = uint32_t(m_IndexCount - firstIndex);
  if (!m_Batches.empty()) {
    Batch& last = m_Batches.back();
    if (maskStep == 0 && last.maskStep == 0 && last.maskDepth == depth && last.state == state) {
      last.indexCount += indexCount;
      return last;
    }
  }
  Batch& batch = m_Batches.emplace_back();
  batch.state = state;
  batch.maskDepth = depth;
  batch.maskStep = maskStep;
  batch.firstIndex = uint32_t(firstIndex);
  batch.indexCount = indexCount;
  if (state.texture) batch.texture = state.texture->weak_from_this().lock();
  if (state.material) batch.material = state.material->weak_from_this().lock();
  return batch;
}

Rect DrawList::Append(const Mesh& mesh, const Matrix4& place, Color tint) {
  const uint32_t firstVertex = uint32_t(m_VertexCount);
  m_VertexCount += mesh.vertices.size();
  if (m_Vertices.size() < m_VertexCount) m_Vertices.resize(RoomFor(m_VertexCount));
  uint32_t* index = m_Indices.data() + m_IndexCount;
  m_IndexCount += mesh.indices.size();
  if (m_Indices.size() < m_IndexCount) {
    m_Indices.resize(RoomFor(m_IndexCount));
    index = m_Indices.data() + m_IndexCount - mesh.indices.size();
  }

  // Everything is flat and seen straight on, so the matrix comes down to its part for the plane.
  const Vec2 x = {place.m[0], place.m[1]}, y = {place.m[4], place.m[5]};
  const Vec2 origin = {place.m[12], place.m[13]};
  const Color32 tint32 = tint;
  const bool tinted = tint32 != Color32();
  Vertex* out = m_Vertices.data() + firstVertex;
  Vec2 min = {1e9f, 1e9f}, max = -min;
  for (const Vertex& vertex : mesh.vertices) {
    const Vec2 position = x * vertex.position.x + y * vertex.position.y + origin;
    min = {std::min(min.x, position.x), std::min(min.y, position.y)};
    max = {std::max(max.x, position.x), std::max(max.y, position.y)};
    out->position = position;
    out->uv = vertex.uv;
    out->effect = vertex.effect;
    out->color = tinted ? vertex.color * tint32 : vertex.color;
    ++out;
  }
  for (const uint32_t i : mesh.indices) *index++ = firstVertex + i;
  return Rect::FromCorners(min, max);
}

}  // namespace engine
