#pragma once

#include "framework/screens/ScreenView.h"

namespace velmora {

// A pay table that is all in its template.
class SerrowindPaytableScreen final : public ScreenView<SerrowindPaytableScreen> {
  ENGINE_TYPE(SerrowindPaytableScreen)
};

}  // namespace velmora
