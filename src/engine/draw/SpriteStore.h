#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Sprite.h"

namespace engine {

// All pictures by name, such as "golden-orchard/cherry". Their pixels are read when first drawn.
class SpriteStore {
 public:
  // The one that widgets ask.
  static SpriteStore& Main();

  // Adds what a pictures.json lists; the atlas files lie beside it.
  void Load(const std::filesystem::path& index);
  void Add(const std::string& name, std::shared_ptr<Sprite> sprite);

  // Never null: a missing picture is logged once and shows as a pink chequered square.
  std::shared_ptr<Sprite> Find(const std::string& name);
  bool Has(const std::string& name) const { return m_Sprites.contains(name); }

  // Frees the graphics memory of atlases none of whose pictures anybody holds. They come back when
  // they are drawn again.
  void ReleaseUnused();

 private:
  std::map<std::string, std::shared_ptr<Sprite>> m_Sprites;
  std::map<std::string, std::shared_ptr<Sprite>> m_Missing;
  struct Atlas {
    std::filesystem::path file;
    int levels;
  };
  std::map<std::shared_ptr<Texture>, Atlas> m_Atlases;
};

}  // namespace engine
