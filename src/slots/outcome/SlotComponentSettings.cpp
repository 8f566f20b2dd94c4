#include "slots/outcome/SlotComponentSettings.h"

namespace velmora {

void SlotComponentSettings::Refuse(std::string_view field, std::string_view reason) const {
  throw std::runtime_error(fmt::format("{}: {}: {}", Path(), field, reason));
}

ENGINE_DESCRIBE(SlotComponentsSettingsCollection) { BaseSettingsCollection::DescribeTo(fields); }

}  // namespace velmora
