#include "engine/motion/PuppetClips.h"

#include "engine/data/AssetStore.h"

namespace engine {

ENGINE_DESCRIBE(PuppetClips) { fields.Add("Clips", m_Keys); }

std::shared_ptr<PuppetClips> PuppetClips::FindByName(const std::string& name) {
  return AssetStore::Main().Load<PuppetClips>("clips/" + name);
}

void PuppetClips::OnRead() {
  m_Clips.clear();
  for (const auto& [clip, parts] : m_Keys) {
    for (const auto& [part, values] : parts) {
      for (auto [value, keys] : values) {
        if (keys.empty()) continue;
        // Bodies start and stop softly unless told otherwise.
        if (!keys.front().out) keys.front().out = 0;
        if (!keys.back().in) keys.back().in = 0;
        m_Clips[clip][part][value] = Curve(std::move(keys));
      }
    }
  }
}

}  // namespace engine
