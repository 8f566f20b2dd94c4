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
  const auto material = FindMaterial(m_Length / GetNode().GetSize().y);
  GetNode().SetScale({1, -1, 1});
  for (const auto& picture : m_Pictures) {
    if (!picture->GetSprite()) continue;
    engine::Node& node = GetNode().AddChild(picture->GetNode().GetName());
    node.FillParent();
    auto& image = node.AddComponent<engine::Image>();
    image.SetSprite(picture->GetSprite());
    image.SetType(engine::Image::Type::Filled);
    image.SetMaterial(material);
    image.SetTarget(false);
  }
  CutOff(m_CutOff);
}

void Reflection::CutOff(float length) {
  m_CutOff = length;
  for (engine::Image* image : GetNode().FindAllInChildren<engine::Image>()) {
    image->SetFill({.method = engine::SpriteFill::Method::Vertical,
                    .amount = std::min(m_Length, m_CutOff) / GetNode().GetSize().y});
  }
}

}  // namespace velmora
