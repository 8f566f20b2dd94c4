#include "slots/reels/SimpleSlotWidget.h"

#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "framework/audio/AudioManager.h"
#include "framework/messages/Messages.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/runtime/ISlotView.h"
#include "slots/runtime/ISpinHandle.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

using engine::Ref;

ENGINE_DESCRIBE(SimpleSlotWidget) {
  fields.Add("SymbolWidgetsPool", SymbolWidgetsPool);
  fields.Add("SpinAudioAction", SpinAudioAction);
  fields.Add("ResizeEvents", ResizeEvents.GetStoredCalls());
}

void SimpleSlotWidget::Initialize(Ref<ISlotContext> context) {
  m_Context = context;
  MakeReels(context->GetSlotSettings());
  m_Sounds = {SpinAudioAction};
  for (const auto& reel : m_Reels) m_Sounds.push_back(reel->GetLandingSound());
  if (AudioManager* audio = AudioManager::Instance()) audio->PreLoadAudio(m_Sounds);
}

engine::Task<> SimpleSlotWidget::InitializeAsync() {
  const auto [reels, rows] = m_Settings->SlotLayout.Size;
  // The slot may be given up meanwhile.
  while (SymbolWidgetsPool && m_Pool->GrowTo(reels * rows)) co_await engine::GiveWay();
}

void SimpleSlotWidget::DeInitialize() {
  if (AudioManager* audio = AudioManager::Instance()) audio->UnloadAudio(m_Sounds);
}

void SimpleSlotWidget::MakeReels(const SlotSettings& slotSettings) {
  m_Settings = &slotSettings;
  const auto [reels, rows] = slotSettings.SlotLayout.Size;
  for (auto* reel : GetNode().FindAllInChildren<ReelSpinAnimator>()) m_Reels.push_back(reel);
  if (std::ssize(m_Reels) != reels) {
    throw std::runtime_error(fmt::format("{} has {} reels, but {} are to be seen",
                                         slotSettings.Path(), reels, m_Reels.size()));
  }
  m_Pool.emplace(*SymbolWidgetsPool, slotSettings);
  std::vector<std::int32_t> passing;
  for (const SlotSymbolSettings* symbol : slotSettings.Symbols->GetAll()) {
    // Those without a type belong to a game within the slot, which alone brings them.
    if (symbol->SymbolType != SymbolType::None) passing.push_back(symbol->SymbolIndex);
  }
  for (int i = 0; i < reels; ++i) {
    m_Reels[i]->Initialize(i, rows, passing, *m_Pool);
  }
}

std::vector<std::shared_ptr<engine::Sprite>> SimpleSlotWidget::GetPictures() const {
  return m_Pool ? m_Pool->GetSprites() : std::vector<std::shared_ptr<engine::Sprite>>();
}

void SimpleSlotWidget::SetSymbols(std::shared_ptr<const SymbolGrid> grid) {
  for (const auto& reel : m_Reels) reel->SetSymbols(*grid);
}

void SimpleSlotWidget::ApplyWidgetsToInnerCells() {
  for (const auto& reel : m_Reels) reel->ApplyWidgetsToInnerCells();
}

Ref<SymbolWidget> SimpleSlotWidget::GetSymbolWidget(SymbolCoordinates cell) const {
  const auto [reels, rows] = m_Settings->SlotLayout.Size;
  const bool isInside = cell.X >= 0 && cell.X < reels && cell.Y >= 0 && cell.Y < rows;
  return isInside ? m_Reels[cell.X]->GetCells().GetSymbolWidget(cell.Y) : nullptr;
}

std::vector<Ref<SymbolWidget>> SimpleSlotWidget::GetSymbolsWidgets(
    const SymbolCoordinatesSet& cells) const {
  std::vector<Ref<SymbolWidget>> widgets;
  for (const SymbolCoordinates cell : cells) {
    if (auto widget = GetSymbolWidget(cell)) widgets.push_back(std::move(widget));
  }
  return widgets;
}

std::map<SymbolCoordinates, Ref<SymbolWidget>> SimpleSlotWidget::GetCoordSymbolsWidgets(
    const SymbolCoordinatesSet& cells) const {
  std::map<SymbolCoordinates, Ref<SymbolWidget>> widgets;
  for (const SymbolCoordinates cell : cells) {
    if (auto widget = GetSymbolWidget(cell)) widgets.emplace(cell, std::move(widget));
  }
  return widgets;
}

SymbolCoordinatesSet SimpleSlotWidget::GetSupplementCoordinates(
    const SymbolCoordinatesSet& cells) const {
  const auto [reels, rows] = m_Settings->SlotLayout.Size;
  SymbolCoordinatesSet others;
  for (int x = 0; x < reels; ++x) {
    for (int y = 0; y < rows; ++y) {
      if (!cells.Contains({x, y})) others.Add({x, y});
    }
  }
  return others;
}

void SimpleSlotWidget::ResetSymbols() {
  for (const auto& reel : m_Reels) {
    for (const auto& widget : reel->GetCells().GetPlacedSymbolWidgets()) widget->Reset();
  }
}

Ref<SymbolWidget> SimpleSlotWidget::GetSymbolVisual(const SlotSymbolSettingId& symbol,
                                                    int variant) {
  return m_Pool->GetSymbolVisual(m_Settings->GetSymbolIndex(symbol), variant);
}

void SimpleSlotWidget::SetSymbolVariant(const SlotSymbolSettingId& symbol, int variant) {
  m_Pool->SetSymbolVariant(m_Settings->GetSymbolIndex(symbol), variant);
}

engine::Rect SimpleSlotWidget::GetWorldRect(SymbolCoordinates cell, float scaleFactor) const {
  return m_Reels.at(cell.X)->GetCells().GetWorldRect(cell.Y, scaleFactor);
}

void SimpleSlotWidget::OnPointerClick(const engine::PointerEvent&) {
  if (!m_Context || m_AutoSpinStop.WasJustNow()) return;
  ILocator& services = m_Context->Services();
  const auto messages = services.Get<MessageBroker>();
  const auto handle = services.Get<ISpinHandle>();
  const auto view = services.Get<ISlotView>();
  if (!messages || !handle || (view && !view->IsVisible())) return;
  using Input = SlotChannelChannelId::Input;
  if (!handle->AutoSpin()) return messages->Publish(Input::SPIN);
  if (handle->AutoSpinLocked()) return;
  m_AutoSpinStop.Note();
  messages->Publish(Input::AUTO_SPIN, false);
}

void SimpleSlotWidget::SetWidgetOnlySymbols(const std::vector<SlotSymbolSettingId>& symbols) {
  for (const auto& symbol : symbols) m_Pool->SetWidgetOnly(m_Settings->GetSymbolIndex(symbol));
}

std::shared_ptr<engine::Sprite> SimpleSlotWidget::GetSymbolPicture(
    const SlotSymbolSettings& symbol) const {
  const SymbolImage* image = m_Pool->GetSymbolSprite(symbol.SymbolIndex);
  return image ? image->standard : nullptr;
}

}  // namespace velmora
