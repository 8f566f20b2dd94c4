#include "Pastime.h"

namespace velmora {

std::vector<std::unique_ptr<Pastime>> MakePastimes(HeadlessGame&) { return {}; }

}  // namespace velmora
