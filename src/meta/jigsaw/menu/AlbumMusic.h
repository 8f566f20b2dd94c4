#pragma once

namespace velmora {

// As long as the album is open. The solo joins while one looks at a single picture.
void PlayAlbumMusic(bool withSolo);
// What played before goes on.
void EndAlbumMusic();

}  // namespace velmora
