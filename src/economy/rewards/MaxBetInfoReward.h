#pragma once

#include "economy/rewards/IReward.h"
#include "engine/object/Object.h"
#include "framework/core/LocalizedTermId.h"

namespace velmora {

// Tells that a higher bet is open; there is nothing to claim.
class MaxBetInfoReward final : public engine::Object, public ISerializedReward, public IReward {
  ENGINE_TYPE(MaxBetInfoReward)
 public:
  // The same notice for that bet.
  std::shared_ptr<MaxBetInfoReward> WithCount(std::int64_t bet) const;
  std::shared_ptr<IReward> GetReward() const override { return WithCount(m_Count); }

  std::string Image() const override { return m_Image; }
  std::int64_t Count() const override { return m_Count; }
  std::string Text() const override { return m_Text.GetTranslation(); }

 private:
  std::string m_Image;
  LocalizedTermId m_Text;
  std::int64_t m_Count = 0;
};

}  // namespace velmora
