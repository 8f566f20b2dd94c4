#include "services/performance/DynamicFpsService.h"

#include "engine/draw/Window.h"

namespace velmora {

void DynamicFpsService::SetFps(int targetFps) { engine::Window::Current().SetFrameRate(targetFps); }

}  // namespace velmora
