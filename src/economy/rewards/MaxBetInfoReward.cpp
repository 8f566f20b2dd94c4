#include "economy/rewards/MaxBetInfoReward.h"

namespace velmora {

ENGINE_DESCRIBE(MaxBetInfoReward) {
  fields.Add("m_Image", m_Image);
  fields.Add("m_Text", m_Text);
}

std::shared_ptr<MaxBetInfoReward> MaxBetInfoReward::WithCount(std::int64_t bet) const {
  auto notice = engine::Make<MaxBetInfoReward>();
  notice->m_Image = m_Image;
  notice->m_Text = m_Text;
  notice->m_Count = bet;
  return notice;
}

}  // namespace velmora
