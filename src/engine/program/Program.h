#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

#include "engine/data/FolderLock.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Window.h"
#include "engine/object/Ref.h"
#include "engine/sound/AudioOutput.h"
#include "engine/task/Task.h"

namespace engine {

class Node;
class Sprite;
class Template;

// The running game: a window, sound, and the frames that bring the scenes to both. Only one program
// at a time can have the player's data folder.
//
//   Program program({.window = {.width = 1280, .height = 720}});
//   Scenes().Load("first");
//   program.Run();
class Program {
 public:
  struct Options {
    Window::Options window;
    // Runs without waiting for a screen or a clock, and draws only what is saved.
    bool isScripted = false;
    // Draws each frame all the same, as one who plays would have it: to measure.
    bool drawsAll = false;
    // A WAV file that gets all sound instead of the loudspeakers.
    std::filesystem::path soundFile = {};
  };

  explicit Program(const Options& options);
  ~Program();
  Program(const Program&) = delete;

  // Frames until somebody closes the window or quits.
  void Run();

  // One frame with what the window reports; false once the program is to end.
  bool Step(double seconds);
  // Draws the current frame.
  Bitmap TakePicture();
  // The same small and soft, to lie behind a popup. `shade` is stretched over it.
  std::shared_ptr<Texture> TakeBlurredPicture(const Sprite* shade = nullptr);
  // Brings to the GPU what is on and below the node, seen or not, while the frames go on: its first
  // one then takes no longer than others. Scenes and screens do that before they show.
  Task<> PrepareToDraw(Ref<Node> node, std::function<bool(const Node&)> isLeftOut = {});
  // Reads a template, while the frames go on too. It stays for as long as somebody holds it.
  Task<std::shared_ptr<Template>> PrepareTemplate(std::string name);

  Renderer& GetRenderer() { return m_Renderer; }
  const DrawList& GetPicture() const { return m_Picture; }
  // Of the last frame that was drawn.
  const Renderer::Statistics& GetStatistics() const { return m_Statistics; }
  // Seconds of the main thread for the last frame. Waiting doesn't count, nor do other threads.
  float GetWorkTime() const { return m_WorkTime; }

  // The running one; null without one.
  static Program* Current();

 private:
  void TakeEvents();
  void FillPicture();
  void Draw();

  FolderLock m_DataLock;
  Window m_Window;
  Renderer m_Renderer;
  AudioOutput m_Audio;
  DrawList m_Picture;
  Renderer::Statistics m_Statistics;
  float m_WorkTime = 0;
  bool m_IsScripted;
  bool m_DrawsAll;
  bool m_HasEnded = false;
};

}  // namespace engine
