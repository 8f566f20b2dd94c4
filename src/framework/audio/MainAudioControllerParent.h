#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace velmora {

// Its node is where the main sound controller stands, unless one of higher priority was there.
class MainAudioControllerParent final : public engine::Component {
  ENGINE_TYPE(MainAudioControllerParent)

  void OnStart() override;

  int m_Priority = 1;
};

}  // namespace velmora
