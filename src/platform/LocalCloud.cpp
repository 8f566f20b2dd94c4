#include "platform/IAuthentication.h"
#include "platform/ICloudSdk.h"

namespace velmora {
namespace {

using engine::Task;

class LocalCloudSdk final : public ICloudSdk {
 public:
  Task<bool> CheckDependencies() override { co_return true; }
};

class LocalAuthentication final : public IAuthentication {
 public:
  Task<std::optional<AuthUser>> SignInAnonymously() override { co_return AuthUser(); }
  Task<std::optional<AuthUser>> SignInWithCredential(AuthCredential credential) override {
    co_return AuthUser{.displayName = credential.provider + " player", .isAnonymous = false};
  }
  void SignOut() override {}
};

}  // namespace

PlatformService<ICloudSdk>& CloudSdk() {
  static PlatformService<ICloudSdk> service(std::make_shared<LocalCloudSdk>());
  return service;
}

PlatformService<IAuthentication>& Authentication() {
  static PlatformService<IAuthentication> service(std::make_shared<LocalAuthentication>());
  return service;
}

}  // namespace velmora
