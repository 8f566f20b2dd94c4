#include "slots/collecting/city/DuskarrowCityResizer.h"

#include <algorithm>

namespace velmora {

ENGINE_DESCRIBE(DuskarrowCityResizer) {
  fields.Add("City", m_City);
  fields.Add("Background", m_Background);
  fields.Add("Canvas", m_Canvas);
}

void DuskarrowCityResizer::OnResized() {
  const float width = m_Background->GetSize().x * m_Background->GetScale().x;
  const engine::Vec3 scale = m_City->GetScale();
  m_City->SetScale({std::max(m_Canvas->GetSize().x / width, 1.0f), scale.y, scale.z});
}

}  // namespace velmora
