#pragma once

#include <filesystem>

#include "slots/outcome/SlotComponentSettings.h"

namespace velmora {

class StaticFilePrototypeStorageSettings final : public SlotComponentSettings {
  ENGINE_TYPE(StaticFilePrototypeStorageSettings)
 public:
  std::shared_ptr<ISlotComponent> CreateComponent(const SlotSettings& slotSettings) const override;

  // Below the content that is made at set-up.
  std::string PrototypeFileReference;
};

}  // namespace velmora
