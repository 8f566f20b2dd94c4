/*
 * Runs a command's work and tells whoever started it when that work has ended. Execute stores the
 * category and the action, OnExecute works, and Finish hands the category back through the action.
 * Failed work also leads to Finish, so that a queue behind it isn't stuck.
 */
#include "framework/commands/Command.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "engine/log/LogFailure.h"

namespace velmora {

bool Command::IsIn(const HashString& category) const {
  return std::find(m_Categories.begin(), m_Categories.end(), category) != m_Categories.end();
}

void Command::Execute(const HashString& category, FinishAction onFinish) {
  m_StartedFromCategory = category;
  m_OnFinishAction = std::move(onFinish);
  // One that fails has had its turn: the others don't wait for it.
  const bool goesOn = engine::LogFailure([this] { OnExecute(); }, "{} fails", ToText());
  if (!goesOn) Finish();
}

void Command::Finish() {
  // Taking the action out before the call makes a second Finish find nothing, even one that comes
  // from inside the action.
  const FinishAction onFinish = std::exchange(m_OnFinishAction, nullptr);
  if (onFinish) onFinish(m_StartedFromCategory);
}

void Command::FinishAfter(engine::Task<> work) { engine::Forget(WaitAndFinish(std::move(work))); }

engine::Task<> Command::WaitAndFinish(engine::Task<> work) {
  std::exception_ptr error;
  try {
    co_await work;
  } catch (...) {
    error = std::current_exception();
  }
  // Stands before the rethrow, so the next command gets its turn although the work has failed.
  Finish();
  if (error) std::rethrow_exception(error);
}

std::string Command::ToText() const {
  std::vector<std::string_view> categories;
  for (const HashString& category : m_Categories) categories.push_back(category.Text());
  return fmt::format("{}_P{}_C{}_R{}_B{}", engine::ClassName(*this), m_Priority,
                     fmt::join(categories, ","), m_Repeatable ? "True" : "False",
                     m_Blocking ? "True" : "False");
}

}  // namespace velmora
