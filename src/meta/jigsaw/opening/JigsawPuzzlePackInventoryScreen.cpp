#include "meta/jigsaw/opening/JigsawPuzzlePackInventoryScreen.h"

#include "economy/shop/ShopScreen.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "meta/jigsaw/opening/JigsawPuzzlePackOpenAnimationScreen.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzlePackInventoryScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("PackWidgets", m_PackWidgets);
  fields.Add("OpenPacksButton", m_OpenPacksButton);
  fields.Add("Hint", m_Hint);
}
ENGINE_OPERATION(JigsawPuzzlePackInventoryScreen, OpenAll);

void JigsawPuzzlePackInventoryScreen::Initialize(engine::Ref<IContext> context) {
  m_PuzzleService = context->Services().Get<JigsawPuzzleService>();
  m_Album = context->Settings().Get<JigsawPuzzleAlbumSettingsCollection>()->InitialAlbum;
}

void JigsawPuzzlePackInventoryScreen::OnInitialized() {
  for (const auto& pack : m_PackWidgets) {
    pack->ButtonClick.Connect(*this, &JigsawPuzzlePackInventoryScreen::OnPackButtonClicked);
  }
}

engine::Task<> JigsawPuzzlePackInventoryScreen::OnSetupBeforeShow() {
  SetupData();
  return {};
}

// The shop, which was above, may have sold some.
void JigsawPuzzlePackInventoryScreen::OnUpdate(float time, bool isTopScreen) {
  AnimatedScreenView::OnUpdate(time, isTopScreen);
  if (isTopScreen && !m_WasOnTop) SetupData();
  m_WasOnTop = isTopScreen;
}

void JigsawPuzzlePackInventoryScreen::SetupData() {
  const PackInventoryService& inventory = m_PuzzleService->Inventory();
  for (const auto& pack : m_PackWidgets) pack->SetCount(inventory.GetPackCount(pack->PackId()));
  const bool hasPacks = inventory.GetAllPacksCount() > 0;
  m_OpenPacksButton->GetNode().SetActive(hasPacks);
  m_Hint->GetNode().SetActive(!hasPacks);
  const bool isFull = m_PuzzleService->IsAlbumCompleted(m_Album);
  m_Hint->SetText(
      LocalizedTermId(isFull ? "Album/NoMorePacks" : "Album/HowToGetPacks").GetTranslation());
}

void JigsawPuzzlePackInventoryScreen::OnPackButtonClicked(const PackSettingsId& pack) {
  if (m_PuzzleService->Inventory().GetPackCount(pack) > 0) return Open({pack});
  if (m_PuzzleService->IsAlbumCompleted(m_Album)) return;  // no more packs are sold
  GetScreenHolder()->Show(ShopScreen::ID, {ShopCategory::JigsawPuzzlePacks});
}

void JigsawPuzzlePackInventoryScreen::OpenAll() {
  std::vector<PackSettingsId> packs;
  for (const auto& pack : m_PackWidgets) packs.push_back(pack->PackId());
  Open(packs);
}

void JigsawPuzzlePackInventoryScreen::Open(const std::vector<PackSettingsId>& packs) {
  JigsawPuzzlePackOpenContext opened = m_PuzzleService->OpenPacks(packs);
  if (opened.Packs.empty()) return;
  GetScreenHolder()->Show(JigsawPuzzlePackOpenAnimationScreen::ID, std::move(opened));
}

engine::Node* JigsawPuzzlePackInventoryScreen::GetPackButton(const PackSettingsId& pack) const {
  const auto found = std::ranges::find(m_PackWidgets, pack, &JigsawPuzzlePackWidget::PackId);
  return found == m_PackWidgets.end() ? nullptr : &(*found)->GetNode();
}

void JigsawPuzzlePackInventoryScreen::SetClaimAllButtonInteractable(bool isInteractable) {
  m_OpenPacksButton->SetInteractable(isInteractable);
}

}  // namespace velmora
