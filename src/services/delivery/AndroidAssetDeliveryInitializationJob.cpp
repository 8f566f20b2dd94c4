/*
 * Sets up asset delivery at startup. The job turns the JSON list of packs into a map from bundle
 * to pack, makes the bundles known to the asset store, and registers the core and delivery
 * services. Last, it gives the store a locator that asks the delivery service where each asset
 * lies. If the list can't be read, none of this happens and the job still ends normally.
 */
#include "services/delivery/AndroidAssetDeliveryInitializationJob.h"

#include "engine/data/Json.h"
#include "engine/log/Log.h"
#include "services/delivery/AndroidAssetDeliveryService.h"
#include "services/delivery/DebugAssetDeliveryCoreService.h"
#include "services/delivery/PlayAssetDeliveryService.h"

namespace velmora {
namespace {

using engine::Make;

struct CustomAssetPackDataEntry {
  std::string AssetPackName;
  std::vector<std::string> AssetBundles;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("AssetPackName", AssetPackName);
    fields.Add("AssetBundles", AssetBundles);
  }
};

struct CustomAssetPackData {
  std::vector<CustomAssetPackDataEntry> Entries;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("Entries", Entries, engine::FieldFlag::Required);
  }
};

// Turns the list around, from pack with bundles to bundle with pack. If packs A and B both list
// bundle x, x stays with A, the first, and a warning names both. Errors in reading go up to
// OnExecute.
std::map<std::string, std::string> ReadPackOfBundle() {
  const std::string name = "CustomAssetPacksData";
  const auto data = engine::FromJson<CustomAssetPackData>(
      engine::AssetStore::Main().ReadTextOf(name), name + ".json", engine::JsonUse::Content);
  std::map<std::string, std::string> packOfBundle;
  for (const CustomAssetPackDataEntry& entry : data.Entries) {
    for (const std::string& bundle : entry.AssetBundles) {
      const auto [first, isNew] = packOfBundle.emplace(bundle, entry.AssetPackName);
      if (!isNew) {
        engine::LogWarning("{}.json: bundle {} of {} comes with {} already", name, bundle,
                           entry.AssetPackName, first->second);
      }
    }
  }
  return packOfBundle;
}

}  // namespace

AndroidAssetDeliveryInitializationJob::AndroidAssetDeliveryInitializationJob(
    engine::Ref<IDependencyManager> serviceManager,
    std::unique_ptr<IAssetDeliveryCoreService> coreService)
    : m_ServiceManager(std::move(serviceManager)), m_CoreService(std::move(coreService)) {
  if (!m_CoreService) m_CoreService = std::make_unique<PlayAssetDeliveryService>();
}

engine::Task<> AndroidAssetDeliveryInitializationJob::OnExecute() {
  std::map<std::string, std::string> packOfBundle;
  try {
    packOfBundle = ReadPackOfBundle();
  } catch (const std::exception& error) {
    engine::LogWarning("Could not load 'CustomAssetPacksData.json' : {}.", error.what());
    return {};
  }
  engine::AssetStore& assets = engine::AssetStore::Main();
  // This has to come before the map is moved into the service below.
  for (const auto& [bundle, pack] : packOfBundle) assets.AddBundle(bundle);

  // The wrapper is registered and also given to the delivery service, so failures simulated on it
  // reach real requests. The job gives its core service away here and can't do this twice.
  const auto core = Make<DebugAssetDeliveryCoreService>(std::move(m_CoreService));
  const auto service = Make<AndroidAssetDeliveryService>(
      std::move(packOfBundle), engine::Ref<IAssetDeliveryCoreService>(core));
  m_ServiceManager->Register(core);
  m_ServiceManager->Register(service);
  // The locator may be called after the service is gone; assets then keep their own ids.
  assets.SetLocator([service = engine::Ref(*service)](const engine::AssetLocation& location) {
    return service ? service->AddressablesTransformFunc(location) : location.id;
  });
  return {};
}

}  // namespace velmora
