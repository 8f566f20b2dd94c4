#pragma once

#include "framework/app/Context.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/jobs/RuntimeData.h"

namespace velmora {

// Loads the settings with the variant group that an earlier job has chosen, patches them, and gives
// them to the application's context.
class LoadSettingsJob final : public Job {
 public:
  LoadSettingsJob(engine::Ref<AppContext> context, engine::Ref<RuntimeDataChannel> dataChannel,
                  float weight)
      : Job(weight), m_Context(std::move(context)), m_DataChannel(std::move(dataChannel)) {}

 private:
  engine::Task<> OnExecute() override;

  engine::Ref<AppContext> m_Context;
  engine::Ref<RuntimeDataChannel> m_DataChannel;
};

}  // namespace velmora
