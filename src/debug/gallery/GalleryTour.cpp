#include "debug/gallery/GalleryTour.h"

#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"

namespace velmora {

void GalleryTour::Stop::DescribeTo(engine::Fields& fields) {
  fields.Add("Target", target);
  fields.Add("Hint", hint);
  fields.Add("Masks", masks);
}

ENGINE_DESCRIBE(GalleryTour) {
  fields.Add("Overlay", m_Overlay);
  fields.Add("Stops", m_Stops);
}

ENGINE_OPERATION(GalleryTour, Begin);

void GalleryTour::Show(int index) {
  m_Overlay->Reset();
  if (index == int(m_Stops.size())) return m_Overlay->GetNode().SetActive(false);
  m_Stop = index;
  const Stop& stop = m_Stops[size_t(index)];
  m_Overlay->SetTarget(*stop.target);
  m_Overlay->FocusView().SetMasks(stop.masks);
  m_Overlay->WithClickGuide();
  m_Overlay->WithHint().WithText(stop.hint);
  m_Overlay->WithNavigation().WithNavigationHandler(*this).ShowPrevious(index > 0);
}

}  // namespace velmora
