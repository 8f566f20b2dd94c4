#include "platform/IVibrator.h"

namespace velmora {
namespace {

class NoVibrator final : public IVibrator {
 public:
  void Vibrate(int64_t) override {}
  void Vibrate(const std::vector<int64_t>&) override {}
  void VibrateByDefault() override {}
};

}  // namespace

PlatformService<IVibrator>& Vibrator() {
  static PlatformService<IVibrator> service(std::make_shared<NoVibrator>());
  return service;
}

}  // namespace velmora
