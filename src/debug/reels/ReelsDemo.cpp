#include "debug/reels/ReelsDemo.h"

#include <random>

#include "framework/app/VeylEventsHandler.h"
#include "framework/settings/SettingsManager.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

ENGINE_DESCRIBE(ReelsDemo) {
  fields.Add("Reels", Reels);
  fields.Add("Slot", Slot);
}

ENGINE_OPERATION(ReelsDemo, Spin);
ENGINE_OPERATION(ReelsDemo, ChangeSpeed);

void ReelsDemo::OnStart() {
  BaseSettingsManager::LoadSetting();
  for (const auto& slot : BaseSettingsManager::GetAll<SlotSettings>()) {
    if (slot->GetName() == Slot) m_Settings = slot;
  }
  m_App = engine::Make<AppContext>();
  m_App->SetVeylEvents(engine::Make<VeylEventsHandler>());
  m_Context = engine::Make<SimpleSlotContext>(m_App, *m_Settings);

  Reels->MakeReels(*m_Settings);
  const auto& movement = m_Settings->AnimationProfile.GetProfile().ReelsMovementProfile;
  m_Manager = engine::Make<SlotSpinAnimationManager>(*Reels, *movement.GetSettings());
  Reels->SetSymbols(AnyGrid());
  Reels->ApplyWidgetsToInnerCells();
}

void ReelsDemo::OnRemoved() {
  m_Manager.reset();
  BaseSettingsManager::Unload();
}

std::shared_ptr<SymbolGrid> ReelsDemo::AnyGrid() const {
  static std::minstd_rand random;
  std::uniform_int_distribution<int> symbol(0, int(m_Settings->Symbols->Count()) - 1);
  const auto [reels, rows] = m_Settings->SlotLayout.Size;
  auto grid = std::make_shared<SymbolGrid>(reels, rows);
  for (const SymbolCoordinates cell : grid->GetAllSymbolCoordinates()) {
    grid->SetSymbol(cell, symbol(random));
  }
  return grid;
}

void ReelsDemo::Spin() {
  if (m_Spin && m_Spin->Status() == AnimationCommandStatus::Playing) {
    return m_Spin->ForceComplete();
  }
  Reels->SetSymbols(AnyGrid());
  SlotAnimationContext context;
  context.slotContext = engine::Ref<ISlotContext>(*m_Context);
  context.animationPhase = SlotAnimationPhase::Spin;
  context.speedMultiplier = m_Speed;
  m_Spin = m_Manager->GetSpinAnimationCommand(context);
  Forget(m_Spin->PlayAsync());
}

}  // namespace velmora
