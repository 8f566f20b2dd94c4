#include "engine/draw/Window.h"

#include <fmt/format.h>
#include <GLES3/gl3.h>
#include <SDL2/SDL.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <mutex>
#include <stdexcept>
#include <thread>
#include <utility>

#if __has_feature(address_sanitizer)
// The leak check can't name what an unloaded library left behind: graphics drivers stay loaded.
extern "C" int dlclose(void*) { return 0; }
#endif

namespace engine {
namespace {

using SteadyClock = std::chrono::steady_clock;

Window* current = nullptr;
int currentNumber = 0;
int lastNumber = 0;

[[noreturn]] void Fail(const char* what) {
  throw std::runtime_error(fmt::format("{}: {}", what, SDL_GetError()));
}

}  // namespace

struct Window::State {
  SDL_Window* window = nullptr;
  SDL_GLContext context = nullptr;
  // Each thread that uses the GPU needs a context and a window of its own.
  SDL_Window* besideWindow = nullptr;
  SDL_GLContext besideContext = nullptr;
  std::mutex beside;
  bool offscreen = false;
  float narrowest = 0, widest = 0;
  bool waitsForScreen = false;
  SteadyClock::duration frameTime{};
  SteadyClock::time_point nextFrame{};
  std::vector<SDL_FingerID> fingers;  // 0: free

  ~State() {
    if (besideContext) SDL_GL_DeleteContext(besideContext);
    if (besideWindow) SDL_DestroyWindow(besideWindow);
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
  }

  Vec2 PixelSize() const {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    return {float(width), float(height)};
  }

  // The part that is drawn on.
  Rect Picture() const {
    const Vec2 whole = PixelSize();
    const Vec2 size = {std::min(whole.x, std::round(whole.y * widest)),
                       std::min(whole.y, std::round(whole.x / narrowest))};
    return {std::floor((whole.x - size.x) / 2), std::floor((whole.y - size.y) / 2), size.x, size.y};
  }

