#include "meta/jigsaw/JigsawPuzzleIconAndNotificationBubbleWidget.h"

#include "framework/services/Locator.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/jigsaw/menu/JigsawPuzzleMenuScreen.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzleIconAndNotificationBubbleWidget) {
  PackGameIconWidget::DescribeTo(fields);
}

void JigsawPuzzleIconAndNotificationBubbleWidget::Initialize(engine::Ref<IContext> context) {
  Setup(context->Services().Get<JigsawPuzzleService>());
}

void JigsawPuzzleIconAndNotificationBubbleWidget::OpenGame() {
  GetWidgetProvider()->GetScreenHolder()->Show(JigsawPuzzleMenuScreen::ID);
}

}  // namespace velmora
