#include "slots/outcome/SlotPartSettings.h"

#include <fmt/format.h>

#include <stdexcept>

namespace velmora {

void SlotPartSettings::Refuse(std::string_view field, std::string_view reason) const {
  throw std::runtime_error(fmt::format("{}: {}: {}", Path(), field, reason));
}

}  // namespace velmora