  // Without it, pictures come when they are first drawn.
  void MakeContextBeside() {
    besideWindow = SDL_CreateWindow("", 0, 0, 1, 1, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
    if (!besideWindow) return;
    SDL_GL_SetAttribute(SDL_GL_SHARE_WITH_CURRENT_CONTEXT, 1);
    besideContext = SDL_GL_CreateContext(besideWindow);
    SDL_GL_SetAttribute(SDL_GL_SHARE_WITH_CURRENT_CONTEXT, 0);
    SDL_GL_MakeCurrent(window, context);
  }

  // From a part of the window, y down, to pixels of the picture, y up.
  Vec2 ToPixels(Vec2 part) const {
    return Vec2(part.x, 1 - part.y) * PixelSize() - Picture().Min();
  }
  // From window points.
  Vec2 ToPixels(int x, int y) const {
    int width = 1, height = 1;
    SDL_GetWindowSize(window, &width, &height);
    return ToPixels({float(x) / float(width), float(y) / float(height)});
  }

  // Fingers have ids of any size; the game counts those that are down from 1.
  int FingerNumber(SDL_FingerID id, bool lifted) {
    // Stored plus one, as 0 is a valid id.
    auto place = std::find(fingers.begin(), fingers.end(), id + 1);
    if (place == fingers.end()) place = std::find(fingers.begin(), fingers.end(), 0);
    if (place == fingers.end()) place = fingers.insert(place, 0);
    *place = lifted ? 0 : id + 1;
    return int(place - fingers.begin()) + 1;
  }
};

Window::Window(const Options& options) {
  if (currentNumber) throw std::logic_error("There is a window already");
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  const bool display = std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
  const bool offscreen = options.offscreen || !display;
  SDL_SetHint(SDL_HINT_VIDEODRIVER, offscreen ? "offscreen" : nullptr);
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("The display can't be used");

  m_State = std::make_unique<State>();
  m_State->offscreen = offscreen;
  m_State->narrowest = options.narrowest;
  m_State->widest = options.widest;
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
  unsigned flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
  if (options.fullScreen && !offscreen) flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
  m_State->window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED,
                                     SDL_WINDOWPOS_CENTERED, options.width, options.height, flags);
  if (!m_State->window) Fail("No window can be opened");
  m_State->context = SDL_GL_CreateContext(m_State->window);
  if (!m_State->context) Fail("The window can't be drawn on with OpenGL ES 3.0");
  m_State->MakeContextBeside();
  current = this;
  currentNumber = ++lastNumber;
  SetFrameRate(60);
}

Window::~Window() {
  current = nullptr;
  currentNumber = 0;
}

void Window::RunBesideDrawing(const std::function<void()>& function) {
  const std::lock_guard lock(m_State->beside);
  if (!m_State->besideContext ||
      SDL_GL_MakeCurrent(m_State->besideWindow, m_State->besideContext) != 0) {
    Fail("Only one thread can use the GPU");
  }
  // Also when the function fails: no other thread could use the context any more.
  const auto leave = [](SDL_Window* window) {
    SDL_GL_MakeCurrent(window, nullptr);
    SDL_TLSCleanup();  // the thread isn't SDL's own
  };
  const std::unique_ptr<SDL_Window, decltype(leave)> end(m_State->besideWindow, leave);
  function();
}

Window& Window::Current() {
  if (!current) throw std::logic_error("There is no window");
  return *current;
}

int Window::CurrentNumber() { return currentNumber; }

Vec2 Window::Size() const { return m_State->Picture().Size(); }

Vec2 Window::Corner() const { return m_State->Picture().Min(); }

bool Window::IsOffscreen() const { return m_State->offscreen; }

bool Window::IsMinimised() const {
  return SDL_GetWindowFlags(m_State->window) & SDL_WINDOW_MINIMIZED;
}

std::vector<WindowEvent> Window::TakeEvents() {
  using Type = WindowEvent::Type;
  std::vector<WindowEvent> events;
  const auto mouse = [&](Type type, int x, int y, int button) {
    events.push_back({type, m_State->ToPixels(x, y), 0, button});
  };
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    switch (event.type) {
      case SDL_MOUSEMOTION:
        mouse(Type::PointerMove, event.motion.x, event.motion.y, 0);
        break;
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP:
        mouse(event.type == SDL_MOUSEBUTTONDOWN ? Type::PointerDown : Type::PointerUp,
              event.button.x, event.button.y, event.button.button - 1);
        break;
      case SDL_MOUSEWHEEL:
        events.push_back({Type::Wheel, {event.wheel.preciseX, event.wheel.preciseY}});
        break;
      case SDL_FINGERDOWN:
      case SDL_FINGERMOTION:
      case SDL_FINGERUP: {
        const Type type = event.type == SDL_FINGERDOWN     ? Type::PointerDown
                          : event.type == SDL_FINGERMOTION ? Type::PointerMove
                                                           : Type::PointerUp;
        events.push_back({type, m_State->ToPixels({event.tfinger.x, event.tfinger.y}),
                          m_State->FingerNumber(event.tfinger.fingerId, type == Type::PointerUp)});
        break;
      }
      case SDL_KEYDOWN:
      case SDL_KEYUP:
        events.push_back({.type = event.type == SDL_KEYDOWN ? Type::KeyDown : Type::KeyUp,
                          .text = SDL_GetKeyName(event.key.keysym.sym)});
        break;
      case SDL_TEXTINPUT:
        events.push_back({.type = Type::Text, .text = event.text.text});
        break;
      case SDL_WINDOWEVENT: {
        static constexpr std::pair<int, Type> kTypes[] = {
            {SDL_WINDOWEVENT_FOCUS_GAINED, Type::FocusGained},
            {SDL_WINDOWEVENT_FOCUS_LOST, Type::FocusLost},
            {SDL_WINDOWEVENT_MINIMIZED, Type::Minimised},
            {SDL_WINDOWEVENT_RESTORED, Type::Restored},
            {SDL_WINDOWEVENT_SIZE_CHANGED, Type::Resized},
            // SDL_QUIT comes with the last window only, and the hidden one stays.
            {SDL_WINDOWEVENT_CLOSE, Type::Quit},
        };
        for (const auto& [number, type] : kTypes) {
          if (event.window.event == number) events.push_back({type});
        }
        break;
      }
      case SDL_QUIT:
        events.push_back({Type::Quit});
        break;
    }
  }
  return events;
}

void Window::SetFrameRate(int framesPerSecond) {
  SDL_DisplayMode mode{};
  SDL_GetWindowDisplayMode(m_State->window, &mode);
  if (framesPerSecond <= 0) framesPerSecond = mode.refresh_rate > 0 ? mode.refresh_rate : 60;
  m_State->frameTime = std::chrono::duration_cast<SteadyClock::duration>(
      std::chrono::duration<double>(1.0 / framesPerSecond));
  const bool screenKeepsRate = mode.refresh_rate > 0 && mode.refresh_rate <= framesPerSecond + 1;
  m_State->waitsForScreen = SDL_GL_SetSwapInterval(screenKeepsRate ? 1 : 0) == 0 && screenKeepsRate;
}

void Window::Present() {
  SDL_GL_SwapWindow(m_State->window);
  // When the screen sets the pace, a clock of our own at the same rate would miss every other
  // refresh now and then; it only guards against a driver that does not wait.
  const auto frameTime = m_State->waitsForScreen ? m_State->frameTime * 9 / 10 : m_State->frameTime;
  const auto now = SteadyClock::now();
  if (m_State->nextFrame > now) std::this_thread::sleep_until(m_State->nextFrame);
  // A late frame does not make the following ones hurry.
  m_State->nextFrame = std::max(m_State->nextFrame, now) + frameTime;
}

}  // namespace engine
