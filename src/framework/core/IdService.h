#pragma once

#include <string>

#include "engine/object/Signal.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/services/DependencyManager.h"

namespace velmora {

class IIdService {
 public:
  virtual ~IIdService() = default;
  // By this the player is known to the cloud profile, to analytics and to crash reports. It stays
  // the same as long as the player's data is there.
  virtual const std::string& QeltId() = 0;
  virtual std::string GetDeviceId() = 0;

  engine::Signal<const std::string& /*oldId*/, const std::string& /*newId*/> QeltIdChangedEvent;
};

// Makes the install id of the device's and keeps it in the preferences.
class IdService final : public engine::Object, public IIdService {
 public:
  const std::string& QeltId() override;
  std::string GetDeviceId() override;

 private:
  std::string m_QeltId;
};

class InitialiseIdJob final : public Job {
 public:
  explicit InitialiseIdJob(engine::Ref<IDependencyManager> serviceManager)
      : m_ServiceManager(std::move(serviceManager)) {}

 private:
  engine::Task<> OnExecute() override;

  engine::Ref<IDependencyManager> m_ServiceManager;
};

}  // namespace velmora
