#pragma once

#include <string>
#include <vector>

#include "engine/object/Signal.h"
#include "engine/task/Task.h"
#include "platform/PlatformService.h"

namespace velmora {

enum class AdFormat { Interstitial, Rewarded, Banner };

enum class AdEvent {
  Loaded,
  LoadFailed,
  Displayed,
  DisplayFailed,
  Clicked,
  RevenuePaid,
  RewardReceived,
  Hidden,
};

struct AdInfo {
  std::string networkName;  // who has filled it
  std::string adUnitId;
  std::string adFormat;  // "REWARDED"
  std::string placement;
  double revenue = 0;  // dollars; below 0: unknown
  std::string revenuePrecision;
};

struct AdAccount {
  std::string sdkKey;
  std::string userId;
  std::vector<std::string> testDevices;
};

// Brings ads of many networks. It has at most one of each format at a time.
class IAdNetwork {
 public:
  virtual ~IAdNetwork() = default;
  // Whether it did start; nothing else is asked before. It may never answer.
  virtual engine::Task<bool> Start(AdAccount account) = 0;
  // The player's id has changed, at any time.
  virtual void SetUserId(const std::string& userId) = 0;
  virtual std::string CountryCode() const = 0;
  virtual void ShowDebugger() = 0;

  // On the main thread, from the next frame on.
  engine::Signal<AdFormat, AdEvent, const AdInfo&> happened;

  virtual void Load(AdFormat format, const std::string& adUnitId) = 0;
  virtual bool IsReady(AdFormat format) const = 0;
  virtual void Show(AdFormat format, const std::string& placement) = 0;
  // For banners, which also come anew by themselves.
  virtual void Hide() = 0;
  virtual float BannerHeight() const = 0;  // pixels of the display
};

// The stand-in shows a card that counts 5 seconds down, and a strip as banner. Platform/Ads.json in
// the player's data folder changes how it answers; each show takes the first of "Shows" off the
// file, and goes well when there is none:
//
//   {"Start": "Silence", "NoFill": true, "Revenue": 0.02,
//    "Shows": ["Failure", "RewardAfterClose", "Silence"]}
PlatformService<IAdNetwork>& AdNetwork();

}  // namespace velmora
