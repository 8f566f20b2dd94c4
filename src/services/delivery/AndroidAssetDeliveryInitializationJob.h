#pragma once

#include "framework/jobs/JobQueueLoader.h"
#include "framework/services/DependencyManager.h"
#include "services/delivery/IAssetDeliveryCoreService.h"

namespace velmora {

// Reads which bundles come in which pack (content/CustomAssetPacksData.json), registers the
// delivery service, and lets the assets of those bundles load from where the packs are.
class AndroidAssetDeliveryInitializationJob final : public Job {
 public:
  // Packs come from the store unless `coreService` says otherwise.
  explicit AndroidAssetDeliveryInitializationJob(
      engine::Ref<IDependencyManager> serviceManager,
      std::unique_ptr<IAssetDeliveryCoreService> coreService = nullptr);

 private:
  engine::Task<> OnExecute() override;

  engine::Ref<IDependencyManager> m_ServiceManager;
  std::unique_ptr<IAssetDeliveryCoreService> m_CoreService;
};

}  // namespace velmora
