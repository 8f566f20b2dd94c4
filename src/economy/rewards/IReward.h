#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/Fields.h"

// What the player gets for a level, a purchase or a day. Settings hold ISerializedRewards; the
// RewardService makes of them what is shown and granted.
namespace velmora {

// A reward as the player sees it.
class IReward {
 public:
  virtual ~IReward() = default;
  virtual std::string Image() const = 0;  // the name of a picture
  virtual std::int64_t Count() const = 0;
  virtual std::string Text() const = 0;
  // Whether the player still has a use for it. Levels leave out what he hasn't.
  virtual bool IsNeeded() const { return true; }
};

// One that gives something, and not only tells of it.
class IClaimableReward {
 public:
  virtual ~IClaimableReward() = default;
  virtual void Claim() = 0;
};

// One that depends on what the player has reached by now.
class IEvaluatedReward {
 public:
  virtual ~IEvaluatedReward() = default;
  virtual void Evaluate() = 0;
};

class ISerializedReward {
 public:
  virtual ~ISerializedReward() = default;
  virtual std::shared_ptr<IReward> GetReward() const = 0;
};

struct SerializedRewards {
  std::vector<std::shared_ptr<ISerializedReward>> m_Rewards;
  void DescribeTo(engine::Fields& fields) { fields.Add("m_Rewards", m_Rewards); }
};

}  // namespace velmora
