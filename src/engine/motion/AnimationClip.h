#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "engine/motion/Curve.h"

namespace engine {

// Moves several numbers of a node and of what is below it on one time line. The files lie in
// content/clips:
//
//   {"$type": "AnimationClip",
//    "Tracks": [{"Path": "Body/Head", "Value": "Angle", "Keys": [[0, 0], [0.4, 12], [0.8, 0]]},
//               {"Value": "Alpha", "Keys": [[0, 0], [0.2, 1]]}]}
//
// AnimatedValue.h tells the names of values, Curve.h the form of keys. A ClipPlayer plays it.
class AnimationClip final : public Asset {
  ENGINE_TYPE(AnimationClip)
 public:
  struct Track {
    std::string path;  // empty: the node itself
    std::string value;
    Curve curve;

    void DescribeTo(Fields& fields);
    void OnRead() { curve.OnRead(); }
  };

  // "symbols/win" is content/clips/symbols/win.json; null, with a warning, when it can't be read.
  static std::shared_ptr<AnimationClip> FindByName(const std::string& name);

  const std::vector<Track>& Tracks() const { return m_Tracks; }
  double Length() const { return m_Length; }  // seconds; up to the last key unless the file says so

 private:
  void OnRead();

  double m_Length = 0;
  std::vector<Track> m_Tracks;
};

}  // namespace engine
