#pragma once

#include "framework/app/Context.h"
#include "framework/core/ICondition.h"
#include "framework/tutorials/TutorialSettings.h"
#include "hub/games/HubGameModuleSettingsCollection.h"

namespace velmora {

// Whether the games around the slots are explained in that way. The full one includes what the
// short one tells. Where tutorials are switched off, nothing is explained.
class MetaGameTutorialTypeCondition final : public engine::Object,
                                            public ICondition,
                                            public IInitializeWithContext<IContext> {
 public:
  explicit MetaGameTutorialTypeCondition(MetaGameTutorialType tutorialType)
      : m_TutorialType(tutorialType) {}
  void Initialize(engine::Ref<IContext> context) override {
    m_Settings = context->Settings().Get<MetaGameModuleSettingsCollection>();
    m_Tutorials = context->Settings().Get<TutorialSettingsCollection>();
  }
  void DeInitialize() override {}
  bool IsTrue() const override {
    using enum MetaGameTutorialType;
    const MetaGameTutorialType type = m_Tutorials->Enabled ? m_Settings->TutorialType : None;
    return type == m_TutorialType || (type == Full && m_TutorialType == Short);
  }

 private:
  MetaGameTutorialType m_TutorialType;
  engine::Ref<MetaGameModuleSettingsCollection> m_Settings;
  engine::Ref<TutorialSettingsCollection> m_Tutorials;
};

}  // namespace velmora
