#include "engine/scene/Scene.h"

#include "engine/object/Disposal.h"
#include "engine/scene/ComponentCalls.h"

namespace engine {

Scene::Scene(std::string name) : m_Name(std::move(name)), m_Root(Make<Node>(m_Name)) {
  static int count = 0;
  m_Number = ++count;
  ComponentCalls::Instance();  // begins to listen to the frames
  m_Root->m_Scene = this;
  m_Root->RefreshActive();
}

Scene::~Scene() {
  if (!IsDestroyed()) Scene::OnDestroyed();
}

void Scene::OnDestroyed() {
  m_Root->Destroy();
  m_Root->m_Scene = nullptr;
  FreeAtFrameEnd(m_Root);
}

}  // namespace engine
