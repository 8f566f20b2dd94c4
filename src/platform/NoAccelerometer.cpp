#include "platform/IAccelerometer.h"

namespace velmora {
namespace {

class NoAccelerometer final : public IAccelerometer {
 public:
  // As a phone is held in a hand, which turns nothing.
  engine::Vec3 Acceleration() const override { return {0, -0.4226f, -0.9063f}; }
};

}  // namespace

PlatformService<IAccelerometer>& Accelerometer() {
  static PlatformService<IAccelerometer> service(std::make_shared<NoAccelerometer>());
  return service;
}

}  // namespace velmora
