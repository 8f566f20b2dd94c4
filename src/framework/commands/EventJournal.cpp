/*
 * Keeps the latest command runs for the debug panel. Note adds an entry at the front when a run
 * begins and completes it when the run ends. The panel gets one key per entry, showing the state
 * at the moment of registering.
 */
#include "framework/commands/EventJournal.h"

#include <algorithm>
#include <cctype>

#include "engine/time/Clock.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Commands";
constexpr std::size_t kMostEvents = 40;

// "ShowOfferCommand" has no place on a button, "Show Offer Command" has.
std::string SplitWords(std::string_view name) {
  std::string words;
  for (const char letter : name) {
    // Splits only between a small letter and a capital, so "ABTest" stays whole.
    if (std::isupper(letter) && !words.empty() && std::islower(words.back())) words += ' ';
    words += letter;
  }
  return words;
}

}  // namespace

void EventJournal::Note(const Command* command, bool begins) {
  const double now = engine::GameClock().RealNow();
  if (begins) {
    m_Events.push_front({command, engine::ClassName(*command), command->ToText(), now});
    if (m_Events.size() > kMostEvents) m_Events.pop_back();
    return;
  }
  const auto event = std::ranges::find(m_Events, command, &EventInfo::command);
  // Newer runs may have pushed the entry out already; its end is then ignored.
  if (event == m_Events.end()) return;
  // Null marks the run as finished, and a later command at the same address can't match this
  // entry.
  event->command = nullptr;
  event->durationMs = (now - event->start) * 1000;
}

void EventJournal::RegisterDebugCommands(IDebugService& debugService) {
  for (const EventInfo& event : m_Events) {
    const std::string state =
        event.command ? "Running" : fmt::format("Finished {:.0f}[ms]", event.durationMs);
    // The key holds its own copy of the text, as the entry may be dropped before the tap.
    debugService.RegisterGenericKey(
        kDebugGroup, SplitWords(event.name) + "\n" + state,
        [&debugService, text = event.description] { debugService.LogMessage(text); }, false);
  }
}

void EventJournal::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
