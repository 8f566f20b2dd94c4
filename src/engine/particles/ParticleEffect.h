#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "engine/math/Math.h"
#include "engine/motion/Curve.h"
#include "engine/motion/Gradient.h"

namespace engine {

// Each particle gets a value between the two: [200, 400]. A single one, [200], is for all.
struct ParticleRange {
  float from = 0;
  std::optional<float> to = {};

  float At(float t) const { return Lerp(from, to.value_or(from), t); }
  void DescribeTo(Fields& fields);
};

struct ParticleBurst {
  float time = 0;
  ParticleRange count;
  void DescribeTo(Fields& fields);
};

// How particles are born, move and look. Lengths are in units of the layout, angles in degrees; 0
// is to the right and 90 up.
struct ParticleSettings {
  // When: for `duration` seconds, again and again if it loops.
  float duration = 1;
  bool loops = false;
  float startDelay = 0;
  bool startsFull = false;  // as if it had gone on for long: snow that is falling already
  float rate = 0;           // so many a second
  float rateDistance = 0;   // so many for each unit that the node moves
  std::vector<ParticleBurst> bursts;
  int maximum = 500;

  // Where and how they start.
  Vec2 area;                 // of the rectangle around the node's pivot in which they appear
  float radius = 0;          // or of a circle
  bool fromEdge = false;     // of the circle only
  ParticleRange life = {1};  // seconds
  ParticleRange speed;
  float direction = 90;
  float spread = 360;         // all around: they fly apart, away from the pivot
  ParticleRange size = {32};  // height
  ParticleRange angle;
  ParticleRange spin;                // degrees a second
  ParticleRange tumble;              // the same about an axis across, as paper falls
  std::vector<std::string> sprites;  // one of these
  float framesPerSecond = 0;         // or all of them as a film, from any of them on
  std::vector<Color> colors;         // one of these; white if there are none

  // What becomes of them.
  float gravity = 0;   // speed that they gain in a second; below 0 they fall
  float drag = 0;      // how fast they lose speed: 3 stops them within a second
  Curve sizeOverLife;  // factors over times 0 to 1
  Curve spinOverLife;
  Gradient colorOverLife;
  float stretch = 0;        // turned along their way and made longer, by so much at a speed of 1000
  bool isAdditive = false;  // they add light
  bool staysBehind = false;  // when the node moves; else they move with it

  void DescribeTo(Fields& fields);
};

// Settings in a file of content/particles:
//
//   {"$type": "ParticleEffect", "Sprites": ["particles/star"], "IsAdditive": true,
//    "Bursts": [[0, [20, 30]]], "Life": [0.5, 0.9], "Speed": [300, 700], "Drag": 3,
//    "Gravity": -500, "Size": [20, 44], "SizeOverLife": {"Keys": [[0, 1], [1, 0]]},
//    "Colors": ["#FFFFFF", "#FFCF4D"]}
class ParticleEffect final : public Asset {
  ENGINE_TYPE(ParticleEffect)
 public:
  // "coins" is content/particles/coins.json; null, with a warning, when it can't be read.
  static std::shared_ptr<ParticleEffect> FindByName(const std::string& name);

  const ParticleSettings& GetSettings() const { return m_Settings; }

 private:
  ParticleSettings m_Settings;
};

}  // namespace engine
