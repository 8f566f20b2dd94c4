#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <vector>

#include "engine/motion/Ease.h"
#include "engine/scene/Node.h"
#include "engine/task/Task.h"

namespace velmora {

// Panels that slide into view, stay a while and slide back to where their template has them. One
// shows at a time, the others wait for their turn.
class NotificationPanelController final : public engine::Component {
  ENGINE_TYPE(NotificationPanelController)
 public:
  // What a request for the panel in view does.
  enum class VisibleClickBehaviour { DoNothing, ExtendShowTime, AutoHide };

  // By the panel's place in the list. `onStart` is called before it comes, `onEnd` when it is gone;
  // neither when it shows or waits already. The time counts from its first move on; panels that
  // have to wait stay as long as usual.
  void ShowPanel(size_t index, VisibleClickBehaviour visibleClick,
                 std::function<void()> onStart = {}, std::function<void()> onEnd = {},
                 std::optional<float> timeOverride = {});
  void HidePanel() { SetCloseTime(0); }
  // Seconds from now on.
  void SetCloseTime(float time);

 private:
  struct Request {
    size_t index;
    std::function<void()> onStart, onEnd;
  };

  void OnAwake() override;
  void OnDisabled() override;
  engine::Task<> ShowAll(engine::CancellationToken token);
  engine::Task<> Show(size_t index, engine::CancellationToken token);

  std::vector<engine::Ref<engine::Node>> m_Panels;
  float m_HoldVerticalOffset = 0;  // where they stay
  float m_SlideOutDuration = 0.3f;
  float m_SlideInDuration = 0.2f;
  float m_HoldDuration = 3;
  engine::Ease m_SlideOutEase = engine::Ease::OutBack;
  engine::Ease m_SlideInEase = engine::Ease::InBack;

  std::vector<float> m_InitialOffsets;
  std::deque<Request> m_PanelQueue;  // the first is in view
  float m_Hold = 0;
  double m_CloseTime = 0;
};

}  // namespace velmora
