#include "tutorials/TutorialRules.h"

#include "economy/levels/LevelCondition.h"
#include "engine/log/Log.h"
#include "framework/core/CompositeCondition.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "framework/tutorials/TutorialConditions.h"
#include "services/AppCommandCategories.h"

namespace velmora {

using engine::Make;
using C = AppCommandCategories;

void TutorialRules::Initialize(engine::Ref<IContext> context) {
  m_Context = context;
  m_OfferFlow = context->Services().Get<OfferFlow>();
  Messages().Subscribe(TutorialChannelId::ENDED, *this, &TutorialRules::OnTutorialEnded);
}

std::shared_ptr<Command> TutorialRules::MakeRule(std::string_view tutorial, int priority,
                                                 const HashString& category,
                                                 Conditions conditions) {
  TutorialSettings* const settings =
      m_Context->Settings().Get<TutorialSettingsCollection>()->Find(tutorial);
  if (!settings) {
    engine::LogError("There is no tutorial {}", tutorial);
    return nullptr;
  }
  conditions.insert(conditions.begin(),
                    {TutorialsAreEnabledCondition(), IsTutorialRunningCondition(false),
                     IsTutorialCompletedCondition(settings->TutorialID(), false)});
  const auto command = Make<TutorialCommand>(priority, *settings, std::vector{category});
  command->When(Make<AndCondition>(std::move(conditions)));
  return command;
}

std::vector<std::shared_ptr<Command>> TutorialRules::MakePopupRules() {
  // Who is beyond the first level has found both by himself.
  const auto isNewPlayer = [] {
    return Conditions{TempTutorialSeenCondition(false),
                      Make<LevelCondition>(ConditionCompare::LESS, 2)};
  };
  std::vector<std::shared_ptr<Command>> rules;
  const auto add = [&](auto... rule) {
    rules.push_back(MakeRule(std::move(rule)...));
    return rules.back().get();
  };
  // What queues behind it would come while the slot opens.
  if (auto* first = add("OpenSlot", 100, C::FirstEnterToMainScreen, isNewPlayer()))
    first->AsBlocking();
  add("FirstSpin", 100, C::EnterSlot, isNewPlayer());
  std::erase(rules, nullptr);
  return rules;
}

}  // namespace velmora
