#include "engine/draw/MadeContent.h"

#include "engine/data/Files.h"
#include "engine/draw/Font.h"
#include "engine/draw/SpriteStore.h"

namespace engine {

void LoadPicturesAndFonts() {
  const std::filesystem::path content = GameFolder() / "build/content";
  SpriteStore::Main().Load(content / "pictures.json");
  FontStore::Main().Load(content / "fonts/fonts.json");
}

}  // namespace engine
