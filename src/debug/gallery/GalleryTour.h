#pragma once

#include "framework/tutorials/TutorialGraphicOverlay.h"

namespace velmora {

// Leads through some widgets by an overlay without a guide.
class GalleryTour final : public engine::Component, public ITutorialNavigationHandler {
  ENGINE_TYPE(GalleryTour)
 public:
  void Begin() { Show(0); }
  void OnNextClick() override { Show(m_Stop + 1); }
  void OnPreviousClick() override { Show(m_Stop - 1); }

 private:
  struct Stop {
    engine::Ref<engine::Node> target;
    std::string hint;
    std::vector<ImageMask> masks;
    void DescribeTo(engine::Fields& fields);
  };

  void Show(int stop);

  engine::Ref<TutorialGraphicOverlay> m_Overlay;
  std::vector<Stop> m_Stops;
  int m_Stop = 0;
};

}  // namespace velmora
