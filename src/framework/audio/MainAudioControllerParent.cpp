#include "framework/audio/MainAudioControllerParent.h"

#include "engine/scene/Node.h"
#include "framework/audio/AudioManager.h"

namespace velmora {

ENGINE_DESCRIBE(MainAudioControllerParent) { fields.Add("m_Priority", m_Priority); }

void MainAudioControllerParent::OnStart() {
  if (AudioManager* audio = AudioManager::Instance()) {
    audio->SetMainAudioControllerPosition(m_Priority, GetNode().GetWorldPosition());
  }
}

}  // namespace velmora
