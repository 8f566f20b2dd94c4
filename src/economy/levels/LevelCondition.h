#pragma once

#include "economy/levels/LevelProgressService.h"
#include "framework/core/ConditionCompare.h"
#include "framework/core/SerializedCondition.h"

namespace velmora {

// On the player's level. Settings may hold it.
class LevelCondition final : public SerializedCondition,
                             public ICondition,
                             public IInitializeWithContext<IContext> {
  ENGINE_TYPE(LevelCondition)
 public:
  LevelCondition() = default;
  LevelCondition(ConditionCompare compare, int level) : Level(level), Compare(compare) {}

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  bool IsTrue() const override;
  std::shared_ptr<ICondition> CreateInstance() const override {
    return engine::Make<LevelCondition>(Compare, Level);
  }

  std::int32_t Level = 0;
  ConditionCompare Compare = ConditionCompare::GREAT;

 private:
  engine::Ref<LevelProgressService> m_LevelProgressService;
};

}  // namespace velmora
