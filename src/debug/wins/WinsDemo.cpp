#include "debug/wins/WinsDemo.h"

#include "framework/settings/SettingsManager.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

using engine::Make;
using engine::Ref;

ENGINE_DESCRIBE(WinsDemo) {
  ScreenHolder::DescribeTo(fields);
  fields.Add("Slot", Slot);
  fields.Add("Reels", Reels);
  fields.Add("Animations", Animations);
}

ENGINE_DESCRIBE(WinsDemoButton) {
  fields.Add("Demo", Demo);
  fields.Add("Win", Win);
}
ENGINE_OPERATION(WinsDemoButton, PlayWin);

void WinsDemo::OnStart() {
  m_Context->SetSettings(BaseSettingsManager::LoadSetting());
  m_Context->SetVeylEvents(Make<VeylEventsHandler>());
  m_Context->SetServiceLocator(m_Services);
  const auto screens = m_Context->Settings().GetAll<IScreenSettingsAssetBundleLoader>();
  Initialize(Ref<IContext>(m_Context), Make<ScreenLoader>(screens));

  for (const auto& slot : BaseSettingsManager::GetAll<SlotSettings>()) {
    if (slot->GetName() == Slot) m_SlotContext = Make<SimpleSlotContext>(m_Context, *slot);
  }
  m_SlotContext->SetServiceLocator(m_Services);
  m_SlotContext->SetCurrentBet(CurrencyValue::Coins(50000));
  m_Components = m_SlotContext->GetSlotSettings().CreateComponentLocator();
  const auto holders = Make<ScreenHolderStack>();
  holders->ActivateScreenHolder(Ref<IScreenHolder>(*this));
  m_Services->Register(holders);
  m_Services->Register(Reels->shared_from_this());
  Reels->Initialize(m_SlotContext);
  Animations->Initialize(m_SlotContext);
}

WinsDemo::~WinsDemo() { BaseSettingsManager::Unload(); }

void WinsDemo::OnDisabled() {
  if (m_Playing) m_Playing->Abandon();
}

void WinsDemo::OnFrame() {
  OnUpdate();
  m_Audio->OnUpdate();
}

engine::Task<> WinsDemo::Play(WinMultiplier win) {
  if (m_Playing) m_Playing->ForceComplete();
  if (m_SpinNumber == 0) {
    for (const auto& component : m_Components->SlotComponents()) {
      auto* loads = dynamic_cast<IInitializeAsync*>(component.get());
      if (loads) co_await loads->InitializeAsync();
    }
  }
  const SlotSettings& slot = m_SlotContext->GetSlotSettings();
  const auto grid = m_Components->GetComponent<ISlotPrototypeProvider>(slot.PrototypeProviderID)
                        ->GetPrototype(win);
  const auto result =
      m_Components->GetComponent<IWinProcessor>(slot.WinProcessorID)->ProcessWinnings(grid);
  const auto spin = std::make_shared<SpinData>(++m_SpinNumber, m_SlotContext->CurrentBet(), result,
                                               slot.GetWin(result->winMultiplier));
  m_SlotContext->SetCurrentSpin(spin);
  m_SlotContext->Win().AddWin(spin->Win());
  Reels->SetSymbols(grid);
  Reels->ApplyWidgetsToInnerCells();
  m_Playing = Animations->GetWinAnimation();
  co_await m_Playing->PlayAsync();
  if (spin->SpinNumber() != m_SpinNumber || !Animations) co_return;
  m_SlotContext->Win().ClaimWin();
  m_Playing = Animations->GetWinLinesAnimation();
  co_await m_Playing->PlayAsync();
}

}  // namespace velmora
