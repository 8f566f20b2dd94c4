/*
 * Registers the debug service first, so that a tester's variant group reaches the data channel
 * even on a device without the cloud. Then it fetches the remote values. Without an active result
 * the job ends there; with one, OnDataActive passes the values on if the context uses them, and
 * the service is registered.
 */
#include "framework/cloud/InitialiseFirebaseRemoteConfigJob.h"

#include "engine/log/Log.h"
#include "framework/cloud/FirebaseRemoteConfigDebugService.h"
#include "framework/settings/SettingOverrides.h"

namespace velmora {
namespace {

constexpr const char* kSource = "RemoteConfig";

}  // namespace

engine::Task<> InitialiseFirebaseRemoteConfigJob::OnExecute() {
  const auto debug = engine::Make<FirebaseRemoteConfigDebugService>();
  m_ServiceManager->Register(debug);
  if (const std::string group = debug->GetDebugGroup(); !group.empty()) {
    m_Context->dataChannel->Write(engine::Make<SettingsGroupData>(group, kSource));
  }
  if (!m_Context->checkAndFixDependenciesSuccessful) co_return;
  const auto service = engine::Make<FirebaseRemoteConfigService>();
  const bool isActive = co_await service->InitAsync(
      IsFetchForced(), [this](const std::exception& error) { OnInitializationFailed(error); });
  if (!isActive) co_return;
  if (m_Context->usesRemoteValues) OnDataActive(*service);
  m_ServiceManager->Register(service);
}

void InitialiseFirebaseRemoteConfigJob::OnDataActive(const FirebaseRemoteConfigService& service) {
  RuntimeDataChannel& channel = *m_Context->dataChannel;
  const std::string group = service.GetValue("VariantSettingGroup");
  // What a tester has chosen counts more.
  if (!group.empty() && !channel.TryRead<std::shared_ptr<SettingsGroupData>>()) {
    channel.Write(engine::Make<SettingsGroupData>(group, kSource));
    m_Context->hasRemoteValues = true;
  }
  const std::string patches = service.GetValue(SettingOverrides::kRemoteKey);
  if (patches.empty()) return;
  try {
    // Parse comes before any write, so patches that can't be read leave the channel as it is, with
    // a group written above still in it.
    SettingOverrides overrides = SettingOverrides::Parse(patches);
    // Without a single override nothing is written, and hasRemoteValues stays as the group has
    // left it.
    if (overrides.valuesOverrides.empty()) return;
    channel.Write(std::move(overrides));
    m_Context->hasRemoteValues = true;
  } catch (const std::exception& error) {
    engine::LogError("The remote patches of the settings can't be read: {}", error.what());
  }
}

}  // namespace velmora
