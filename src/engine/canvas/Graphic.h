#pragma once

#include "engine/canvas/CanvasPart.h"
#include "engine/data/Fields.h"

namespace engine {

// Something to see on a canvas: fills its node's rectangle with triangles of one texture. Derive
// from it (or from Image) for shapes of your own: build them in FillMesh and call Redraw when they
// change. Moving, turning, scaling and colouring need no new shape.
class Graphic : public CanvasPart {
  ENGINE_TYPE(Graphic)
 public:
  explicit Graphic(bool isTarget = true) : m_IsTarget(isTarget) {}

  const Color& GetColor() const { return m_Color; }
  void SetColor(const Color& color) { m_Color = color; }
  void SetAlpha(float alpha) { m_Color.a = alpha; }

  // None: the plain one. Who shares a material shares its values: copy it for values of your own.
  const std::shared_ptr<Material>& GetMaterial() const { return m_Material; }
  void SetMaterial(std::shared_ptr<Material> material) { m_Material = std::move(material); }
  // The plain material with another way to blend.
  void SetBlend(Material::Blend blend);

  // Whether it can be tapped, and keeps taps from what lies below; also when it is transparent.
  bool IsTarget() const { return m_IsTarget; }
  void SetTarget(bool isTarget) { m_IsTarget = isTarget; }
  // Whether masks above cut it off.
  void SetMaskable(bool isMaskable) { m_IsMaskable = isMaskable; }

  void Redraw() { m_MeshRect = {0, 0, -1, -1}; }

  void Draw(DrawList& list, const CanvasState& state) override;
  bool IsHit(Vec2 position) const override;

 protected:
  // `rect` is the node's, whose pivot is (0, 0). The mesh is empty.
  virtual void FillMesh(Mesh& mesh, const Rect& rect) = 0;
  virtual Texture* GetTexture() const { return nullptr; }

  void OnRead();
  // For what Draw adds to a list.
  DrawState StateFor(const CanvasState& state, Texture* texture) const;
  Matrix4 PlaceFor(const CanvasState& state) const;

 private:
  Color m_Color;
  std::shared_ptr<Material> m_Material;
  Material::Blend m_Blend = Material::Blend::Normal;
  bool m_IsTarget;
  bool m_IsMaskable = true;
  Mesh m_Mesh;
  Rect m_MeshRect = {0, 0, -1, -1};  // that the mesh was made for
};

}  // namespace engine
