#include "debug/album/AlbumDemo.h"

#include "engine/scene/EventList.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

ENGINE_DESCRIBE(AlbumDemo) { fields.Add("Picture", m_Picture); }
ENGINE_OPERATION(AlbumDemo, Drop);

AlbumDemo::~AlbumDemo() { BaseSettingsManager::Unload(); }

void AlbumDemo::OnStart() {
  BaseSettingsManager::LoadSetting();
  const auto images = BaseSettingsManager::Get<JigsawPuzzleImageSettingsCollection>();
  m_Image.ImageId = images->AllImageIds().front();
  m_Image.Pieces = m_Image.ImageId->GetPiecesList();
  m_Picture->SetImage(m_Image);
  m_Picture->ShowNow();
}

void AlbumDemo::Drop() {
  const auto missing = std::ranges::find(m_Image.Pieces, false, &JigsawPuzzlePiece::IsPlaced);
  if (missing == m_Image.Pieces.end()) {
    m_Picture->BecomeWhole();
  } else {
    missing->IsPlaced = true;
    m_Picture->DropPiece(*missing);
  }
}

}  // namespace velmora
