#include "meta/jigsaw/menu/JigsawPuzzleMenuScreen.h"

#include <cmath>

#include "economy/shop/ShopScreen.h"
#include "engine/draw/SpriteStore.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "meta/jigsaw/JigsawPuzzlePackInventoryService.h"
#include "meta/jigsaw/menu/AlbumMusic.h"
#include "meta/jigsaw/menu/JigsawPuzzleInfoScreen.h"
#include "meta/jigsaw/opening/JigsawPuzzlePackInventoryScreen.h"

namespace velmora {
namespace {

constexpr float kNear = 1.6f;  // pictures: half of one shows at the edge of a wide screen
constexpr float kWallSpeed = 1 / 3.0f;

}  // namespace

ENGINE_DESCRIBE(JigsawPuzzleMenuScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("ScrollerSnap", m_ScrollerSnap);
  fields.Add("ScrollerContentParent", m_ScrollerContentParent);
  fields.Add("ThumbnailPrefab", m_ThumbnailPrefab);
  fields.Add("ScrollPages", m_ScrollPages);
  fields.Add("ScrollPagePrefab", m_ScrollPagePrefab);
  fields.Add("Wall", m_Wall);
  fields.Add("RewardText", m_RewardText);
  fields.Add("PuzzlePieceRatioText", m_PuzzlePieceRatioText);
  fields.Add("PrizeCurrencyWidget", m_PrizeCurrencyWidget);
  fields.Add("ShopButton", m_ShopButton);
  fields.Add("PackCountText", m_PackCountText);
  fields.Add("HoppingPacks", m_HoppingPacks);
  fields.Add("PageSound", m_PageSound);
}
ENGINE_OPERATION(JigsawPuzzleMenuScreen, ShowPacks);
ENGINE_OPERATION(JigsawPuzzleMenuScreen, ShowShop);
ENGINE_OPERATION(JigsawPuzzleMenuScreen, ShowInfoScreen);

void JigsawPuzzleMenuScreen::Initialize(engine::Ref<IContext> context) {
  m_PuzzleService = context->Services().Get<JigsawPuzzleService>();
  m_Album = context->Settings().Get<JigsawPuzzleAlbumSettingsCollection>()->InitialAlbum;
  // The shop opens above the album, which goes on showing.
  Messages().Subscribe(JigsawPuzzleChannelId::PUZZLE_PACKS_INVENTORY_COUNT_CHANGED, *this,
                       &JigsawPuzzleMenuScreen::ShowPackCount);
}

void JigsawPuzzleMenuScreen::OnInitialized() {
  m_Wall->SetSilk(m_Album->Background);
  for (const JigsawPuzzleImageSettingsId& image : m_Album->PuzzleImages) GenerateThumbnail(image);
  m_ScrollerSnap->SetPageCount(int(m_Thumbnails.size()));
  const auto first = std::ranges::find_if(m_Album->PuzzleImages, [&](const auto& image) {
    return !m_PuzzleService->GetIsImageCompleted(image);
  });
  if (first != m_Album->PuzzleImages.end()) {
    m_ScrollerSnap->JumpToPage(int(first - m_Album->PuzzleImages.begin()));
  }
  m_ScrollerSnap->moved.Connect(*this, &JigsawPuzzleMenuScreen::Arrange);
  m_ScrollerSnap->pageChanged.Connect(*this, &JigsawPuzzleMenuScreen::OnPageChanged);
}

void JigsawPuzzleMenuScreen::GenerateThumbnail(const JigsawPuzzleImageSettingsId& image) {
  const auto* prefab = m_ThumbnailPrefab->GetOriginal().Find<JigsawPuzzleThumbnailWidget>();
  auto& thumbnail = GetWidgetProvider()->InstantiateWidget(*prefab, *m_ScrollerContentParent);
  thumbnail.GetNode().SetName(image->GetName());
  thumbnail.GetNode().SetAnchoredPosition(
      {m_ScrollerSnap->GetPageWidth() * float(m_Thumbnails.size()), 0});
  thumbnail.OnPuzzleScreenClosed.Connect(*this, &JigsawPuzzleMenuScreen::OnPuzzleScreenClosed);
  m_Thumbnails.push_back(thumbnail);
  m_Pages.push_back(
      *Instantiate(*m_ScrollPagePrefab, *m_ScrollPages).Find<JigsawPuzzleScrollPage>());
}

engine::Task<> JigsawPuzzleMenuScreen::OnSetupBeforeShow() {
  Refresh();
  const int page = m_ScrollerSnap->GetPage();
  for (int i = 0; const auto& thumbnail : m_Thumbnails) {
    if (std::abs(i++ - page) <= 1) thumbnail->GetPicture().ShowNow();
  }
  m_ScrollerSnap->JumpToPage(page);
  MarkPage(page);
  return {};
}

void JigsawPuzzleMenuScreen::OnShow(bool) {
  PlayAlbumMusic(false);
  Refresh();
}

void JigsawPuzzleMenuScreen::Refresh() {
  for (size_t i = 0; const JigsawPuzzleImageSettingsId& id : m_Album->PuzzleImages) {
    const JigsawPuzzleImage image = m_PuzzleService->GetImage(id);
    m_Thumbnails[i]->SetData({image, {}});
    m_Pages[i++]->Setup(image.Completed());
  }
  Arrange(m_ScrollerSnap->GetPosition());
  m_RewardText->SetText(m_PuzzleService->GetPayout(m_Album).ToText());
  m_PuzzlePieceRatioText->SetText(fmt::format("{}/{}",
                                              m_PuzzleService->GetPlacedPieceCount(m_Album),
                                              m_PuzzleService->GetRequiredPieceCount(m_Album)));
  const bool isFull = m_PuzzleService->IsAlbumCompleted(m_Album);
  m_PrizeCurrencyWidget->SetActive(!isFull);
  m_ShopButton->SetActive(!isFull);
  ShowPackCount(m_PuzzleService->Inventory().GetAllPacksCount());
}

void JigsawPuzzleMenuScreen::ShowPackCount(int packs) {
  m_PackCountText->SetText(fmt::format("{}", packs));
  m_PackCountText->GetNode().GetParent()->SetActive(packs > 0);
  packs > 0 ? m_HoppingPacks->Play() : m_HoppingPacks->Complete();
}

// The one in the middle is the largest and in full light.
void JigsawPuzzleMenuScreen::Arrange(float position) {
  for (int i = 0; const auto& thumbnail : m_Thumbnails) {
    const float distance = std::abs(float(i++) - position);
    thumbnail->SetNearness(1 - std::min(distance, 1.0f));
    if (distance < kNear) thumbnail->GetPicture().ComeNear();
  }
  m_Wall->ScrollTo(position * m_ScrollerSnap->GetPageWidth() * kWallSpeed);
}

void JigsawPuzzleMenuScreen::OnPageChanged(int page) {
  m_PageSound.PlayOnMainController();
  MarkPage(page);
}

void JigsawPuzzleMenuScreen::MarkPage(int page) {
  for (int i = 0; const auto& mark : m_Pages) mark->SetCurrent(i++ == page);
}

// Its pictures would take 70 MB.
void JigsawPuzzleMenuScreen::OnCleanUp() {
  EndAlbumMusic();
  for (const auto& thumbnail : m_Thumbnails) thumbnail->GetPicture().Release();
  engine::SpriteStore::Main().ReleaseUnused();
}

void JigsawPuzzleMenuScreen::ShowPacks() {
  GetScreenHolder()->Show(JigsawPuzzlePackInventoryScreen::ID);
}

void JigsawPuzzleMenuScreen::ShowShop() {
  GetScreenHolder()->Show(ShopScreen::ID, {ShopCategory::JigsawPuzzlePacks});
}

void JigsawPuzzleMenuScreen::ShowInfoScreen() {
  GetScreenHolder()->Show(JigsawPuzzleInfoScreen::ID);
}

}  // namespace velmora
