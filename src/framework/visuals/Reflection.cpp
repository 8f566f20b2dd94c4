#include "framework/visuals/Reflection.h"

#include "engine/draw/Material.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(Reflection) {
  fields.Add("Pictures", m_Pictures);
  fields.Add("Length", m_Length);
}

void Reflection::OnAwake() {
  const auto material = engine::Make<engine::Material>("reflection");
  material->Set("_Length", m_Length / GetNode().GetSize().y);
  GetNode().SetScale({1, -1, 1});
  for (const auto& picture : m_Pictures) {
    if (!picture->GetSprite()) continue;
    engine::Node& node = GetNode().AddChild(picture->GetNode().GetName());
    node.FillParent();
    auto& image = node.AddComponent<engine::Image>();
    image.SetSprite(picture->GetSprite());
    image.SetMaterial(material);
    image.SetTarget(false);
  }
}

}  // namespace velmora
