#pragma once

#include <filesystem>
#include <vector>

#include "engine/draw/Bitmap.h"
#include "engine/math/Math.h"

namespace engine {

class Program;

// Pictures of a run, 50 ms apart, laid side by side with their times: to be read like a comic. The
// times are those of the run's sound file. A long film goes on in FILE-2.png, FILE-3.png and so on.
class Film final {
 public:
  // Shows the part `view` of the window. Begins with the current frame.
  Film(Program& program, std::filesystem::path file, double seconds, const Rect& view);

  // Tells it of a new frame.
  void AddFrame();
  bool IsOver() const { return m_Frame >= m_Length; }
  // Writes what has not been written yet.
  void Save();

 private:
  struct Area {  // in pixels from the upper left corner
    int x, y, width, height;
  };
  Area PlaceOf(size_t picture) const;  // on the sheet, below its time
  void AddPicture();

  Program& m_Program;
  std::filesystem::path m_File;
  Area m_View;
  int m_Width, m_Height;  // of a picture on the sheet
  int m_Length;           // in frames
  int m_Frame = 0;
  int m_SheetNumber = 1;
  Bitmap m_Sheet;
  std::vector<double> m_Times;  // of the pictures on the sheet
};

}  // namespace engine
