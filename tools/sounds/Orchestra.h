#pragma once

#include <filesystem>
#include <memory>

#include "sounds/Score.h"
#include "sounds/Wave.h"

namespace velmora {

// Plays scores with the instruments of a soundfont.
class Orchestra final {
 public:
  explicit Orchestra(const std::filesystem::path& soundfont);
  ~Orchestra();

  // All of it but its solo, or that alone.
  Wave Play(const Score& score, bool solo = false);

 private:
  struct Synth;
  std::unique_ptr<Synth> m_Synth;
};

}  // namespace velmora
