#pragma once

#include "economy/CurrencyValue.h"
#include "framework/userdata/DataModule.h"

namespace velmora {

// What lies in the meter of a slot, over all visits.
class CollectingUserDataBase : public DataModule {
 public:
  void DescribeTo(engine::Fields& fields);

  int CollectedCount() const { return m_CollectedCount; }
  CurrencyValue CollectedCoinsSum() const { return CurrencyValue::Coins(m_CollectedSum); }

  void AddCollectedCount(std::int64_t value, int count);
  void ResetCollectedCount();

 private:
  std::int32_t m_CollectedCount = 0;
  std::int64_t m_CollectedSum = 0;
};

}  // namespace velmora
