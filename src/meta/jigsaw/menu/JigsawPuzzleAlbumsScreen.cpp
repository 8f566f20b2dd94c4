#include "meta/jigsaw/menu/JigsawPuzzleAlbumsScreen.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzleAlbumsScreen) { AnimatedScreenView::DescribeTo(fields); }

}  // namespace velmora
