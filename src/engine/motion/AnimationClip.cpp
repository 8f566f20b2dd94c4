/*
 * Describes a clip's data and works out its length when the file gives none.
 */
#include "engine/motion/AnimationClip.h"

#include <algorithm>

#include "engine/data/AssetStore.h"

namespace engine {

ENGINE_DESCRIBE(AnimationClip) {
  fields.Add("Length", m_Length);
  fields.Add("Tracks", m_Tracks);
}

void AnimationClip::Track::DescribeTo(Fields& fields) {
  fields.Add("Path", path);
  fields.Add("Value", value);
  // Adds the curve's fields to the track's own, so "Keys" stands beside "Path" and "Value".
  curve.DescribeTo(fields);
}

std::shared_ptr<AnimationClip> AnimationClip::FindByName(const std::string& name) {
  return AssetStore::Main().Load<AnimationClip>("clips/" + name);
}

void AnimationClip::OnRead() {
  if (m_Length > 0) return;
  // The track that ends last sets the length.
  for (const Track& track : m_Tracks) m_Length = std::max<double>(m_Length, track.curve.Length());
}

}  // namespace engine
