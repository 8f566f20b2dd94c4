#include <fmt/ranges.h>

#include "engine/log/Log.h"
#include "platform/IVibrator.h"

namespace velmora {
namespace {

class LoggingVibrator final : public IVibrator {
 public:
  void Vibrate(int64_t milliseconds) override { engine::LogInfo("Vibrates {} ms", milliseconds); }
  void Vibrate(const std::vector<int64_t>& pattern) override {
    engine::LogInfo("Vibrates off and on for {} ms", fmt::join(pattern, ", "));
  }
  void VibrateByDefault() override { engine::LogInfo("Vibrates"); }
};

}  // namespace

PlatformService<IVibrator>& Vibrator() {
  static PlatformService<IVibrator> service(std::make_shared<LoggingVibrator>());
  return service;
}

}  // namespace velmora
