/*
 * Keeps the registered commands in one list per category, sorted by falling priority, and runs
 * them through one common queue. Process adds those that may run, and RunQueue starts the first
 * that still can. Its finish action leads to OnFinished, which tidies up and calls RunQueue again,
 * until the queue is empty or a command takes its time. While m_RunningCommand is set, nothing
 * else starts.
 */
#include "framework/commands/CommandProcessor.h"

#include <algorithm>

#include "engine/log/LogFailure.h"
#include "engine/object/Disposal.h"
#include "framework/commands/EventJournal.h"

namespace velmora {

using engine::Object;
using engine::Task;

namespace {

template <typename T>
engine::Ref<Object> AsObject(const std::shared_ptr<T>& item) {
  // The cast gives null both for a missing condition and for one that is no engine object.
  return engine::Ref<Object>(dynamic_cast<Object*>(item.get()));
}

// A condition that fails must not keep the other commands from running.
template <typename Call>
void Guard(const Command& command, Call call) {
  engine::LogFailure(call, "A condition of {} fails", engine::ClassName(command));
}

template <typename T>
void DeInitializeIfPossible(T* item) {
  // Does nothing for null or for an item without IDeInitialize, so callers needn't check whether a
  // command has a condition.
  if (auto* service = dynamic_cast<IDeInitialize*>(item)) service->DeInitialize();
}

}  // namespace

Task<> CommandInitializer::InitializeCommand(std::shared_ptr<Command> command) {
  co_await InitializeAll(command, m_Context);
  co_await InitializeAll(AsObject(command->Condition()), m_Context);
  if (auto* disposable = dynamic_cast<DisposableCommand*>(command.get())) {
    co_await InitializeAll(AsObject(disposable->DisposeCondition()), m_Context);
  }
}

void CommandInitializer::DeInitializeCommand(Command& command) {
  DeInitializeIfPossible(&command);
  DeInitializeIfPossible(command.Condition().get());
  if (auto* disposable = dynamic_cast<DisposableCommand*>(&command)) {
    DeInitializeIfPossible(disposable->DisposeCondition().get());
  }
}

void CommandProcessor::RegisterCommand(std::shared_ptr<Command> command) {
  m_AllCommands.push_back(command);
  if (m_CommandInitializer) engine::Forget(m_CommandInitializer->InitializeCommand(command));
  for (const HashString& category : command->Categories()) {
    Commands& commands = m_Commands[category];
    // Behind those of the same priority: they came first.
    const auto place = std::find_if(commands.begin(), commands.end(), [&](const auto& other) {
      // Strictly lower, not equal: among 10, 5, 5, 1 a new 5 stops at the 1 and lands at index 3.
      return other->Priority() < command->Priority();
    });
    commands.insert(place, command);
  }
}

void CommandProcessor::Process(const HashString& category) {
  const auto found = m_Commands.find(category);
  if (found == m_Commands.end()) return;
  // A copy, because a command that is disposed of in the loop is erased from the very list being
  // walked.
  const Commands commands = found->second;
  for (const auto& command : commands) Guard(*command, [&] { QueueOrDispose(command); });
  RunQueue(category);
}

void CommandProcessor::QueueOrDispose(const std::shared_ptr<Command>& command) {
  // Prepared once per Process, before CanExecute is asked. RunQueue asks again later without
  // preparing anew.
  if (auto* condition = dynamic_cast<IPrepearable*>(command->Condition().get())) {
    condition->Prepare();
  }
  auto* disposable = dynamic_cast<DisposableCommand*>(command.get());
  if (disposable && disposable->ShouldDispose()) {
    Remove(command);
    disposable->Dispose();
    if (m_CommandInitializer) m_CommandInitializer->DeInitializeCommand(*command);
  } else if (command->CanExecute() && !IsInQueueOrRunning(*command)) {
    // Queued and running commands are still in their category lists, so without the test above a
    // second Process would queue them twice.
    m_CommandQueue.push_back(command);
  }
}

void CommandProcessor::RunQueue(const HashString& category) {
  // A command may end within Execute. OnFinished has then already called RunQueue from inside, and
  // this loop stops because the queue is empty or another command is running.
  while (!m_RunningCommand && !m_CommandQueue.empty()) {
    const std::shared_ptr<Command> command = std::move(m_CommandQueue.front());
    m_CommandQueue.pop_front();
    bool canExecute = false;
    // Asked again, since things may have changed while the command stood in the queue. If the
    // question throws, canExecute stays false and the command is skipped.
    Guard(*command, [&] { canExecute = command->CanExecute(); });
    if (!canExecute) continue;  // may run again when its category is next processed
    // Must be set before Execute: a command may end at once, and OnFinished ignores an end when
    // nothing is running.
    m_RunningCommand = command;
    Messages().Publish(EventJournal::COMMAND_RUNS, command.get(), true);
    engine::Ref<CommandProcessor> self = *this;
    command->Execute(category, [self](const HashString& startedFrom) {
      // The command may end after the processor has gone; its end is then ignored.
      if (self) self->OnFinished(startedFrom);
    });
  }
}

void CommandProcessor::OnFinished(const HashString& category) {
  const std::shared_ptr<Command> ended = std::exchange(m_RunningCommand, nullptr);
  // Clear has already let go of the running command, so its late end starts nothing here.
  if (!ended) return;
  Messages().Publish(EventJournal::COMMAND_RUNS, ended.get(), false);
  // It may be in the middle of its own member function.
  engine::FreeAtFrameEnd(ended);
  if (ended->IsBlocking()) {
    // Lasting commands keep their order. The dropped ones stay registered, and a later Process can
    // queue them again.
    std::erase_if(m_CommandQueue, [](const auto& command) { return !command->IsLasting(); });
  }
  if (!ended->IsRepeatable()) {
    Remove(ended);
    if (m_CommandInitializer) m_CommandInitializer->DeInitializeCommand(*ended);
  }
  RunQueue(category);
}

void CommandProcessor::Remove(const std::shared_ptr<Command>& command) {
  std::erase(m_AllCommands, command);
  for (auto& [category, commands] : m_Commands) std::erase(commands, command);
}

void CommandProcessor::Clear() {
  m_Commands.clear();
  m_AllCommands.clear();
  m_CommandQueue.clear();
  m_CommandInitializer = nullptr;
  // Clear may be called from within the running command, which therefore has to live until the
  // frame ends.
  if (m_RunningCommand) engine::FreeAtFrameEnd(std::exchange(m_RunningCommand, nullptr));
}

bool CommandProcessor::IsSomethingImportantRunning() const {
  return AnyActive([](const Command& command) { return command.IsImportant(); });
}

bool CommandProcessor::IsCommandCategoryRunning(const HashString& category, bool checkQueue) const {
  if (m_RunningCommand && m_RunningCommand->IsIn(category)) return true;
  return checkQueue && AnyActive([&](const Command& command) { return command.IsIn(category); });
}

bool CommandProcessor::IsInQueueOrRunning(const Command& command) const {
  // Compares addresses: two commands of the same type, priority and categories still count as
  // different.
  return AnyActive([&](const Command& other) { return &other == &command; });
}

}  // namespace velmora
