#include "engine/canvas/Label.h"
#include "engine/scene/EventList.h"
#include "framework/core/LocalizedTermId.h"
#include "framework/services/Locator.h"
#include "slots/features/ladder/WinMultiplierSequenceProvider.h"
#include "slots/runtime/ISlotWidgetComponent.h"

namespace velmora {
namespace {

// Writes the current multiplier of a ladder, or another text, when an event of the scene wants it.
class SetCurrentWinMultiplierComponent final : public engine::Component,
                                               public ISlotWidgetComponent,
                                               public IInitializeWithContext<IContext> {
  ENGINE_TYPE(SetCurrentWinMultiplierComponent)
 public:
  void Initialize(engine::Ref<IContext> context) override {
    m_WinMultiplierSequenceProvider = context->Services().Get<WinMultiplierSequenceProvider>();
  }
  void DeInitialize() override {}

  void SetMultiplier() {
    if (!m_WinMultiplierSequenceProvider) return;
    Write(m_WinMultiplierSequenceProvider->GetCurrentMultiplier().ToText(m_Format));
  }
  void SetCustomString() { Write(m_CustomString); }
  void SetCustomTerm() { Write(m_CustomTermID.GetTranslation()); }

 private:
  void Write(std::string text) {
    if (m_TextLabel) m_TextLabel->SetText(std::move(text));
  }

  engine::Ref<engine::Label> m_TextLabel;
  std::string m_Format = "0x";
  std::string m_CustomString;
  LocalizedTermId m_CustomTermID;
  engine::Ref<WinMultiplierSequenceProvider> m_WinMultiplierSequenceProvider;
};

ENGINE_DESCRIBE(SetCurrentWinMultiplierComponent) {
  fields.Add("TextLabel", m_TextLabel);
  fields.Add("Format", m_Format);
  fields.Add("CustomString", m_CustomString);
  fields.Add("CustomTermID", m_CustomTermID);
}
ENGINE_OPERATION(SetCurrentWinMultiplierComponent, SetMultiplier);
ENGINE_OPERATION(SetCurrentWinMultiplierComponent, SetCustomString);
ENGINE_OPERATION(SetCurrentWinMultiplierComponent, SetCustomTerm);

}  // namespace
}  // namespace velmora
