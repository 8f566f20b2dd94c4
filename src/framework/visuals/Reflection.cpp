#include "framework/visuals/Reflection.h"

#include "engine/draw/Material.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(Reflection) {
  fields.Add("Pictures", m_Pictures);
  fields.Add("Length", m_Length);
}

namespace {

// Those of equal length share one, and so their draw calls.
std::shared_ptr<engine::Material> FindMaterial(float length) {
  static std::map<float, std::weak_ptr<engine::Material>> materials;
  std::shared_ptr<engine::Material> material = materials[length].lock();
  if (!material) {
    material = engine::Make<engine::Material>("reflection");
    material->Set("_Length", length);
    materials[length] = material;
  }
  return material;
}

}  // namespace

void Reflection::OnAwake() {
  GetNode().SetScale({1, -1, 1});
  for (const auto& picture : m_Pictures) {
    if (!picture->GetSprite()) continue;
    engine::Node& node = GetNode().AddChild(picture->GetNode().GetName());
    node.FillParent();
    auto& image = node.AddComponent<engine::Image>();
    image.SetSprite(picture->GetSprite());
    image.SetType(engine::Image::Type::Filled);
    image.SetTarget(false);
  }
  SetLength(m_Length);
}

void Reflection::SetLength(float length) {
  m_Length = length;
  const float part = length / GetNode().GetSize().y;
  const auto material = FindMaterial(part);
  for (engine::Image* image : GetNode().FindAllInChildren<engine::Image>()) {
    image->SetFill({.method = engine::SpriteFill::Method::Vertical, .amount = part});
    image->SetMaterial(material);
  }
}

}  // namespace velmora
