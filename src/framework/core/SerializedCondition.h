#pragma once

#include <memory>
#include <vector>

#include "engine/data/Fields.h"
#include "framework/core/ConditionType.h"
#include "framework/core/ICondition.h"

namespace velmora {

// How settings store a condition; the one that is asked is made from it.
class SerializedCondition : public engine::Object {
 public:
  virtual std::shared_ptr<ICondition> CreateInstance() const = 0;

  // A condition that can't be read never holds: what has none is always on.
  static std::shared_ptr<SerializedCondition> StandIn();
};

class SerializedCompositeCondition final : public SerializedCondition {
  ENGINE_TYPE(SerializedCompositeCondition)
 public:
  std::shared_ptr<ICondition> CreateInstance() const override;

  velmora::ConditionType ConditionType = velmora::ConditionType::And;
  std::vector<std::shared_ptr<SerializedCondition>> Conditions;
};

}  // namespace velmora
