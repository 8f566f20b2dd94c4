#pragma once

#include "framework/userdata/DataManager.h"

namespace velmora {

// Names the modules of the player's data. The ids stand in stored profiles.
class SlotHubDataManager final : public DataManager {
 private:
  void OnInitialize() override;
};

}  // namespace velmora
