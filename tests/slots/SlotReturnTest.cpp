#include <gtest/gtest.h>

#include "HasContent.h"
#include "slots/features/DrawRides.h"

namespace velmora {
namespace {

// With all that its spins bring. `velmora_prototypes --spin 100` tells it more exactly.
TEST(SlotReturnTest, IsWhatTheArchetypesPromise) {
  if (!HasContent()) GTEST_SKIP();
  BrainService::Reset(1);
  HeadlessGame game;
  std::vector<std::string> names;
  for (const auto& slot : BaseSettingsManager::GetAll<SlotSettings>()) {
    names.push_back(slot->GetName());
  }
  const BrainSettings& brain = *BaseSettingsManager::Get<BrainSettingsCollection>()->GetAll()[1];
  for (const std::string& name : names) {
    HeadlessSlot slot(game, name);
    slot.services->Get<BrainService>()->Debug_SetBrain(brain);
    const SlotStatistics result = DrawSpins(slot, 5000);
    EXPECT_NEAR(result.Return(), brain.RTP.Multiplier(), 4 * result.StandardError()) << name;
  }
  BrainService::Reset(1);
}

}  // namespace
}  // namespace velmora
