/*
 * Measures building a tree of nodes and running whole frames of a scene. The same panel is made in
 * three ways: its objects alone, by code, and from a template, so that the cost of the tree and of
 * the template can be told apart. Frame then keeps one canvas with 550 parts and repeats step and
 * draw, with the renderer joining in only when asked.
 */
#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <mutex>

#include "engine/canvas/CanvasView.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/data/Files.h"
#include "engine/draw/MadeContent.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Window.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

// A panel with 33 rows of a picture and a text: 100 nodes.
std::shared_ptr<Template> MakePanel() {
  std::string rows;
  for (int i = 0; i < 33; ++i) {
    // Doubled braces are how fmt writes a single one. Each row but the first puts a comma before
    // itself, which keeps the list valid JSON.
    rows += fmt::format(R"({}{{"Name": "Row", "Size": [300, 40], "Children": [
        {{"Name": "Icon", "Anchor": "left", "Size": 40, "Image": {{}}}},
        {{"Name": "Text", "Anchor": "fill", "Margin": [50, 0, 0, 0], "Label": "Coins"}}]}})",
                        i ? "," : "", i);
  }
  return Template::FromJson(R"({"Size": [300, 900], "Children": [)" + rows + "]}", "panel");
}

// Plain equivalents: the objects alone, and the same tree built by code.
void AllocateObjects(benchmark::State& state) {
  for (auto _ : state) {
    std::vector<std::shared_ptr<Object>> objects;
    // The same numbers as in the panel: itself and 33 rows with three nodes each make 100, along
    // with 33 images and 33 labels.
    for (int i = 0; i < 100; ++i) objects.push_back(Make<Node>());
    for (int i = 0; i < 33; ++i) objects.push_back(Make<Image>());
    for (int i = 0; i < 33; ++i) objects.push_back(Make<Label>());
    benchmark::DoNotOptimize(objects.data());
  }
}
BENCHMARK(AllocateObjects);

void BuildByCode(benchmark::State& state) {
  const auto scene = Make<Scene>("Bench");
  for (auto _ : state) {
    Node& panel = scene->GetRoot().AddChild("Panel");
    panel.SetSize({300, 900});
    for (int i = 0; i < 33; ++i) {
      Node& row = panel.AddChild("Row");
      row.SetSize({300, 40});
      Node& icon = row.AddChild("Icon");
      icon.SetAnchors({0, 0.5f});
      icon.SetSize({40, 40});
      icon.AddComponent<Image>();
      Node& text = row.AddChild("Text");
      text.FillParent();
      text.AddComponent<Label>().SetText("Coins");
    }
    // The panel is taken down within the iteration, so that the scene does not grow and each round
    // starts from an empty root. The time thus includes destruction, as it does with the template.
    panel.Destroy();
    FreeDestroyed();
  }
}
BENCHMARK(BuildByCode);

void InstantiateTemplate(benchmark::State& state) {
  // Parsed once before the loop, so only the instantiation is measured, not the reading of JSON.
  const auto panel = MakePanel();
  const auto scene = Make<Scene>("Bench");
  for (auto _ : state) {
    Instantiate(*panel, scene->GetRoot()).Destroy();
    FreeDestroyed();
  }
}
BENCHMARK(InstantiateTemplate);

enum class Screen { AtRest, Moved, Drawn };

// A frame of a screen with 500 pictures and 50 texts. Moved: a tenth of them changes its place.
// Drawn: with the work of the GPU, or of the processor in its place.
void Frame(benchmark::State& state, Screen screen) {
  static std::once_flag isLoaded;
  // The library may call this function several times, for each variant and to find the number of
  // iterations, but loading is needed only once.
  std::call_once(isLoaded, LoadPicturesAndFonts);
  const auto scene = Make<Scene>("Bench");
  Node& canvas = Instantiate(*Template::FromJson(R"({"Canvas": {}})", "canvas"), scene->GetRoot());
  for (int i = 0; i < 550; ++i) {
    Node& node = canvas.AddChild("Part");
    node.SetSize({100, 40});
    // A grid of 25 columns; the last part, 549, sits at (1440, 840).
    node.SetAnchoredPosition({float(i % 25) * 60, float(i / 25) * 40});
    // Every eleventh part is a text: 50 of 550, the other 500 are pictures.
    if (i % 11 == 0) {
      node.AddComponent<Label>().SetText("1,250,000 coins");
    } else {
      node.AddComponent<Image>().SetSprite("golden-orchard/cherry");
    }
  }
  Window window({.offscreen = true});
  window.SetFrameRate(100'000);  // never waits
  Renderer renderer(GameFolder() / "content/shaders");
  DrawList list;
  float x = 0;
  for (auto _ : state) {
    if (screen == Screen::Moved) {
      ++x;
      // Steps of ten move 55 of the 550 parts. Since x grows with each frame, they get a new
      // position each time.
      for (size_t i = 0; i < 550; i += 10) canvas.GetChildren()[i]->SetAnchoredPosition({x, 0});
    }
    // Steps the frame before drawing, so that the moves made above can take effect in the same
    // picture.
    Frames().Step(1.0 / 60);
    list.Begin({1920, 1080});
    Canvases().Draw(list);
    // The window and renderer exist in all variants, but only this one uses them, so the others
    // measure the processor's work alone.
    if (screen == Screen::Drawn) {
      renderer.Draw(list);
      window.Present();
    }
  }
}
BENCHMARK_CAPTURE(Frame, AtRest, Screen::AtRest)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Frame, Moved, Screen::Moved)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Frame, Drawn, Screen::Drawn)->Unit(benchmark::kMicrosecond)->UseRealTime();

}  // namespace
}  // namespace engine
