#include "slots/outcome/prototypes/StaticFilePrototypeStorageSettings.h"

#include "engine/data/Files.h"
#include "slots/outcome/prototypes/SlotStaticFilePrototypesProvider.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

ENGINE_DESCRIBE(StaticFilePrototypeStorageSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("PrototypeFileReference", PrototypeFileReference);
}

std::shared_ptr<ISlotComponent> StaticFilePrototypeStorageSettings::CreateComponent(
    const SlotSettings& slotSettings) const {
  const SlotGridRules& rules = slotSettings.GridRules();
  return engine::Make<SlotStaticFilePrototypesProvider>(
      PrototypeFile::SlotShape{rules.width, rules.height, rules.SymbolCount()},
      engine::GameFolder() / "build/content" / PrototypeFileReference);
}

}  // namespace velmora
