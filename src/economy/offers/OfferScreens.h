#pragma once

#include "economy/offers/OfferService.h"
#include "economy/shop/ShopProductWidget.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/visuals/HubEffects.h"
#include "services/player/SessionData.h"

namespace velmora {

struct OfferScreenData {
  std::string Placement;
  std::string OfferId;
  std::vector<ShopProductID> Products;
  engine::DateTime End;  // or none
  engine::TimeSpan Duration;
};

// A popup with products to buy. It closes when one was bought or its time is over.
template <typename TScreen>
class OfferScreenBase : public AnimatedScreenView<TScreen, OfferScreenData>,
                        public IInitializeWithContext<IContext> {
 public:
  void DescribeTo(engine::Fields& fields);
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 protected:
  engine::Task<> OnSetupBeforeShow(OfferScreenData data) override;
  void OnUpdate(float time, bool isTopScreen) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;
  // It was on view, and is closed now.
  virtual void OnSeen(ShopUserData& shop) {}

 private:
  void OnProductPurchased(SettingsID<ShopProductSettings> product, bool success);

  std::vector<engine::Ref<ShopProductWidget>> m_Cards;
  engine::Ref<engine::Label> m_Countdown;       // may be missing
  engine::Ref<InCircleDistrubutor> m_TimeRing;  // what is left of the time; may be missing

  OfferScreenData m_Data;
  engine::Ref<ITimeService> m_TimeService;
  engine::Ref<SessionData> m_SessionData;
  engine::Ref<ShopUserData> m_ShopUserData;
};

// One that opened at a level.
class OfferScreen final : public OfferScreenBase<OfferScreen> {
  ENGINE_TYPE(OfferScreen)
};

class SpecialOfferScreen final : public OfferScreenBase<SpecialOfferScreen> {
  ENGINE_TYPE(SpecialOfferScreen)

  void OnSeen(ShopUserData& shop) override;
};

class HotDealOfferScreen final : public OfferScreenBase<HotDealOfferScreen> {
  ENGINE_TYPE(HotDealOfferScreen)

  void OnSeen(ShopUserData& shop) override;
};

// For who can't pay a spin.
class InsufficientCoinsScreen final : public OfferScreenBase<InsufficientCoinsScreen> {
  ENGINE_TYPE(InsufficientCoinsScreen)
};

}  // namespace velmora
