#include "app/InitScene.h"

namespace velmora {

ENGINE_DESCRIBE(InitScene) {}

}  // namespace velmora
