#include "debug/gallery/GallerySymbols.h"

#include "engine/motion/Puppet.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(GallerySymbols) {}
ENGINE_OPERATION(GallerySymbols, PlayIdle);
ENGINE_OPERATION(GallerySymbols, PlayLand);
ENGINE_OPERATION(GallerySymbols, PlayWin);

void GallerySymbols::Play(std::string_view clip) {
  for (auto* puppet : GetNode().FindAllInChildren<engine::Puppet>()) puppet->Play(clip);
}

}  // namespace velmora
