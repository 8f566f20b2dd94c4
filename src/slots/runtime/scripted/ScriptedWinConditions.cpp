#include "slots/runtime/scripted/ScriptedWinConditions.h"

#include "framework/app/Context.h"
#include "framework/services/Locator.h"
#include "framework/time/ITimeService.h"
#include "slots/runtime/scripted/SlotUserData.h"

namespace velmora {
namespace {

// Asks about the player's spins.
class SpinHistoryCondition : public engine::Object,
                             public ICondition,
                             public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override {
    m_SlotUserData = context->UserData().Get<SlotUserData>();
  }
  void DeInitialize() override {}

 protected:
  engine::Ref<SlotUserData> m_SlotUserData;
};

class SpinCountCondition final : public SpinHistoryCondition, public IPrepearable {
 public:
  explicit SpinCountCondition(const SpinCountSerializedCondition& settings)
      : m_SpinCountType(settings.m_SpinCountType),
        m_Compare(settings.m_Compare),
        m_SpinCount(settings.m_SpinCount) {}

  bool IsTrue() const override {
    return Compare(m_Compare, static_cast<float>(Count()),
                   static_cast<float>(m_SpinCount->Value()));
  }
  void Prepare() override { m_SpinCount->Prepare(); }

 private:
  std::int64_t Count() const {
    switch (m_SpinCountType) {
      case SpinCountType::Total:
        return m_SlotUserData->TotalSpinCount();
      case SpinCountType::Session:
        return m_SlotUserData->SessionSpinCount();
      case SpinCountType::CurrentSlot:
        return m_SlotUserData->CurrentSlotSpinCount();
      case SpinCountType::LastFeatureGame:
        return m_SlotUserData->SpinsSinceFeatureGame();
    }
    return 0;
  }

  SpinCountType m_SpinCountType;
  ConditionCompare m_Compare;
  std::shared_ptr<EvalInt> m_SpinCount;
};

class SpinsSinceWinTypeCondition final : public SpinHistoryCondition, public IPrepearable {
 public:
  explicit SpinsSinceWinTypeCondition(const SpinsSinceWinTypeSerializedCondition& settings)
      : m_WinType(settings.m_WinType),
        m_Compare(settings.m_Compare),
        m_SpinCountSince(settings.m_SpinCountSince) {}

  bool IsTrue() const override {
    return Compare(m_Compare, m_SlotUserData->SpinCountSince(m_WinType), m_SpinCountSince->Value());
  }
  void Prepare() override { m_SpinCountSince->Prepare(); }

 private:
  SlotWinType m_WinType;
  ConditionCompare m_Compare;
  std::shared_ptr<EvalInt> m_SpinCountSince;
};

class ScriptedWinCountCondition final : public SpinHistoryCondition {
 public:
  ScriptedWinCountCondition(int count, ConditionCompare compare)
      : m_Count(count), m_Compare(compare) {}
  bool IsTrue() const override {
    return Compare(m_Compare, m_SlotUserData->ScriptedWinCount(), m_Count);
  }

 private:
  int m_Count;
  ConditionCompare m_Compare;
};

class LastScriptedWinTimeCondition final : public SpinHistoryCondition {
 public:
  explicit LastScriptedWinTimeCondition(engine::TimeSpan time) : m_TimeFromLastWin(time) {}

  void Initialize(engine::Ref<IContext> context) override {
    SpinHistoryCondition::Initialize(context);
    m_TimeService = context->Services().Get<ITimeService>();
  }
  bool IsTrue() const override {
    return m_TimeService->UtcNow() - m_SlotUserData->LastScriptedWinDateTime() >= m_TimeFromLastWin;
  }

 private:
  engine::TimeSpan m_TimeFromLastWin;
  engine::Ref<ITimeService> m_TimeService;
};

}  // namespace

ENGINE_DESCRIBE(SpinCountSerializedCondition) {
  fields.Add("m_SpinCountType", m_SpinCountType);
  fields.Add("m_Compare", m_Compare);
  fields.Add("m_SpinCount", m_SpinCount);
}
std::shared_ptr<ICondition> SpinCountSerializedCondition::CreateInstance() const {
  return engine::Make<SpinCountCondition>(*this);
}

ENGINE_DESCRIBE(SpinsSinceWinTypeSerializedCondition) {
  fields.Add("m_WinType", m_WinType);
  fields.Add("m_Compare", m_Compare);
  fields.Add("m_SpinCountSince", m_SpinCountSince);
}
std::shared_ptr<ICondition> SpinsSinceWinTypeSerializedCondition::CreateInstance() const {
  return engine::Make<SpinsSinceWinTypeCondition>(*this);
}

ENGINE_DESCRIBE(ScriptedWinCountSerializedCondition) {
  fields.Add("m_Count", m_Count);
  fields.Add("m_Compare", m_Compare);
}
std::shared_ptr<ICondition> ScriptedWinCountSerializedCondition::CreateInstance() const {
  return engine::Make<ScriptedWinCountCondition>(m_Count, m_Compare);
}

ENGINE_DESCRIBE(LastScriptedWinTimeSerializedCondition) {
  fields.Add("m_TimeFromLastWin", m_TimeFromLastWin);
}
std::shared_ptr<ICondition> LastScriptedWinTimeSerializedCondition::CreateInstance() const {
  return engine::Make<LastScriptedWinTimeCondition>(m_TimeFromLastWin);
}

}  // namespace velmora
