#include "debug/streets/StreetsDemo.h"

#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(StreetsDemo) {
  fields.Add("Streets", m_Streets);
  fields.Add("Houses", m_Houses);
}
ENGINE_OPERATION(StreetsDemo, Build);

void StreetsDemo::OnStart() {
  for (const auto& house : m_Houses) house->Show(std::nullopt);
  FillStreets();
}

void StreetsDemo::Build() {
  const int house = m_Steps % int(m_Houses.size()), rooms = m_Steps / int(m_Houses.size());
  Forget(rooms == 0 ? m_Houses[house]->Rise() : m_Houses[house]->Grow(rooms));
  ++m_Steps;
  FillStreets();
}

void StreetsDemo::FillStreets() {
  for (auto* traffic : m_Streets->FindAllInChildren<CityTraffic>()) traffic->SetCount(4 + m_Steps);
}

}  // namespace velmora
