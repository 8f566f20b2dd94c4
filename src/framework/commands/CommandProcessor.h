#pragma once

#include <deque>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/object/Ref.h"
#include "framework/commands/Command.h"
#include "framework/services/ContextInitializers.h"

namespace velmora {

// Gives commands and their conditions the context of their scope, and takes it back.
class CommandInitializer final : public engine::Object {
 public:
  explicit CommandInitializer(ContextInitializers context) : m_Context(std::move(context)) {}
  engine::Task<> InitializeCommand(std::shared_ptr<Command> command);
  void DeInitializeCommand(Command& command);

 private:
  ContextInitializers m_Context;
};

// Runs commands one at a time. Process queues the commands of a category that may run now, highest
// priority first, equal ones in order of registration; the queue itself is first in, first out.
// What fails is logged, and the next one runs.
class CommandProcessor final : public engine::Object {
 public:
  explicit CommandProcessor(std::shared_ptr<CommandInitializer> initializer = nullptr)
      : m_CommandInitializer(std::move(initializer)) {}

  // The command may still be initialising when its category is first processed.
  void RegisterCommand(std::shared_ptr<Command> command);
  void Process(const HashString& category);
  void Clear();

  const std::vector<std::shared_ptr<Command>>& GetAllCommands() const { return m_AllCommands; }
  bool IsSomethingImportantRunning() const;
  bool IsCommandCategoryRunning(const HashString& category, bool checkQueue) const;
  bool IsInQueueOrRunning(const Command& command) const;
  template <typename T>
  bool IsRunningOrScheduled() const {
    return AnyActive([](const Command& command) { return dynamic_cast<const T*>(&command); });
  }

 private:
  using Commands = std::vector<std::shared_ptr<Command>>;

  void QueueOrDispose(const std::shared_ptr<Command>& command);
  void RunQueue(const HashString& category);
  void OnFinished(const HashString& category);
  void Remove(const std::shared_ptr<Command>& command);
  template <typename Test>
  bool AnyActive(Test test) const {
    if (m_RunningCommand && test(*m_RunningCommand)) return true;
    for (const auto& command : m_CommandQueue) {
      if (test(*command)) return true;
    }
    return false;
  }

  std::shared_ptr<CommandInitializer> m_CommandInitializer;
  std::unordered_map<HashString, Commands> m_Commands;
  Commands m_AllCommands;
  std::deque<std::shared_ptr<Command>> m_CommandQueue;
  std::shared_ptr<Command> m_RunningCommand;
};

}  // namespace velmora
