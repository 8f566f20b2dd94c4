#pragma once

#include "framework/app/Context.h"
#include "framework/core/ICondition.h"
#include "hub/games/HubGameModuleSettingsCollection.h"

namespace velmora {

// Whether the games around the slots are explained in that way. The full one includes what the
// short one tells.
class MetaGameTutorialTypeCondition final : public engine::Object,
                                            public ICondition,
                                            public IInitializeWithContext<IContext> {
 public:
  explicit MetaGameTutorialTypeCondition(MetaGameTutorialType tutorialType)
      : m_TutorialType(tutorialType) {}
  void Initialize(engine::Ref<IContext> context) override {
    m_Settings = context->Settings().Get<MetaGameModuleSettingsCollection>();
  }
  void DeInitialize() override {}
  bool IsTrue() const override {
    using enum MetaGameTutorialType;
    return m_Settings->TutorialType == m_TutorialType ||
           (m_Settings->TutorialType == Full && m_TutorialType == Short);
  }

 private:
  MetaGameTutorialType m_TutorialType;
  engine::Ref<MetaGameModuleSettingsCollection> m_Settings;
};

}  // namespace velmora
