#pragma once

#include <map>
#include <string>

#include "engine/data/Asset.h"
#include "engine/motion/Curve.h"

namespace engine {

// All that a puppet can do: clips by name, each with the parts that it moves, the values of these
// (AnimatedValue.h) and their keys (Curve.h), whose ends are flat if they don't tell their slopes.
// The files lie in content/clips:
//
//   {"$type": "PuppetClips", "Clips": {
//     "wave": {"Arm": {"Angle": [[0, 0], [0.3, 40], [0.6, 0]]},
//              "Hand": {"Angle": [[0.1, 0], [0.4, 25], [0.8, 0]]}}}}
class PuppetClips final : public Asset {
  ENGINE_TYPE(PuppetClips)
 public:
  using Part = std::map<std::string, Curve>;  // by value
  using Clip = std::map<std::string, Part>;   // by part

  // "symbols/bell" is content/clips/symbols/bell.json; null, with a warning, when it can't be read.
  static std::shared_ptr<PuppetClips> FindByName(const std::string& name);

  const std::map<std::string, Clip>& Clips() const { return m_Clips; }

 private:
  using Keys = std::vector<CurveKey>;

  void OnRead();

  std::map<std::string, std::map<std::string, std::map<std::string, Keys>>> m_Keys;
  std::map<std::string, Clip> m_Clips;
};

}  // namespace engine
