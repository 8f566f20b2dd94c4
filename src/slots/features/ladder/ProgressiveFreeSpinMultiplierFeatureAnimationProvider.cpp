/*
 * Adds the ladder to the fields that the base provider describes.
 */
#include "slots/features/ladder/ProgressiveFreeSpinMultiplierFeatureAnimationProvider.h"

namespace velmora {

ENGINE_DESCRIBE(ProgressiveFreeSpinMultiplierFeatureAnimationProvider) {
  FreeSpinMultiplierFeatureAnimationProvider::DescribeTo(fields);
  fields.Add("Ladder", m_Ladder);
}

}  // namespace velmora
