/*
 * Carries out the service steps that need more than one call to the manager or to other jobs.
 */
#include "framework/jobs/ServiceJobs.h"

#include <stdexcept>

#include "engine/task/Waits.h"

namespace velmora {

using engine::Task;

Task<> ConstructAndRegisterServicesJob::OnExecute() {
  m_Manager->Register(m_Construct());
  return {};
}

Task<> DeInitializeGameServicesJob::OnExecute() {
  std::vector<std::shared_ptr<engine::Object>> kept;
  for (const ServiceType* type : m_Kept) {
    const FoundService service = m_Manager->Find(*type);
    // Before the teardown, so that a wrong list leaves the services as they are.
    if (!service.object) throw std::logic_error("No " + type->Name() + " to keep is registered");
    // This shared ownership carries the service over DeInitialize until it is registered again.
    kept.push_back(service.object->shared_from_this());
  }
  m_Manager->DeInitialize();
  m_Manager->Register(std::move(kept));
  return {};
}

Task<> RunMultipleJobsSimultaneouslyJob::OnExecute() {
  std::vector<Task<>> running;
  // Every job is started in this loop before any is waited for, so their work can overlap wherever
  // they suspend.
  for (const auto& job : m_Jobs) running.push_back(job->Execute());
  return engine::WhenAll(std::move(running));
}

}  // namespace velmora
