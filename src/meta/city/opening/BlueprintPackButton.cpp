#include "meta/city/opening/BlueprintPackButton.h"

namespace velmora {

ENGINE_DESCRIBE(BlueprintPackButton) {
  fields.Add("Pack", m_Pack);
  fields.Add("HidesNone", m_HidesNone);
  fields.Add("Button", m_Button);
  fields.Add("Picture", m_Picture);
  fields.Add("Count", m_Count);
  fields.Add("Badge", m_Badge);
  fields.Add("Get", m_Get);
  fields.Add("NoneColor", m_NoneColor);
}

void BlueprintPackButton::OnInitialized() {
  m_Picture->SetSprite(m_Pack->Image);
  m_Button->clicked.Connect(*this, &BlueprintPackButton::OnClick);
}

void BlueprintPackButton::SetCount(int count) {
  GetNode().SetActive(count > 0 || !m_HidesNone);
  m_Picture->SetColor(count > 0 ? engine::Color() : m_NoneColor);
  m_Badge->SetActive(count > 0);
  m_Get->SetActive(count == 0);
  m_Count->SetText(std::to_string(count));
}

}  // namespace velmora
