#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/object/Object.h"
#include "engine/task/Task.h"
#include "framework/core/HashString.h"
#include "framework/core/ICondition.h"

namespace velmora {

// Something to show next that the player did not ask for: a popup, an offer, a tutorial step, an
// advertisement. It waits under its categories until one of them is processed; then it runs until
// it calls Finish.
//
//   processor->RegisterCommand(engine::Make<ShowOffer>(10, {"LevelUp"}))
class Command : public engine::Object {
 public:
  // Higher priorities run first.
  Command(int priority, std::vector<HashString> categories)
      : m_Priority(priority), m_Categories(std::move(categories)) {}

  // Stays registered after it has run.
  Command& AsRepeatable() { return m_Repeatable = true, *this; }
  // Drops what is queued behind it when it ends.
  Command& AsBlocking(bool blocking = true) { return m_Blocking = blocking, *this; }
  // Stays queued when a blocking command ends.
  Command& AsLasting() { return m_Lasting = true, *this; }
  // Nobody waits for it (see WaitForAllImportantCommands).
  Command& AsNotImportant() { return m_Important = false, *this; }
  Command& When(std::shared_ptr<ICondition> condition) {
    return m_Condition = std::move(condition), *this;
  }

  int Priority() const { return m_Priority; }
  const std::vector<HashString>& Categories() const { return m_Categories; }
  bool IsIn(const HashString& category) const;
  bool IsRepeatable() const { return m_Repeatable; }
  bool IsBlocking() const { return m_Blocking; }
  bool IsLasting() const { return m_Lasting; }
  bool IsImportant() const { return m_Important; }
  const std::shared_ptr<ICondition>& Condition() const { return m_Condition; }
  bool CanExecute() const { return !m_Condition || m_Condition->IsTrue(); }

  using FinishAction = std::function<void(const HashString& category)>;
  void Execute(const HashString& category, FinishAction onFinish);

  // "ShowOffer_P10_CLevelUp_RFalse_BTrue"
  std::string ToText() const;

 protected:
  // The work. It may end at once, or begin something that ends later.
  virtual void OnExecute() = 0;
  // For the command itself, when its work has ended. A second call does nothing.
  void Finish();
  // The same when the work has ended or failed: all other popups, and a slot, wait for the command.
  void FinishAfter(engine::Task<> work);

 private:
  int m_Priority;
  std::vector<HashString> m_Categories;
  bool m_Repeatable = false;
  bool m_Blocking = false;
  bool m_Lasting = false;
  bool m_Important = true;
  std::shared_ptr<ICondition> m_Condition;
  engine::Task<> WaitAndFinish(engine::Task<> work);

  FinishAction m_OnFinishAction;
  HashString m_StartedFromCategory = "";
};

// A command that leaves without having run once its dispose condition holds.
class DisposableCommand : public Command {
 public:
  using Command::Command;
  const std::shared_ptr<ICondition>& DisposeCondition() const { return m_DisposeCondition; }
  bool ShouldDispose() const { return m_DisposeCondition && m_DisposeCondition->IsTrue(); }
  virtual void Dispose() {}

 protected:
  std::shared_ptr<ICondition> m_DisposeCondition;
};

}  // namespace velmora
