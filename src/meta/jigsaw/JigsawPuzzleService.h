#pragma once

#include "economy/rewards/RewardService.h"
#include "economy/shop/ShopCategoryHandle.h"
#include "meta/jigsaw/JigsawPuzzlePieceInventoryService.h"
#include "meta/jigsaw/JigsawPuzzleRecords.h"
#include "meta/packs/PackGameService.h"

namespace velmora {

class CurrencyInventoryService;
class PlayerBetsUnlockService;
class PlayerLevelSettings;

// The jigsaw albums: opens packs, tells how full pictures are, sells packs for stars.
//
// Whatever it returns is booked already, and the screens only show it. The coins of full pictures
// and albums are paid silently, so that they can fly to the balance then.
class JigsawPuzzleService final : public PackGameService,
                                  public IShopCategoryLocker,
                                  public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;

  std::string_view GetPackGameName() const override { return "Puzzles"; }
  ShopCategoryLock GetShopCategoryLock() const override;

  // All that the player has of these kinds.
  JigsawPuzzlePackOpenContext OpenPacks(const std::vector<PackSettingsId>& packs);

  JigsawPuzzleImage GetImage(const JigsawPuzzleImageSettingsId& image) const;
  std::vector<JigsawPuzzlePiece> GetImagePieces(const JigsawPuzzleImageSettingsId& image) const;
  bool GetIsImageCompleted(const JigsawPuzzleImageSettingsId& image) const;
  bool IsAlbumCompleted(const JigsawPuzzleAlbumSettingsId& album) const;
  int GetPlacedPieceCount(const JigsawPuzzleAlbumSettingsId& album) const;
  int GetRequiredPieceCount(const JigsawPuzzleAlbumSettingsId& album) const;
  // What the full picture and the full album pay now.
  CurrencyValue GetPayout(const JigsawPuzzleImageSettingsId& image) const;
  CurrencyValue GetPayout(const JigsawPuzzleAlbumSettingsId& album) const;

  CurrencyValue GetPrice(const JigsawPuzzleShopProductSettingsId& product) const;
  bool CanBuyPack(const JigsawPuzzleShopProductSettingsId& product) const;
  // The packs lie in the stock then, and are returned only to be shown. Null with too few stars.
  std::shared_ptr<ProcessedRewards> BuyPack(const JigsawPuzzleShopProductSettingsId& product);

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  void ReadLevelUpPacks(PlayerLevelSettings& levels) const;
  bool IsComplete() const override;
  bool IsJigsawPuzzle() const override { return true; }

  void MarkDuplicates(std::vector<JigsawPuzzlePiece>& pieces) const;
  JigsawPuzzleCollectionFillContext Place(const std::vector<JigsawPuzzlePiece>& pieces);
  CurrencyValue GetPrize(std::int64_t bets) const;
  void PayPrize(const CurrencyValue& prize, std::string name, bool isAlbum);

  engine::Ref<JigsawPuzzleSettings> m_PuzzleSettings;
  engine::Ref<JigsawPuzzleUserData> m_PuzzleUserData;
  engine::Ref<JigsawPuzzlePieceInventoryService> m_PieceInventoryService;
  engine::Ref<ICurrencyConversionService> m_CurrencyConversionService;
  engine::Ref<CurrencyInventoryService> m_CurrencyInventoryService;
  engine::Ref<PlayerBetsUnlockService> m_PlayerBetsUnlockService;
  engine::Ref<RewardService> m_RewardService;
  SeedRandom m_DrawRandom;
};

}  // namespace velmora
