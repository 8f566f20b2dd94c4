#pragma once

#include <memory>
#include <utility>

namespace velmora {

// Where the game finds an outside service: a local stand-in, unless somebody put another in.
//
//   Vibrator()->Vibrate(50);
//   auto before = Vibrator().Replace(std::make_shared<FakeVibrator>());
template <typename T>
class PlatformService {
 public:
  explicit PlatformService(std::shared_ptr<T> standIn) : m_Service(std::move(standIn)) {}

  T* operator->() const { return m_Service.get(); }
  T& operator*() const { return *m_Service; }
  std::shared_ptr<T> Replace(std::shared_ptr<T> service) {
    return std::exchange(m_Service, std::move(service));
  }

 private:
  std::shared_ptr<T> m_Service;
};

}  // namespace velmora
