#pragma once

#include "framework/app/Context.h"
#include "framework/cloud/InitialiseFirebaseRemoteConfigJob.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/jobs/RuntimeData.h"
#include "framework/services/DependencyManager.h"

// The start-up jobs that belong to this game alone.
namespace velmora {

// Whether the game was updated since the last start.
class AppVersionTrackingService final : public engine::Object {
 public:
  AppVersionTrackingService();
  bool AppUpdated() const { return m_AppUpdated; }
  const std::string& PreviousAppVersion() const { return m_PreviousAppVersion; }

 private:
  bool m_AppUpdated;
  std::string m_PreviousAppVersion;
};

// Holds start-up until the web can be reached, with a popup on the loading scene meanwhile.
class SlotsEnsureInternetConnectionJob final : public Job {
 public:
  explicit SlotsEnsureInternetConnectionJob(engine::Ref<RuntimeDataChannel> dataChannel)
      : m_DataChannel(std::move(dataChannel)) {}

 private:
  engine::Task<> OnExecute() override;

  engine::Ref<RuntimeDataChannel> m_DataChannel;
};

// Signs in with the platform's games service and leaves the result for the cloud's sign-in. Without
// one the player goes on anonymously.
class InitialiseSignInJob final : public Job {
 public:
  InitialiseSignInJob(engine::Ref<IDependencyManager> serviceManager,
                      engine::Ref<RuntimeDataChannel> dataChannel, float weight)
      : Job(weight),
        m_ServiceManager(std::move(serviceManager)),
        m_DataChannel(std::move(dataChannel)) {}

 private:
  engine::Task<> OnExecute() override;

  engine::Ref<IDependencyManager> m_ServiceManager;
  engine::Ref<RuntimeDataChannel> m_DataChannel;
};

// Fetches the remote configuration anew at each start, and reports a failure.
class SlotsInitializeFirebaseRemoteConfigJob final : public InitialiseFirebaseRemoteConfigJob {
 public:
  using InitialiseFirebaseRemoteConfigJob::InitialiseFirebaseRemoteConfigJob;

 private:
  bool IsFetchForced() const override { return true; }
  void OnInitializationFailed(const std::exception& error) override;
};

// Makes the User, who loads the player's data, and gives that data to the application's context.
class InitialiseSlotsHubUserDataJob final : public Job {
 public:
  InitialiseSlotsHubUserDataJob(engine::Ref<IDependencyManager> serviceManager,
                                engine::Ref<AppContext> context, float weight)
      : Job(weight), m_ServiceManager(std::move(serviceManager)), m_Context(std::move(context)) {}

 private:
  engine::Task<> OnExecute() override;

  engine::Ref<IDependencyManager> m_ServiceManager;
  engine::Ref<AppContext> m_Context;
};

// Tells services that the player pays: now, or as soon as it happens.
class SetupForPayingUserJob final : public Job {
 public:
  explicit SetupForPayingUserJob(engine::Ref<IContext> context) : m_Context(std::move(context)) {}

 private:
  engine::Task<> OnExecute() override;

  engine::Ref<IContext> m_Context;
};

// Starts the ads. The game goes on without an ad network that doesn't answer.
class InitializeAdServiceJob final : public Job {
 public:
  explicit InitializeAdServiceJob(engine::Ref<IContext> context) : m_Context(std::move(context)) {}

 private:
  engine::Task<> OnExecute() override;

  engine::Ref<IContext> m_Context;
};

// From here on analytics take what they are sent, and crash reports are collected.
class InitialiseAnalyticsJob final : public Job {
 public:
  explicit InitialiseAnalyticsJob(engine::Ref<IContext> context) : m_Context(std::move(context)) {}

 private:
  engine::Task<> OnExecute() override;

  engine::Ref<IContext> m_Context;
};

// Takes the scene in which the program started onto the stack and puts the hub in its place.
class LoadGameSceneJob final : public Job {
 public:
  LoadGameSceneJob(engine::Ref<IContext> context, float weight)
      : Job(weight), m_Context(std::move(context)) {}

 private:
  engine::Task<> OnExecute() override;

  engine::Ref<IContext> m_Context;
};

}  // namespace velmora
