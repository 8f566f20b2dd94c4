#pragma once

#include "services/crashes/CrashlyticsUserDataKeysService.h"

namespace velmora {

// What this game's data modules say in crash reports.
class SlotCrashlyticsUserDataKeysService final : public CrashlyticsUserDataKeysService {
 private:
  std::vector<CrashlyticsUserDataKeys> RegisterUserDataKeys(IContext& context) override;
};

}  // namespace velmora
