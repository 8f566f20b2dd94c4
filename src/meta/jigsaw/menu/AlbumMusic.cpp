#include "meta/jigsaw/menu/AlbumMusic.h"

#include "framework/audio/AudioController.h"

namespace velmora {
namespace {

const AudioActionSettingsId& Music() {
  static const AudioActionSettingsId music("album-music");
  return music;
}

}  // namespace

void PlayAlbumMusic(bool withSolo) {
  AudioController* const controller = AudioController::OrMain({});
  if (!controller) return;
  if (const auto music = controller->PlayPlaylist(Music())) music->LetSoloPlay(withSolo);
}

void EndAlbumMusic() {
  if (AudioController* const controller = AudioController::OrMain({})) {
    controller->EndPlaylist(Music());
  }
}

}  // namespace velmora
