#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "framework/screens/RecyclablePrefabListWidget.h"

namespace velmora {

class GalleryRow final : public engine::Component, public IButtonPrefab {
  ENGINE_TYPE(GalleryRow)
 public:
  engine::Button& Button() const override { return *m_Take; }

  engine::Ref<engine::Image> m_Icon;
  engine::Ref<engine::Label> m_Text;

 private:
  engine::Ref<engine::Button> m_Take;
};

// Goods to take. Who takes the last ones gets all of them back.
class GalleryList final : public RecyclablePrefabListWidget<GalleryRow>,
                          public IPrefabClickHandler<GalleryRow> {
  ENGINE_TYPE(GalleryList)
 public:
  void OnClicked(GalleryRow& row, int index) override;

 private:
  struct Goods {
    std::string name;
    std::shared_ptr<engine::Sprite> icon;
    void DescribeTo(engine::Fields& fields);
  };

  engine::Task<> OnSetupBeforeShow() override;
  engine::Task<> SetupPrefab(GalleryRow& row, int index) override;

  std::vector<Goods> m_Goods;
  std::vector<Goods> m_Left;
};

}  // namespace velmora
