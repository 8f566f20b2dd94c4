#pragma once

#include <string>

#include "framework/app/Context.h"
#include "framework/core/ConditionCompare.h"
#include "framework/core/ICondition.h"
#include "services/player/SessionData.h"

// Questions about the running session, for the rules that decide which popup may show. The measured
// value is compared with the given one: GREAT means that more was measured.
namespace velmora {

// How often a screen was shown since the start.
class ConditionSessionShowCount final : public engine::Object,
                                        public ICondition,
                                        public IInitializeWithContext<IContext> {
 public:
  ConditionSessionShowCount(std::string screen, ConditionCompare compare, int number)
      : m_Screen(std::move(screen)), m_Compare(compare), m_Number(number) {}
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  bool IsTrue() const override;

 private:
  std::string m_Screen;
  ConditionCompare m_Compare;
  int m_Number;
  engine::Ref<SessionData> m_SessionData;
};

// How long ago a screen was last shown.
class ConditionSessionScreenShowDatetime final : public engine::Object,
                                                 public ICondition,
                                                 public IInitializeWithContext<IContext> {
 public:
  ConditionSessionScreenShowDatetime(std::string screen, ConditionCompare compare,
                                     engine::TimeSpan timePassed)
      : m_Screen(std::move(screen)), m_Compare(compare), m_TimePassed(timePassed) {}
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  bool IsTrue() const override;

 private:
  std::string m_Screen;
  ConditionCompare m_Compare;
  engine::TimeSpan m_TimePassed;
  engine::Ref<SessionData> m_SessionData;
};

// How long the player has been playing: the condition is made when the game has started.
class ConditionSessionTime final : public engine::Object, public ICondition {
 public:
  ConditionSessionTime(ConditionCompare compare, int timeSeconds);
  bool IsTrue() const override;

 private:
  ConditionCompare m_Compare;
  int m_TimeSeconds;
  double m_Start;
};

class AlwaysFalseCondition final : public engine::Object, public ICondition {
 public:
  bool IsTrue() const override { return false; }
};

}  // namespace velmora
