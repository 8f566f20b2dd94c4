#pragma once

#include "framework/commands/Command.h"
#include "framework/core/ServiceCondition.h"
#include "hub/popups/TimedInterstitialAdService.h"

// For the rules that decide when an ad shows by itself.
namespace velmora {

inline std::shared_ptr<ICondition> CanShowTimedInterstitial(bool value) {
  return ServiceCondition<TimedInterstitialAdService>::Make(
      [value](auto& timer) { return timer.CanShowTimedInterstitial() == value; });
}
inline std::shared_ptr<ICondition> HasPassedInterstitialSafeZone(bool value) {
  return ServiceCondition<IAdsService>::Make(
      [value](auto& ads) { return ads.InterstitialSafeZone() != value; });
}

// What these ask for may not come, so nobody waits for it.
class AdCommand : public Command, public IInitializeWithContext<IContext> {
 public:
  using Command::Command;
  void Initialize(engine::Ref<IContext> context) override {
    m_AdsService = context->Services().Get<IAdsService>();
  }
  void DeInitialize() override {}

 private:
  virtual void Ask(IAdsService& ads) = 0;
  void OnExecute() override {
    Ask(*m_AdsService);
    Finish();
  }
  engine::Ref<IAdsService> m_AdsService;
};

class ShowInterstitialCommand final : public AdCommand {
 public:
  ShowInterstitialCommand(int priority, std::string placement, std::vector<HashString> categories)
      : AdCommand(priority, std::move(categories)), m_Placement(std::move(placement)) {
    AsRepeatable();
  }

 private:
  void Ask(IAdsService& ads) override { ads.ShowInterstitial(m_Placement, ""); }
  std::string m_Placement;
};

class ShowAdBannerCommand final : public AdCommand {
 public:
  using AdCommand::AdCommand;

 private:
  void Ask(IAdsService& ads) override { ads.ShowBanner(); }
};

class HideAdBannerCommand final : public AdCommand {
 public:
  using AdCommand::AdCommand;

 private:
  void Ask(IAdsService& ads) override { ads.HideBanner(); }
};

}  // namespace velmora
