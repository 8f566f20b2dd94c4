#pragma once

#include <map>

#include "economy/levels/LevelProgressService.h"
#include "economy/offers/OffersData.h"
#include "economy/segmentation/PayerTierService.h"

namespace velmora {

// An offer that the player can take now.
struct ActiveOffer {
  OfferID Id;
  ShopProductID Product;
  engine::DateTime End;
};

// Opens offers at their levels, and ends them with their time or their purchase.
class OfferService final : public engine::Object, public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  // Whether one is due: its level is reached, its condition holds, and it was never open.
  bool IsLevelMilestone() const;
  // The lowest that is due. Were all opened at once, only the dearest would ever show by itself.
  void ActivateNextOffer();
  // The most expensive first.
  std::vector<ActiveOffer> GetActiveOffers() const;

  bool WasShownOnCurrentLevel() const {
    return m_Data->LastShownLevel == m_LevelProgressService->GetLevel();
  }
  bool WasAnyOfferShowen() const { return m_Data->WasAnyShown; }
  void SetShown();

  // A deal of its own that is open for a while from when it first shows.
  bool IsHotDealActive() const { return GetHotDealEnd() > m_TimeService->UtcNow(); }
  engine::DateTime GetHotDealEnd() const { return m_Data->HotDealEnd; }
  void StartHotDeal(engine::TimeSpan duration);

 private:
  void OnProductPurchased(SettingsID<ShopProductSettings> product, bool success);
  OffersData::Offer* FindOpened(const OfferSettings& offer) const;
  bool IsDue(const OfferSettings& offer) const;

  engine::Ref<OffersSettingsCollection> m_Settings;
  std::map<const OfferSettings*, std::shared_ptr<ICondition>> m_Conditions;
  engine::Ref<OffersData> m_Data;
  engine::Ref<ITimeService> m_TimeService;
  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Ref<PayerTierService> m_PayerTierService;
};

}  // namespace velmora
