#include "meta/jigsaw/JigsawPuzzleService.h"

#include <numeric>

#include "economy/levels/PlayerBetsUnlockService.h"
#include "engine/log/LogFailure.h"
#include "framework/services/Locator.h"
#include "meta/jigsaw/JigsawPuzzlePackInventoryService.h"
#include "meta/jigsaw/JigsawPuzzlePieceDraw.h"
#include "meta/jigsaw/LevelUpPacks.h"
#include "meta/packs/PackReward.h"
#include "services/analytics/AnalyticsChannels.h"

namespace velmora {

void JigsawPuzzleService::Initialize(engine::Ref<IContext> context) {
  ILocator& services = context->Services();
  m_PuzzleSettings = context->Settings().Get<JigsawPuzzleSettings>();
  m_PuzzleUserData = context->UserData().Get<JigsawPuzzleUserData>();
  m_PieceInventoryService = services.Get<JigsawPuzzlePieceInventoryService>();
  m_CurrencyConversionService = services.Get<ICurrencyConversionService>();
  m_CurrencyInventoryService = services.Get<CurrencyInventoryService>();
  m_PlayerBetsUnlockService = services.Get<PlayerBetsUnlockService>();
  m_RewardService = services.Get<RewardService>();
  Setup(*context, {.settings = m_PuzzleSettings.Get(),
                   .rarities = m_PuzzleSettings->Packs.Get(),
                   .userData = m_PuzzleUserData,
                   .inventory = services.Get<JigsawPuzzlePackInventoryService>()});
  engine::LogFailure([&] { ReadLevelUpPacks(*context->Settings().Get<PlayerLevelSettings>()); },
                     "{}, LevelUpPacks", m_PuzzleSettings->Path());
}

ShopCategoryLock JigsawPuzzleService::GetShopCategoryLock() const {
  return {.category = ShopCategory::JigsawPuzzlePacks,
          .isEnabled = IsEnabled() && !IsComplete(),
          .isLocked = !HasPackDropped(),
          .requiredLevel = IsRequiredLevelReached() ? 0 : GetRequiredLevel()};
}

void JigsawPuzzleService::ReadLevelUpPacks(PlayerLevelSettings& levels) const {
  if (m_PuzzleSettings->LevelUpPacks.empty()) return;
  levels.ExtraRewards = ParseUniqueLevelUpRewardConfig(m_PuzzleSettings->LevelUpPacks,
                                                       m_PuzzleSettings->PuzzlePacksTableStructure);
}

bool JigsawPuzzleService::IsComplete() const {
  return IsAlbumCompleted(m_PuzzleSettings->Albums->InitialAlbum);
}

JigsawPuzzlePackOpenContext JigsawPuzzleService::OpenPacks(
    const std::vector<PackSettingsId>& packs) {
  JigsawPuzzlePackOpenContext opened;
  JigsawPuzzlePieceDraw draw(*m_PuzzleSettings, *m_PuzzleUserData, m_DrawRandom);
  for (const Pack& pack : Inventory().GetNonEmptyPacks()) {
    if (std::ranges::find(packs, pack.SettingsId) == packs.end()) continue;
    const auto pieces = draw.Draw(pack);
    opened.AllPieces.insert(opened.AllPieces.end(), pieces.begin(), pieces.end());
    opened.Packs.push_back(pack);
  }
  MarkDuplicates(opened.AllPieces);

  // From here on nothing waits: pieces, prizes and packs are saved together.
  opened.CollectionFillContext = Place(opened.AllPieces);
  const auto& stars = m_PuzzleSettings->Images->PieceDuplicateDiscardCurrency;
  opened.PreviousPuzzleCurrencyValue = {stars, m_CurrencyInventoryService->GetValue(stars)};
  opened.PuzzleCurrencyIncrement = CurrencyValue::Zero(stars);
  for (const JigsawPuzzlePiece& piece : opened.AllPieces) {
    if (piece.IsDuplicate) opened.PuzzleCurrencyIncrement.Value += int(piece.Rarity);
  }
  m_CurrencyInventoryService->Add(opened.PuzzleCurrencyIncrement);
  Inventory().ConsumePacks(opened.Packs);
  return opened;
}

void JigsawPuzzleService::MarkDuplicates(std::vector<JigsawPuzzlePiece>& pieces) const {
  for (auto piece = pieces.begin(); piece != pieces.end(); ++piece) {
    piece->IsDuplicate = m_PieceInventoryService->IsPiecePlaced(*piece) ||
                         std::find(pieces.begin(), piece, *piece) != piece;
    piece->IsPlaced = true;
  }
}

JigsawPuzzleCollectionFillContext JigsawPuzzleService::Place(
    const std::vector<JigsawPuzzlePiece>& pieces) {
  std::vector<JigsawPuzzleAlbumSettingsId> openAlbums;
  for (JigsawPuzzleAlbumSettings* album : m_PuzzleSettings->Albums->GetAll()) {
    if (!IsAlbumCompleted(*album)) openAlbums.emplace_back(*album);
  }

  JigsawPuzzleCollectionFillContext filled;
  auto& images = filled.FilledImages;
  for (const JigsawPuzzlePiece& piece : pieces) {
    if (piece.IsDuplicate) continue;
    const auto isItsImage = [&](const auto& each) {
      return each.Image.ImageId == piece.PuzzleImageId;
    };
    if (std::ranges::none_of(images, isItsImage)) {
      images.push_back(
          {.Image = GetImage(piece.PuzzleImageId), .Reward = GetPayout(piece.PuzzleImageId)});
      images.back().PreviousPlacedPieceCount = images.back().Image.PlacedPieceCount;
    }
    m_PieceInventoryService->MarkPieceAsPlaced(piece);
  }
  for (JigsawPuzzleImageOpenContext& image : images) {
    image.Image = GetImage(image.Image.ImageId);
    if (image.NewlyCompleted()) PayPrize(image.Reward, image.Image.Name(), false);
  }
  for (const JigsawPuzzleAlbumSettingsId& album : openAlbums) {
    if (!IsAlbumCompleted(album)) continue;
    filled.CompletedAlbums.push_back({album, GetPayout(album)});
    PayPrize(filled.CompletedAlbums.back().Reward, album->Name, true);
  }
  return filled;
}

void JigsawPuzzleService::PayPrize(const CurrencyValue& prize, std::string name, bool isAlbum) {
  m_CurrencyInventoryService->Add(prize, true);
  Messages().Publish(AnalyticsChannels::ON_PUZZLE_COMPLETED,
                     {.PuzzleName = std::move(name), .IsAlbum = isAlbum});
  Messages().Publish(AnalyticsChannels::ON_TRANSACTION_COMPLETED,
                     {.Source = isAlbum ? "puzzle_album" : "puzzle_picture", .Value = prize.Value});
}

CurrencyValue JigsawPuzzleService::GetPrize(std::int64_t bets) const {
  const float factor = m_PuzzleSettings->PrizeFactor;
  return m_PlayerBetsUnlockService->GetSuggestedBet() *
         std::int64_t(std::llround(float(bets) * factor));
}

CurrencyValue JigsawPuzzleService::GetPayout(const JigsawPuzzleImageSettingsId& image) const {
  return GetPrize(image->Payout);
}

CurrencyValue JigsawPuzzleService::GetPayout(const JigsawPuzzleAlbumSettingsId& album) const {
  return GetPrize(album->Payout);
}

std::vector<JigsawPuzzlePiece> JigsawPuzzleService::GetImagePieces(
    const JigsawPuzzleImageSettingsId& image) const {
  std::vector<JigsawPuzzlePiece> pieces = image->GetPiecesList();
  for (JigsawPuzzlePiece& piece : pieces) {
    piece.IsPlaced = m_PieceInventoryService->IsPiecePlaced(piece);
  }
  return pieces;
}

JigsawPuzzleImage JigsawPuzzleService::GetImage(const JigsawPuzzleImageSettingsId& image) const {
  return {.ImageId = image,
          .Pieces = GetImagePieces(image),
          .PlacedPieceCount = m_PieceInventoryService->GetPlacedPieceCount(image),
          .RequiredPiecesCount = JigsawPuzzlePieceInventoryService::GetRequiredPieceCount(image)};
}

bool JigsawPuzzleService::GetIsImageCompleted(const JigsawPuzzleImageSettingsId& image) const {
  return m_PieceInventoryService->GetPlacedPieceCount(image) >=
         JigsawPuzzlePieceInventoryService::GetRequiredPieceCount(image);
}

bool JigsawPuzzleService::IsAlbumCompleted(const JigsawPuzzleAlbumSettingsId& album) const {
  return std::ranges::all_of(album->PuzzleImages,
                             [this](const auto& image) { return GetIsImageCompleted(image); });
}

int JigsawPuzzleService::GetPlacedPieceCount(const JigsawPuzzleAlbumSettingsId& album) const {
  const auto& images = album->PuzzleImages;
  return std::accumulate(images.begin(), images.end(), 0, [this](int sum, const auto& image) {
    return sum + m_PieceInventoryService->GetPlacedPieceCount(image);
  });
}

int JigsawPuzzleService::GetRequiredPieceCount(const JigsawPuzzleAlbumSettingsId& album) const {
  const auto& images = album->PuzzleImages;
  return std::accumulate(images.begin(), images.end(), 0, [](int sum, const auto& image) {
    return sum + JigsawPuzzlePieceInventoryService::GetRequiredPieceCount(image);
  });
}

CurrencyValue JigsawPuzzleService::GetPrice(
    const JigsawPuzzleShopProductSettingsId& product) const {
  return m_CurrencyConversionService->GetValue(product->Price, -1);
}

bool JigsawPuzzleService::CanBuyPack(const JigsawPuzzleShopProductSettingsId& product) const {
  const CurrencyValue price = GetPrice(product);
  return m_CurrencyInventoryService->GetValue(price.Currency) >= price.Value;
}

std::shared_ptr<ProcessedRewards> JigsawPuzzleService::BuyPack(
    const JigsawPuzzleShopProductSettingsId& product) {
  if (!CanBuyPack(product)) return nullptr;
  const CurrencyValue price = GetPrice(product);
  m_CurrencyInventoryService->Remove(price, true);
  const auto bought = ClaimPack(*m_RewardService, {product->Pack, product->PacksCount});
  Messages().Publish(
      AnalyticsChannels::ON_TRANSACTION_COMPLETED,
      {.Source = "pack_shop_" + m_PuzzleSettings->Packs->GetRarityName(product->Pack),
       .CurrencyType = AnalyticsCurrencyType::Stars,
       .Value = price.Value});
  return bought;
}

void JigsawPuzzleService::RegisterDebugCommands(IDebugService& debugService) {
  debugService.RegisterGenericKey(kJigsawPuzzleDebugGroup, "ResetTutorial",
                                  [this] { m_PuzzleUserData->LockFeature(); });
}

void JigsawPuzzleService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kJigsawPuzzleDebugGroup);
}

}  // namespace velmora
