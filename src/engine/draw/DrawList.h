#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/draw/Material.h"
#include "engine/draw/Mesh.h"

namespace engine {

// Cuts off what lies outside a rectangle. With softness the picture fades out over that distance
// inside the edges (x: left and right, y: lower and upper).
struct Clip {
  Rect rect = {-1e6f, -1e6f, 2e6f, 2e6f};
  Vec2 softness = {};
  bool operator==(const Clip&) const = default;
};

// What a mesh is drawn with.
struct DrawState {
  Texture* texture = nullptr;          // none: white
  const Material* material = nullptr;  // none: the plain sprite material
  Clip clip;
  bool operator==(const DrawState&) const = default;
};

// A picture as triangles, from the lowest to the topmost; made without a GPU. Positions are in
// pixels from the lower left corner. It keeps its textures and materials alive, so it can be drawn
// again later, for instance to blur what was on view.
//
// Meshes with equal states share a draw call, unless something lies between them: a mesh that was
// added later and covers a part of the first one and of the second.
class DrawList {
 public:
  struct Batch {
    DrawState state;
    int maskDepth = 0;  // drawn only where that many masks lie above each other
    int maskStep = 0;   // 1: adds to the mask instead of drawing; -1: takes it away again
    uint32_t firstIndex = 0, indexCount = 0;
    std::shared_ptr<const Object> texture, material;  // hold them
  };

  // Starts an empty picture of this size.
  void Begin(Vec2 size);
  // What nobody could see is left out: a mesh outside of the picture or its clip, and all that was
  // added before an opaque texture or colour that covers the whole picture.
  void Add(const Mesh& mesh, const DrawState& state, const Matrix4& place = {}, Color tint = {});

  // Until the matching EndMask, pictures show only where this mesh is more than half opaque. The
  // edge is hard: lay a frame over it. For rectangles a Clip is cheaper.
  void BeginMask(const Mesh& mesh, const DrawState& state, const Matrix4& place = {});
  void EndMask();

  Vec2 Size() const { return m_Size; }
  std::span<const Vertex> Vertices() const { return {m_Vertices.data(), m_VertexCount}; }
  std::span<const uint32_t> Indices() const;
  const std::vector<Batch>& Batches() const;

 private:
  // The triangles of one mesh.
  struct Piece {
    Rect area;
    uint32_t firstIndex, indexCount;
    int next;  // of the same batch; none: -1
  };
  struct Pieces {
    Rect area;  // of all
    int first = -1, last = -1;
  };

  // Returns the area that it covers.
  Rect Append(const Mesh& mesh, const Matrix4& place, Color tint);
  // Whether the quad that came last hides all below it.
  bool CoversAll(const Mesh& mesh, const DrawState& state) const;
  size_t FindOrAddBatch(const DrawState& state, const Rect& area);
  bool Covers(const Pieces& pieces, const Rect& area) const;
  size_t AddBatch(const DrawState& state, int maskStep);
  void AddPiece(size_t batch, const Rect& area, size_t firstIndex);
  // Puts the indices of each batch next to each other.
  void Arrange() const;

  Vec2 m_Size;
  // As long as the largest picture so far, since clearing what is then written anew takes time.
  std::vector<Vertex> m_Vertices;
  std::vector<uint32_t> m_Indices;
  size_t m_VertexCount = 0, m_IndexCount = 0;
  std::vector<Piece> m_Pieces;
  std::vector<Pieces> m_BatchPieces;
  std::vector<size_t> m_Masks;  // open ones, to be taken away again
  size_t m_FirstOpenBatch = 0;  // those before lie below a change of the mask
  mutable bool m_IsArranged = true;
  mutable std::vector<Batch> m_Batches;
  mutable std::vector<uint32_t> m_ArrangedIndices;
};

}  // namespace engine
