#pragma once

#include "framework/settings/SettingObject.h"

namespace velmora {

// Settings of a part of a slot, which is made when the slot is opened.
class SlotPartSettings : public SettingObject {
 public:
  // Throws std::runtime_error, naming file, field and reason, when the settings can't work: the
  // slot isn't opened then.
  [[noreturn]] void Refuse(std::string_view field, std::string_view reason) const;
};

}  // namespace velmora
