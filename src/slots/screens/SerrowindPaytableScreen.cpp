#include "slots/screens/SerrowindPaytableScreen.h"

namespace velmora {

ENGINE_DESCRIBE(SerrowindPaytableScreen) {}

}  // namespace velmora
