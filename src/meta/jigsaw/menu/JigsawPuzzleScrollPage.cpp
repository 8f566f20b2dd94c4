#include "meta/jigsaw/menu/JigsawPuzzleScrollPage.h"

#include "engine/data/Fields.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzleScrollPage) {
  fields.Add("Base", m_Base);
  fields.Add("Completed", m_Completed);
  fields.Add("Current", m_Current);
}

void JigsawPuzzleScrollPage::Setup(bool isCompleted) {
  m_Base->SetActive(!isCompleted);
  m_Completed->SetActive(isCompleted);
}

void JigsawPuzzleScrollPage::SetCurrent(bool isCurrent) { m_Current->SetActive(isCurrent); }

}  // namespace velmora
