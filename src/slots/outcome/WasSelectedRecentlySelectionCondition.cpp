#include "slots/outcome/WasSelectedRecentlySelectionCondition.h"

namespace velmora {

ENGINE_DESCRIBE(WasSelectedRecentlySelectionCondition) {
  fields.Add("HistoryLenght", HistoryLenght);
  fields.Add("ShouldBe", ShouldBe);
}

bool WasSelectedRecentlySelectionCondition::IsTrue(const ISlotContext&,
                                                   const ISelectorState& selectorState,
                                                   int key) const {
  const auto records = selectorState.History().GetSelectionHistory(HistoryLenght);
  return std::ranges::any_of(records, [key](const auto& record) { return record.IsKey(key); }) ==
         ShouldBe;
}

}  // namespace velmora
