#include "hub/thumbnails/MetaGameThumbnailWidget.h"

#include "engine/log/Log.h"
#include "hub/games/MetaGameService.h"

namespace velmora {

ENGINE_DESCRIBE(MetaGameThumbnailWidget) {
  fields.Add("MetaGameId", MetaGameId);
  fields.Add("ThumbnailWidget", m_ThumbnailWidget);
}

void SetupMetaGameThumbnails(engine::Node& node, const MetaGameService& games,
                             engine::Ref<IGameClickListener> listener) {
  const auto thumbnails = node.FindAllInChildren<MetaGameThumbnailWidget>();
  for (const auto& [id, game] : games.ActiveMetaGames()) {
    const auto isIts = [&](const auto* widget) { return widget->MetaGameId.GetID() == id; };
    const auto count = std::ranges::count_if(thumbnails, isIts);
    if (count == 1) {
      (*std::ranges::find_if(thumbnails, isIts))->Setup(game, listener);
    } else {
      engine::LogError("{} has {} thumbnails on {}, not one", game->Settings().GetName(), count,
                       node.GetName());
    }
  }
}

}  // namespace velmora
