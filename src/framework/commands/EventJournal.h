#pragma once

#include <deque>

#include "framework/commands/Command.h"
#include "framework/core/IDebugService.h"
#include "framework/messages/Messages.h"
#include "framework/services/Lifecycle.h"

namespace velmora {

// Tells testers which commands ran last, and how long: the group "Commands" of their panel. A tap
// on one shows its priority and categories.
class EventJournal final : public engine::Object,
                           public IInitialize,
                           public IDebugCommandsProvider {
 public:
  // By whoever runs commands: one begins, or has ended.
  static constexpr MessageChannel<const Command*, bool /*begins*/> COMMAND_RUNS{"COMMAND_RUNS"};

  void Initialize() override { Messages().Subscribe(COMMAND_RUNS, *this, &EventJournal::Note); }
  void DeInitialize() override { Messages().Unsubscribe(COMMAND_RUNS, *this, &EventJournal::Note); }

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  struct EventInfo {
    const Command* command;  // null once it has ended
    std::string name;
    std::string description;
    double start;
    double durationMs = -1;
  };
  void Note(const Command* command, bool begins);

  std::deque<EventInfo> m_Events;  // the latest first
};

}  // namespace velmora
