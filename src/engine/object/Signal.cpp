#include "engine/object/Signal.h"

namespace engine {

template class Signal<>;

}  // namespace engine
