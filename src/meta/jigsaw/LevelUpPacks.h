#pragma once

#include "economy/levels/PlayerLevelSettings.h"
#include "meta/packs/PackSettings.h"

namespace velmora {

// Packs that levels bring, as one writes them into a table: a row is a level and how many packs of
// each column it gives. Tabs part the cells, spaces the rows. Throws where that can't be read.
std::vector<LevelUpRewardConfig> ParseUniqueLevelUpRewardConfig(
    std::string_view table, const std::vector<PackSettingsId>& columns);

}  // namespace velmora
