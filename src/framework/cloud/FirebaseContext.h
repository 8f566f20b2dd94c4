#pragma once

#include "framework/app/Context.h"
#include "framework/jobs/RuntimeData.h"

namespace velmora {

// What the cloud's start-up jobs share in one run; the application makes it.
struct FirebaseContext {
  engine::Ref<IContext> gameContext;
  engine::Ref<RuntimeDataChannel> dataChannel;
  // Whether this device can use the cloud: InitialiseFirebaseJob finds out.
  bool checkAndFixDependenciesSuccessful = false;
  bool usesRemoteValues = true;  // set before the start
  bool hasRemoteValues = false;  // whether this start's settings have any
};

}  // namespace velmora
