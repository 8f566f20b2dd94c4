#pragma once

namespace engine {

// Fills the main stores of pictures and fonts with what tools/content has made.
void LoadPicturesAndFonts();

}  // namespace engine
