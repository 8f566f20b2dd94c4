#include "debug/album/AlbumDemo.h"

#include "framework/settings/SettingsManager.h"

namespace velmora {

ENGINE_DESCRIBE(AlbumDemo) { fields.Add("Picture", m_Picture); }

AlbumDemo::~AlbumDemo() { BaseSettingsManager::Unload(); }

void AlbumDemo::OnStart() {
  BaseSettingsManager::LoadSetting();
  const JigsawPuzzleImageSettingsId id(*engine::Guid::ParseShort("Puzzle-RainbowsEnd---A"));
  JigsawPuzzleImage image{id, id->GetPiecesList(), 8, 12};
  for (const int i : {1, 2, 4, 6, 7, 8, 9, 11}) image.Pieces[i].IsPlaced = true;
  m_Picture->SetImage(image);
  m_Picture->ShowNow();
}

}  // namespace velmora
