#include "slots/collecting/MultiRiskCollectingGameModule.h"

#include "slots/collecting/MultiRiskCollectingGameView.h"

namespace velmora {

void MultiRiskCollectingGameModule::RegisterDependencies(IDependencyManager& manager) {
  ScreenCollectingGameModule::RegisterDependencies(manager);
  manager.Register(engine::Make<MultiRiskCollectingGameView>(*m_Game));
}

}  // namespace velmora
