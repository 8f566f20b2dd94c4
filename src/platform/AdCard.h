#pragma once

#include <functional>

#include "engine/canvas/Label.h"
#include "engine/draw/Window.h"
#include "engine/object/Ref.h"
#include "engine/scene/Component.h"

namespace velmora {

// What the ad network's stand-in shows in place of an ad: it lies over everything, takes all taps
// and the back key, and closes when it has counted down. The game stands still below it.
class AdCard final : public engine::Component {
  ENGINE_TYPE(AdCard)
 public:
  using EndAction = std::function<void(bool wasWatched)>;
  static void Show(const std::string& title, EndAction onEnd);

  void Close();

 private:
  void OnFrame() override;
  void OnKey(const engine::WindowEvent& event);
  void OnRemoved() override;
  void End(bool wasWatched);

  engine::Ref<engine::Label> m_Title;
  engine::Ref<engine::Label> m_Countdown;
  double m_End = 0;
  EndAction m_OnEnd;
};

}  // namespace velmora
