#include "debug/gallery/GalleryWheel.h"

#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(GalleryWheel) {
  fields.Add("Animator", m_Animator);
  fields.Add("Lights", m_Lights);
}
ENGINE_OPERATION(GalleryWheel, StartOrStop);

void GalleryWheel::OnStart() {
  m_Animator->Setup(static_cast<int>(m_Lights.size()), false, nullptr,
                    [this](int index) { Light(index); });
}

void GalleryWheel::StartOrStop() {
  m_IsRunning = !m_IsRunning;
  if (m_IsRunning) {
    engine::Forget(m_Animator->Spin(0));
  } else {
    m_Animator->Stop();
  }
}

void GalleryWheel::Light(int index) {
  for (std::size_t i = 0; i < m_Lights.size(); ++i) {
    m_Lights[i]->SetActive(static_cast<int>(i) == index);
  }
}

}  // namespace velmora
