#include "economy/levels/LevelCondition.h"

#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(LevelCondition) {
  fields.Add("Level", Level);
  fields.Add("Compare", Compare);
}

void LevelCondition::Initialize(engine::Ref<IContext> context) {
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
}

bool LevelCondition::IsTrue() const {
  return velmora::Compare(Compare, m_LevelProgressService->GetLevel(), Level);
}

}  // namespace velmora
