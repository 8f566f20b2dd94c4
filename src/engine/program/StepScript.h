#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/program/Film.h"

namespace engine {

class Node;

// Plays the game without a person, to test it and to look at it. One step a line:
//
//   until NAME          waits until the node of that name can be tapped; lists scroll to it
//   see NAME            waits until there is such a node to be seen
//   tap NAME            less than 0.4 s after a tap at the same place, it reaches nothing new there
//   hold NAME SECONDS   presses the node that long
//   drag X1 Y1 X2 Y2    in pixels from the lower left corner
//   key NAME            presses and releases a key, such as Escape, or several: Left Ctrl+X
//   wait SECONDS
//   save FILE.png
//   film SECONDS FILE.png [NAME]   pictures from now on, while the steps go on; see Film.h. With a
//                                  name only what that node covers, as large as fits
//   quit                ends the program as if its window were closed
//
// A second film begins when the first one is over, and the run ends after the last. Empty lines and
// those that begin with "#" are left out.
class StepScript {
 public:
  StepScript(Program& program, std::string_view text);

  // Throws std::runtime_error with the line and the reason when a step can't be done.
  void Run();

 private:
  struct Line {
    int number;
    std::string step;
    std::vector<std::string> arguments;
  };
  void Do(const Line& line);
  void Step();
  void Wait(double seconds);
  // Waits until `find` gives the node of that name.
  void Until(const std::string& name, Node* (*find)(const std::string& name));
  void Drag(float x1, float y1, float x2, float y2);
  void Press(std::string keys);
  void FinishFilm();

  Program& m_Program;
  std::vector<Line> m_Lines;
  std::optional<Film> m_Film;
  bool m_HasEnded = false;
};

}  // namespace engine
