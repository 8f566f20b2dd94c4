#include "engine/draw/DrawList.h"

#include <algorithm>
#include <stdexcept>

#include "engine/draw/Texture.h"

namespace engine {
namespace {

// Once it is no longer a small one, a list gets room for a busy screen at once: growing in the
// middle of a celebration would take longer than the frame has.
size_t RoomFor(size_t count) {
  return count < 512 ? count * 2 : std::max<size_t>(count * 2, 1 << 15);
}

bool Overlap(const Rect& a, const Rect& b) {
  return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

// Whether the picture is only added to what lies below.
bool AddsLight(const Material* material) {
  return material && material->GetBlend() == Material::Blend::Additive &&
         material->GetShader() == "sprite" && material->GetKeywords().empty();
}

}  // namespace

void DrawList::Begin(Vec2 size) {
  m_Size = size;
  m_VertexCount = m_IndexCount = m_FirstOpenBatch = 0;
  m_Pieces.clear();
  m_BatchPieces.clear();
  m_Batches.clear();
  m_Masks.clear();
  m_IsArranged = false;
}

void DrawList::Add(const Mesh& mesh, const DrawState& state, const Matrix4& place, Color tint) {
  // What is scaled or faded to nothing, as a panel before it pops up, would only break up batches.
  const auto& m = place.m;
  const bool isSeen = m[0] * m[5] != m[1] * m[4] && Color32(tint) != Color32(0, 0, 0, 0);
  if (mesh.indices.empty() || !isSeen) return;
  const size_t firstVertex = m_VertexCount;
  size_t firstIndex = m_IndexCount;
  const Rect view = Intersection(state.clip.rect, {0, 0, m_Size.x, m_Size.y});
  const Rect area = Intersection(Append(mesh, place, tint), view);
  if (area.IsEmpty()) {
    m_VertexCount = firstVertex;
    m_IndexCount = firstIndex;
    return;
  }
  if (firstIndex > 0 && mesh.vertices.size() == 4 && CoversAll(mesh, state)) {
    Begin(m_Size);
    Append(mesh, place, tint);
    firstIndex = 0;
  }
  if (!AddsLight(state.material)) return AddPiece(FindOrAddBatch(state, area), area, firstIndex);
  // Colours can say so, too: then glows share draw calls with pictures.
  for (size_t i = firstVertex; i < m_VertexCount; ++i) {
    m_Vertices[i].color = m_Vertices[i].color.Additive();
  }
  DrawState plain = state;
  plain.material = nullptr;
  AddPiece(FindOrAddBatch(plain, area), area, firstIndex);
}

bool DrawList::CoversAll(const Mesh& mesh, const DrawState& state) const {
  const Rect whole = {0, 0, m_Size.x, m_Size.y};
  const bool isOpaque = mesh.isOpaque || !state.texture || state.texture->IsOpaque();
  if (state.material || !isOpaque) return false;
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
  const Rect area = Append(mesh, place, {});
  m_Masks.push_back(AddBatch(state, 1));
  AddPiece(m_Masks.back(), area, firstIndex);
  m_FirstOpenBatch = m_Batches.size();
}

void DrawList::EndMask() {
  if (m_Masks.empty()) throw std::logic_error("DrawList::EndMask without BeginMask");
  Batch batch = m_Batches[m_Masks.back()];
  batch.maskStep = -1;
  ++batch.maskDepth;
  m_Batches.push_back(std::move(batch));
  m_BatchPieces.push_back(m_BatchPieces[m_Masks.back()]);
  m_Masks.pop_back();
  m_FirstOpenBatch = m_Batches.size();
}

size_t DrawList::FindOrAddBatch(const DrawState& state, const Rect& area) {
  for (size_t i = m_Batches.size(); i-- > m_FirstOpenBatch;) {
    if (m_Batches[i].state == state) return i;
    if (Covers(m_BatchPieces[i], area)) break;
  }
  return AddBatch(state, 0);
}

bool DrawList::Covers(const Pieces& pieces, const Rect& area) const {
  if (!Overlap(pieces.area, area)) return false;
  for (int i = pieces.first; i >= 0; i = m_Pieces[i].next) {
    if (Overlap(m_Pieces[i].area, area)) return true;
  }
  return false;
}

size_t DrawList::AddBatch(const DrawState& state, int maskStep) {
  Batch& batch = m_Batches.emplace_back();
  m_BatchPieces.emplace_back();
  batch.state = state;
  batch.maskDepth = int(m_Masks.size());
  batch.maskStep = maskStep;
  if (state.texture) batch.texture = state.texture->weak_from_this().lock();
  if (state.material) batch.material = state.material->weak_from_this().lock();
  return m_Batches.size() - 1;
}

void DrawList::AddPiece(size_t batch, const Rect& area, size_t firstIndex) {
  const int piece = int(m_Pieces.size());
  m_Pieces.push_back({area, uint32_t(firstIndex), uint32_t(m_IndexCount - firstIndex), -1});
  Pieces& pieces = m_BatchPieces[batch];
  if (pieces.last < 0) {
    pieces = {area, piece, piece};
  } else {
    m_Pieces[pieces.last].next = piece;
    pieces.last = piece;
    pieces.area = Rect::FromCorners(
        {std::min(pieces.area.x, area.x), std::min(pieces.area.y, area.y)},
        {std::max(pieces.area.Max().x, area.Max().x), std::max(pieces.area.Max().y, area.Max().y)});
  }
  m_IsArranged = false;
}

std::span<const uint32_t> DrawList::Indices() const {
  Arrange();
  return m_ArrangedIndices;
}

const std::vector<DrawList::Batch>& DrawList::Batches() const {
  Arrange();
  return m_Batches;
}

void DrawList::Arrange() const {
  if (std::exchange(m_IsArranged, true)) return;
  m_ArrangedIndices.clear();
  for (size_t i = 0; i < m_Batches.size(); ++i) {
    Batch& batch = m_Batches[i];
    batch.firstIndex = uint32_t(m_ArrangedIndices.size());
    for (int piece = m_BatchPieces[i].first; piece >= 0; piece = m_Pieces[piece].next) {
      const auto first = m_Indices.begin() + m_Pieces[piece].firstIndex;
      m_ArrangedIndices.insert(m_ArrangedIndices.end(), first, first + m_Pieces[piece].indexCount);
    }
    batch.indexCount = uint32_t(m_ArrangedIndices.size()) - batch.firstIndex;
  }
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
