#include "debug/gallery/GalleryList.h"

namespace velmora {

ENGINE_DESCRIBE(GalleryRow) {
  fields.Add("Icon", m_Icon);
  fields.Add("Text", m_Text);
  fields.Add("Take", m_Take);
}

void GalleryList::Goods::DescribeTo(engine::Fields& fields) {
  fields.Add("Name", name);
  fields.Add("Icon", icon);
}

ENGINE_DESCRIBE(GalleryList) {
  RecyclablePrefabListWidget::DescribeTo(fields);
  fields.Add("Goods", m_Goods);
}

engine::Task<> GalleryList::OnSetupBeforeShow() {
  m_Left = m_Goods;
  return Create(int(m_Left.size()), *this);
}

engine::Task<> GalleryList::SetupPrefab(GalleryRow& row, int index) {
  row.m_Icon->SetSprite(m_Left[size_t(index)].icon);
  row.m_Text->SetText(m_Left[size_t(index)].name);
  return {};
}

void GalleryList::OnClicked(GalleryRow&, int index) {
  m_Left.erase(m_Left.begin() + index);
  if (m_Left.empty()) m_Left = m_Goods;
  engine::Forget(Create(int(m_Left.size()), *this));
}

}  // namespace velmora
