#include "meta/packs/PackSettings.h"

namespace velmora {

void PackSettings::DescribeTo(engine::Fields& fields) {
  SettingObject::DescribeTo(fields);
  fields.Add("Name", Name);
  fields.Add("Image", Image);
  fields.Add("Color", Color);
}

}  // namespace velmora
