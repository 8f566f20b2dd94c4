#pragma once

#include <set>

#include "engine/task/Waits.h"
#include "platform/IAdNetwork.h"

namespace velmora {

// An ad network that does what a test says, in place of the stand-in while it lives.
class FakeAdNetwork final : public IAdNetwork {
 public:
  engine::Task<bool> Start(AdAccount account) override {
    userId = account.userId;
    co_await engine::Until([this] { return !isSilent; });
    co_return true;
  }
  void SetUserId(const std::string& id) override { userId = id; }
  std::string CountryCode() const override { return "US"; }
  void ShowDebugger() override {}
  void Load(AdFormat format, const std::string&) override { ++loads[format]; }
  bool IsReady(AdFormat format) const override { return ready.contains(format); }
  void Show(AdFormat format, const std::string& placement) override { shown.push_back(placement); }
  void Hide() override {}
  float BannerHeight() const override { return 90; }

  void Tell(AdFormat format, std::initializer_list<AdEvent> events) {
    for (const AdEvent event : events) happened.Emit(format, event, {.revenue = 0.02});
  }

  // Puts one in place of the stand-in until the result goes.
  struct InPlace {
    InPlace() : before(AdNetwork().Replace(network)) {}
    ~InPlace() { AdNetwork().Replace(before); }
    FakeAdNetwork* operator->() const { return network.get(); }
    std::shared_ptr<FakeAdNetwork> network = std::make_shared<FakeAdNetwork>();
    std::shared_ptr<IAdNetwork> before;
  };

  bool isSilent = false;
  std::string userId;
  std::set<AdFormat> ready;
  std::map<AdFormat, int> loads;
  std::vector<std::string> shown;
};

}  // namespace velmora
