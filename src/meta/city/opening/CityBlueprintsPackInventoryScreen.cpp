#include "meta/city/opening/CityBlueprintsPackInventoryScreen.h"

#include "economy/shop/ShopScreen.h"
#include "framework/services/Locator.h"
#include "meta/city/opening/CityBlueprintsPackOpenAnimationScreen.h"

namespace velmora {

ENGINE_DESCRIBE(CityBlueprintsPackInventoryScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Packs", m_Packs);
  fields.Add("OpenPacksButton", m_OpenPacksButton);
  fields.Add("Hint", m_Hint);
}

void CityBlueprintsPackInventoryScreen::Initialize(engine::Ref<IContext> context) {
  m_PacksService = context->Services().Get<CityBlueprintPacksService>();
}

void CityBlueprintsPackInventoryScreen::OnInitialized() {
  for (const auto& pack : m_Packs) {
    pack->Clicked.Connect(*this, &CityBlueprintsPackInventoryScreen::OnPackClicked);
  }
  m_OpenPacksButton->clicked.Connect(*this, &CityBlueprintsPackInventoryScreen::OpenAll);
}

engine::Button* CityBlueprintsPackInventoryScreen::GetPackButton(const PackSettingsId& pack) const {
  const auto widget =
      std::ranges::find_if(m_Packs, [&](const auto& each) { return each->GetPack() == pack; });
  return widget == m_Packs.end() ? nullptr : &(*widget)->GetButton();
}

// Also when the player comes back from the shop.
void CityBlueprintsPackInventoryScreen::OnShow(bool isOnTop) {
  AnimatedScreenView::OnShow(isOnTop);
  const PackInventoryService& inventory = m_PacksService->Inventory();
  for (const auto& pack : m_Packs) pack->SetCount(inventory.GetPackCount(pack->GetPack()));
  const bool hasPacks = inventory.GetAllPacksCount() > 0;
  m_OpenPacksButton->GetNode().SetActive(hasPacks);
  m_Hint->SetActive(!hasPacks);
}

void CityBlueprintsPackInventoryScreen::OnPackClicked(const PackSettingsId& pack) {
  if (m_PacksService->Inventory().GetPackCount(pack) > 0) {
    ShowOpening(m_PacksService->OpenPacks(pack));
  } else {
    GetScreenHolder()->Show(ShopScreen::ID, {.ActiveCategory = ShopCategory::CityBlueprintPacks});
  }
}

void CityBlueprintsPackInventoryScreen::OpenAll() { ShowOpening(m_PacksService->OpenAllPacks()); }

void CityBlueprintsPackInventoryScreen::ShowOpening(CityBlueprintPackOpenContext opened) {
  if (opened.Packs.empty()) return;
  GetScreenHolder()->Show(CityBlueprintsPackOpenAnimationScreen::ID, std::move(opened));
}

}  // namespace velmora
