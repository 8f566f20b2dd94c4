#pragma once

#include <memory>

#include "engine/task/Waits.h"
#include "framework/commands/CommandProcessor.h"
#include "framework/jobs/RuntimeData.h"
#include "framework/services/Lifecycle.h"

namespace velmora {

// Owns the commands of a scene. A subclass registers them and processes a category when something
// happens that belongs to it.
class CommandServiceBase : public engine::Object, public IStarteable {
 public:
  explicit CommandServiceBase(std::shared_ptr<CommandInitializer> commandInitializer)
      : m_CommandInitializer(std::move(commandInitializer)) {}

  void OnStart() override {
    InitializeCommands();
    m_IsCommandProcessorStarted = true;
  }
  bool IsCommandProcessorStarted() const { return m_IsCommandProcessorStarted; }
  // The program ends. As that ends the running command, the next ones would run unseen.
  void Stop() {
    if (m_CommandProcessor) m_CommandProcessor->Clear();
  }

 protected:
  // Begins anew with a fresh processor. An override calls this first.
  virtual void InitializeCommands();
  // In the order that decides between equal priorities. The channel is a blackboard that the
  // commands may share.
  virtual void RegisterCommands(CommandProcessor& processor, RuntimeDataChannel& dataChannel) = 0;

  std::shared_ptr<CommandProcessor> m_CommandProcessor;

 private:
  std::shared_ptr<CommandInitializer> m_CommandInitializer;
  std::shared_ptr<RuntimeDataChannel> m_DataChannel;
  bool m_IsCommandProcessorStarted = false;
};

// For those who must not go on while important commands are showing: a slot returning to idle.
class WaitForAllImportantCommands final : public engine::Object {
 public:
  void SetCommandProcessor(engine::Ref<CommandProcessor> processor) {
    m_CommandProcessor = std::move(processor);
  }
  engine::Ref<CommandProcessor> GetCommandProcessor() const { return m_CommandProcessor; }

  bool MustWait() const {
    return m_CommandProcessor && m_CommandProcessor->IsSomethingImportantRunning();
  }
  engine::Task<> Wait(engine::CancellationToken token = {}) {
    return engine::Until([self = engine::Ref(*this)] { return !self || !self->MustWait(); },
                         std::move(token));
  }

 private:
  engine::Ref<CommandProcessor> m_CommandProcessor;
};

}  // namespace velmora
