#include "engine/program/Program.h"

#include <malloc.h>
#include <time.h>

#include <algorithm>
#include <chrono>
#include <set>

#include "engine/canvas/CanvasView.h"
#include "engine/canvas/Display.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/PointerRouter.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Font.h"
#include "engine/draw/IDrawsPictures.h"
#include "engine/draw/MadeContent.h"
#include "engine/draw/Texture.h"
#include "engine/input/Input.h"
#include "engine/log/Log.h"
#include "engine/motion/TweenRunner.h"
#include "engine/object/Disposal.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"
#include "engine/sound/Mixer.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

using SteadyClock = std::chrono::steady_clock;

double SecondsBetween(SteadyClock::time_point from, SteadyClock::time_point to) {
  return std::chrono::duration<double>(to - from).count();
}

// Of processor time that this thread has had.
double ThreadSeconds() {
  timespec time = {};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

// What a frame frees the next one needs again: given back to the system in between, its pages cost
// more than all that is done with them.
void KeepFreedMemory() {
  mallopt(M_MMAP_THRESHOLD, 4 << 20);
  mallopt(M_TRIM_THRESHOLD, 64 << 20);
  mallopt(M_TOP_PAD, 4 << 20);
}

using Textures = std::set<std::shared_ptr<Texture>>;

void AddTextures(const Node& node, const std::function<bool(const Node&)>& isLeftOut,
                 Textures& textures) {
  if (isLeftOut && isLeftOut(node)) return;
  const auto add = [&](const std::shared_ptr<Sprite>& sprite) {
    if (sprite && sprite->texture) textures.insert(sprite->texture);
  };
  for (const Image* image : node.FindAll<Image>()) add(image->GetSprite());
  for (const auto* particles : node.FindAll<ParticleSystem>()) {
    std::ranges::for_each(particles->GetSprites(), add);
  }
  for (const auto* more : node.FindAll<IDrawsPictures>()) {
    std::ranges::for_each(more->GetPictures(), add);
  }
  for (const auto& child : node.GetChildren()) AddTextures(*child, isLeftOut, textures);
}

Program* g_Current = nullptr;

}  // namespace

Program* Program::Current() { return g_Current; }

Program::Program(const Options& options)
    : m_DataLock(EnterDataFolder()),
      m_Window(options.window),
      m_Renderer(GameFolder() / "content/shaders"),
      m_Audio(Mixer::Main(), !options.isScripted && !m_Window.IsOffscreen(), options.soundFile),
      m_IsScripted(options.isScripted),
      m_DrawsAll(!options.isScripted || options.drawsAll) {
  g_Current = this;
  KeepFreedMemory();
  LimitTasks(m_DrawsAll);
  LimitFreeing(m_DrawsAll);
  if (m_Window.IsOffscreen() && !options.window.offscreen) {
    LogInfo("There is no display: the game runs offscreen");
  }
  MainDisplay().SetSize(m_Window.Size());
  LoadPicturesAndFonts();
  GamePointers();  // listens from now on
}

Program::~Program() {
  Scenes().TellQuit();
  EndAllWaits();  // a game that still loads must not go on in scenes that are gone
  LimitFreeing(false);
  Scenes().Close();
  TweenRunner::Instance().EndAll();
  EndAllWaits();
  Frames().Step(0);
  PlayerPreferences().Flush();
  LimitTasks(false);
  g_Current = nullptr;
}

void Program::TakeEvents() {
  for (WindowEvent& event : m_Window.TakeEvents()) {
    switch (event.type) {
      case WindowEvent::Type::Quit:
        m_HasEnded = true;
        break;
      case WindowEvent::Type::Resized:
        MainDisplay().SetSize(m_Window.Size());
        break;
      case WindowEvent::Type::Minimised:
        Scenes().TellPause(true);
        PlayerPreferences().Flush();
        break;
      case WindowEvent::Type::Restored:
        Scenes().TellPause(false);
        break;
      case WindowEvent::Type::FocusGained:
        Scenes().TellFocus(true);
        break;
      case WindowEvent::Type::FocusLost:
        Scenes().TellFocus(false);
        PlayerPreferences().Flush();
        GameInput().Feed(std::move(event));  // lets go of all keys
        break;
      default:
        GameInput().Feed(std::move(event));
    }
  }
}

bool Program::Step(double seconds) {
  const double start = ThreadSeconds();
  TakeEvents();
  if (m_HasEnded) return false;
  Frames().Step(seconds);
  if (m_DrawsAll && !m_Window.IsMinimised()) Draw();
  m_WorkTime = float(ThreadSeconds() - start);
  if (!m_IsScripted) m_Window.Present();
  return true;
}

void Program::Run() {
  SteadyClock::time_point last = SteadyClock::now();
  double passed = 1.0 / 60;
  while (Step(passed)) {
    const SteadyClock::time_point now = SteadyClock::now();
    passed = SecondsBetween(last, now);
    last = now;
  }
}

void Program::FillPicture() {
  m_Picture.Begin(MainDisplay().Size());
  Canvases().Draw(m_Picture);
}

void Program::Draw() {
  FillPicture();
  m_Renderer.Draw(m_Picture);
  m_Statistics = m_Renderer.TakeStatistics();
}

Task<> Program::PrepareToDraw(Ref<Node> node, std::function<bool(const Node&)> isLeftOut) {
  if (!m_DrawsAll) co_return;  // it may never draw them
  Textures textures = FontStore::Main().GetTextures();
  AddTextures(*node, isLeftOut, textures);
  for (const auto& texture : textures) co_await texture->UploadInBackground();
  while (m_Renderer.PrepareShader()) co_await NextFrame();
}

Task<std::shared_ptr<Template>> Program::PrepareTemplate(std::string name) {
  return Template::LoadInBackground(std::move(name));
}

std::shared_ptr<Texture> Program::TakeBlurredPicture(const Sprite* shade) {
  FillPicture();  // in memory that is there already, which would take longer than the rest
  if (shade) {
    Mesh mesh;
    AddSprite(mesh, *shade, {0, 0, m_Picture.Size().x, m_Picture.Size().y});
    m_Picture.Add(mesh, {.texture = shade->texture.get()});
  }
  return m_Renderer.DrawBlurred(m_Picture);
}

Bitmap Program::TakePicture() {
  Draw();
  return m_Renderer.ReadWindow();
}

}  // namespace engine
