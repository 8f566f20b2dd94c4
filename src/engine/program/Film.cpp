#include "engine/program/Film.h"

#include <fmt/format.h>
#include <stb/stb_image_resize.h>

#include <stdexcept>

#include "engine/canvas/Display.h"
#include "engine/data/Files.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Text.h"
#include "engine/draw/Texture.h"
#include "engine/program/Program.h"
#include "engine/time/Clock.h"

namespace engine {
namespace {

constexpr int kFramesApart = 3;
// Viewers shrink what is larger, and then no symbol can be judged.
constexpr int kSheetWidth = 1920, kSheetHeight = 1200;
constexpr int kGap = 4;
constexpr Vec2 kLargestPicture = {kSheetWidth / 4 - kGap, 270};
constexpr int kLineHeight = 24;  // for the time above a picture

}  // namespace

Film::Film(Program& program, std::filesystem::path file, double seconds, const Rect& view)
    : m_Program(program), m_File(std::move(file)), m_Length(int(std::lround(seconds * 60))) {
  const Vec2 window = MainDisplay().Size();
  const Rect seen = Intersection(view, {0, 0, window.x, window.y});
  m_View = {int(seen.x), int(window.y - seen.Max().y), int(seen.width), int(seen.height)};
  if (m_View.width < 1 || m_View.height < 1) throw std::runtime_error("there is nothing to see");
  const Vec2 fit = kLargestPicture / seen.Size();
  m_Width = std::max(1, int(seen.width * std::min(fit.x, fit.y)));
  m_Height = std::max(1, int(seen.height * std::min(fit.x, fit.y)));
  AddPicture();
}

void Film::AddFrame() {
  ++m_Frame;
  if (IsOver()) {
    Save();
  } else if (m_Frame % kFramesApart == 0) {
    AddPicture();
  }
}

Film::Area Film::PlaceOf(size_t picture) const {
  const int columns = kSheetWidth / (m_Width + kGap), index = int(picture);
  return {index % columns * (m_Width + kGap),
          index / columns * (m_Height + kLineHeight) + kLineHeight, m_Width, m_Height};
}

void Film::AddPicture() {
  if (PlaceOf(m_Times.size()).y + m_Height > kSheetHeight) Save();
  const Area place = PlaceOf(m_Times.size());
  m_Sheet.width = kSheetWidth;
  m_Sheet.height = place.y + m_Height;
  m_Sheet.pixels.resize(size_t(m_Sheet.width) * m_Sheet.height * 4);
  const Bitmap picture = m_Program.TakePicture();
  stbir_resize_uint8(picture.At(m_View.x, m_View.y), m_View.width, m_View.height, picture.width * 4,
                     m_Sheet.At(place.x, place.y), m_Width, m_Height, m_Sheet.width * 4, 4);
  m_Times.push_back(GameClock().RealNow());
}

void Film::Save() {
  if (m_Times.empty()) return;
  const auto pictures = Make<Texture>(std::exchange(m_Sheet, {}));
  const Vec2 size = pictures->Size();
  DrawList list;
  list.Begin(size);
  Mesh mesh;
  AddSprite(mesh, Sprite(pictures), {0, 0, size.x, size.y});
  list.Add(mesh, {.texture = pictures.get()});
  for (size_t i = 0; i < m_Times.size(); ++i) {
    const Area place = PlaceOf(i);
    const Rect line = {float(place.x), size.y - float(place.y), float(m_Width), kLineHeight};
    const TextPicture text = LayOutText(fmt::format("{:.2f}", m_Times[i]), {.size = 20}, line);
    for (const TextPicture::Part& part : text.parts) {
      list.Add(part.mesh, {.texture = part.texture.get(), .material = part.material.get()});
    }
  }
  m_Times.clear();

  const auto sheet = Make<Texture>(pictures->Width(), pictures->Height());
  m_Program.GetRenderer().Draw(list, sheet.get());
  std::filesystem::path file = m_File;
  if (m_SheetNumber > 1) {
    file.replace_filename(
        fmt::format("{}-{}{}", m_File.stem().string(), m_SheetNumber, m_File.extension().string()));
  }
  WriteFile(file, m_Program.GetRenderer().Read(*sheet).EncodePng());
  ++m_SheetNumber;
}

}  // namespace engine
