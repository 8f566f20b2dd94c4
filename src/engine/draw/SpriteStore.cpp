#include "engine/draw/SpriteStore.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/draw/Texture.h"
#include "engine/log/Log.h"

namespace engine {
namespace {

// The members of pictures.json.
struct AtlasEntry {
  std::string file;
  int width = 0, height = 0, levels = 1;
  void DescribeTo(Fields& fields) {
    fields.Add("File", file);
    fields.Add("Width", width);
    fields.Add("Height", height);
    fields.Add("Levels", levels);
  }
};

struct Picture {
  size_t atlas = 0;
  float x = 0, y = 0, width = 0, height = 0;  // in the atlas, from its upper left corner
  float left = 0, bottom = 0, fullWidth = 0, fullHeight = 0;
  std::vector<float> border;  // left, bottom, right, top
  std::vector<float> hole;    // the same
  bool isOpaque = false;
  void DescribeTo(Fields& fields) {
    fields.Add("Atlas", atlas);
    fields.Add("X", x);
    fields.Add("Y", y);
    fields.Add("Width", width);
    fields.Add("Height", height);
    fields.Add("Left", left);
    fields.Add("Bottom", bottom);
    fields.Add("FullWidth", fullWidth);
    fields.Add("FullHeight", fullHeight);
    fields.Add("Border", border);
    fields.Add("Hole", hole);
    fields.Add("IsOpaque", isOpaque);
  }
};

struct PictureIndex {
  std::vector<AtlasEntry> atlases;
  std::map<std::string, Picture> sprites;
  void DescribeTo(Fields& fields) {
    fields.Add("Atlases", atlases);
    fields.Add("Sprites", sprites);
  }
};

std::shared_ptr<Sprite> MakeMissing() {
  Bitmap bitmap{64, 64, std::vector<uint8_t>(64 * 64 * 4, 255)};
  for (int y = 0; y < 64; ++y) {
    for (int x = 0; x < 64; ++x) {
      if (x / 16 % 2 == y / 16 % 2) bitmap.At(x, y)[1] = 0;
    }
  }
  return Make<Sprite>(Make<Texture>(std::move(bitmap)));
}

}  // namespace

SpriteStore& SpriteStore::Main() {
  static SpriteStore store;
  return store;
}

void SpriteStore::Load(const std::filesystem::path& index) {
  const auto content = FromJson<PictureIndex>(ReadFile(index), index.string(), JsonUse::Content);
  // Who loads them again, as tests do, replaces them.
  std::erase_if(m_Atlases, [folder = index.parent_path()](const auto& atlas) {
    return atlas.second.file.parent_path() == folder;
  });
  std::vector<std::shared_ptr<Texture>> textures;
  for (const AtlasEntry& atlas : content.atlases) {
    const std::filesystem::path file = index.parent_path() / atlas.file;
    textures.push_back(Make<Texture>(file, atlas.width, atlas.height, atlas.levels));
    m_Atlases[textures.back()] = {file, atlas.levels};
  }
  for (const auto& [name, picture] : content.sprites) {
    if (picture.atlas >= textures.size() || !(picture.fullWidth > 0 && picture.fullHeight > 0)) {
      LogWarning("{}: Sprites.{} has no atlas or no size", index.string(), name);
      continue;
    }
    auto sprite = Make<Sprite>();
    sprite->texture = textures[picture.atlas];
    sprite->size = {picture.fullWidth, picture.fullHeight};
    sprite->visible = {picture.left, picture.bottom, picture.width, picture.height};
    const Vec2 atlas = sprite->texture->Size();
    sprite->uv = Rect::FromCorners(Vec2(picture.x, picture.y + picture.height) / atlas,
                                   Vec2(picture.x + picture.width, picture.y) / atlas);
    sprite->isOpaque = picture.isOpaque;
    if (picture.border.size() == 4) {
      sprite->border = {picture.border[0], picture.border[1], picture.border[2], picture.border[3]};
    }
    if (const auto& hole = picture.hole; hole.size() == 4) {
      sprite->hole = Rect::FromCorners({hole[0], hole[1]}, {hole[2], hole[3]});
    }
    Add(name, std::move(sprite));
  }
}

void SpriteStore::Add(const std::string& name, std::shared_ptr<Sprite> sprite) {
  sprite->name = name;
  m_Sprites[name] = std::move(sprite);
}

std::shared_ptr<Sprite> SpriteStore::Find(const std::string& name) {
  const auto found = m_Sprites.find(name);
  if (found != m_Sprites.end()) return found->second;
  std::shared_ptr<Sprite>& missing = m_Missing[name];
  if (!missing) {
    LogWarning("The picture \"{}\" is missing", name);
    missing = MakeMissing();
    missing->name = name;
  }
  return missing;
}

void SpriteStore::ReleaseUnused() {
  std::map<std::shared_ptr<Texture>, std::vector<Sprite*>> unused;
  for (const auto& [texture, atlas] : m_Atlases) unused[texture];
  for (const auto& [name, sprite] : m_Sprites) {
    const auto found = unused.find(sprite->texture);
    if (found == unused.end()) continue;
    if (sprite.use_count() > 1)
      unused.erase(found);
    else
      found->second.push_back(sprite.get());
  }
  for (const auto& [texture, sprites] : unused) {
    const Atlas atlas = m_Atlases.extract(texture).mapped();
    // A new one has its pixels only in the file.
    const auto fresh = Make<Texture>(atlas.file, texture->Width(), texture->Height(), atlas.levels);
    for (Sprite* sprite : sprites) sprite->texture = fresh;
    m_Atlases[fresh] = atlas;
  }
}

std::shared_ptr<Sprite> Sprite::FindByName(const std::string& name) {
  return SpriteStore::Main().Find(name);
}

}  // namespace engine
