#include "hub/thumbnails/MetaGameThumbnailWidget.h"

namespace velmora {

ENGINE_DESCRIBE(MetaGameThumbnailWidget) {
  fields.Add("MetaGameId", MetaGameId);
  fields.Add("ThumbnailWidget", m_ThumbnailWidget);
}

}  // namespace velmora
