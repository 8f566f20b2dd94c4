#include "engine/program/StepScript.h"

#include <fmt/format.h>

#include <charconv>
#include <sstream>
#include <stdexcept>

#include "engine/canvas/Display.h"
#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/ScrollView.h"
#include "engine/data/Files.h"
#include "engine/net/Http.h"
#include "engine/program/Program.h"
#include "engine/scene/SceneManager.h"
#include "engine/task/ThreadPool.h"

namespace engine {
namespace {

constexpr double kFrame = 1.0 / 60;
constexpr double kLongestWait = 60;  // seconds of game time

Vec2 CenterOf(const Node& node) {
  const Rect rect = node.GetRect();
  return node.ToWorld({rect.x + rect.width / 2, rect.y + rect.height / 2}).XY();
}

// By name, or by the path from a name on: "Vibration/Switch".
Node* FindNamed(const std::string& name) {
  const size_t end = name.find('/');
  Node* node = Scenes().FindNode(name.substr(0, end));
  return node && end != std::string::npos ? node->FindChild(name.substr(end + 1)) : node;
}

// Null unless a tap on its middle would reach it. Lists scroll to it.
Node* FindTappable(const std::string& name) {
  Node* node = FindNamed(name);
  ScrollView* const list = node ? node->FindInParents<ScrollView>() : nullptr;
  if (list) list->Reveal(*node);
  const Node* hit = node ? GamePointers().FindClickable(CenterOf(*node)) : nullptr;
  const auto* const standIn = hit ? hit->FindInParents<ITapStandIn>() : nullptr;
  if (standIn && !hit->IsBelow(*node)) hit = standIn->GetTapTarget();
  return hit && (hit->IsBelow(*node) || node->IsBelow(*hit)) ? node : nullptr;
}

Vec2 FindTapPlace(const std::string& name) {
  const Node* node = FindTappable(name);
  if (!node) throw std::runtime_error(name + " can't be tapped");
  return CenterOf(*node);
}

// What the node covers of the window.
Rect FindView(const std::string& name) {
  const Node* node = FindNamed(name);
  if (!node) throw std::runtime_error("there is no " + name);
  const Rect rect = node->GetRect();
  const Vec2 a = node->ToWorld(rect.Min()).XY(), b = node->ToWorld(rect.Max()).XY();
  return Rect::FromCorners({std::min(a.x, b.x), std::min(a.y, b.y)},
                           {std::max(a.x, b.x), std::max(a.y, b.y)});
}

float ToNumber(const std::string& text) {
  float number = 0;
  const char* const end = text.data() + text.size();
  const auto [rest, error] = std::from_chars(text.data(), end, number);
  if (error != std::errc() || rest != end) throw std::invalid_argument(text + " is no number");
  return number;
}

}  // namespace

StepScript::StepScript(Program& program, std::string_view text) : m_Program(program) {
  std::istringstream lines{std::string(text)};
  std::string line;
  for (int number = 1; std::getline(lines, line); ++number) {
    std::istringstream words(line);
    Line parsed{number, "", {}};
    if (!(words >> parsed.step) || parsed.step[0] == '#') continue;
    for (std::string word; words >> word;) parsed.arguments.push_back(word);
    m_Lines.push_back(std::move(parsed));
  }
}

void StepScript::Run() {
  for (const Line& line : m_Lines) {
    try {
      if (m_HasEnded) throw std::runtime_error("the program has ended before");
      Do(line);
    } catch (const std::exception& error) {
      throw std::runtime_error(
          fmt::format("Line {} ({}): {}", line.number, line.step, error.what()));
    }
  }
  FinishFilm();
}

void StepScript::Step() {
  if (m_HasEnded) return;
  // In real time files and answers take a frame or two. These frames would race on.
  FinishPoolWork();
  FinishTransfers();
  m_HasEnded = !m_Program.Step(kFrame);
  if (m_Film) m_Film->AddFrame();
}

void StepScript::Wait(double seconds) {
  for (; seconds > kFrame / 2 && !m_HasEnded; seconds -= kFrame) Step();
}

void StepScript::Until(const std::string& name, Node* (*find)(const std::string&)) {
  for (double waited = 0; !find(name); waited += kFrame) {
    if (m_HasEnded) throw std::runtime_error("the program ended");
    if (waited > kLongestWait) {
      throw std::runtime_error(FindNamed(name) ? name + " can't be tapped" : "there is no " + name);
    }
    Step();
  }
}

void StepScript::Drag(float x1, float y1, float x2, float y2) {
  constexpr int kSteps = 12;
  const auto feed = [&](WindowEvent::Type type, float part) {
    GameInput().Feed({.type = type, .position = Lerp(Vec2{x1, y1}, Vec2{x2, y2}, part)});
    Step();
  };
  feed(WindowEvent::Type::PointerDown, 0);
  for (int i = 1; i <= kSteps; ++i) feed(WindowEvent::Type::PointerMove, float(i) / kSteps);
  feed(WindowEvent::Type::PointerUp, 1);
}

void StepScript::Press(std::string keys) {
  std::vector<std::string> names;
  std::istringstream list(std::move(keys));
  for (std::string name; std::getline(list, name, '+');) names.push_back(name);
  for (const WindowEvent::Type type : {WindowEvent::Type::KeyDown, WindowEvent::Type::KeyUp}) {
    for (const std::string& name : names) GameInput().Feed({.type = type, .text = name});
    Step();
  }
}

void StepScript::FinishFilm() {
  while (m_Film && !m_Film->IsOver() && !m_HasEnded) Step();
  if (m_Film) m_Film->Save();
  m_Film.reset();
}

void StepScript::Do(const Line& line) {
  const auto& arguments = line.arguments;
  const auto need = [&](size_t count) {
    if (arguments.size() != count) {
      throw std::invalid_argument(fmt::format("needs {} values, not {}", count, arguments.size()));
    }
  };
  if (line.step == "until") {
    need(1);
    Until(arguments[0], &FindTappable);
  } else if (line.step == "see") {
    need(1);
    Until(arguments[0], &FindNamed);
  } else if (line.step == "tap") {
    need(1);
    const Vec2 place = FindTapPlace(arguments[0]);
    Drag(place.x, place.y, place.x, place.y);
  } else if (line.step == "hold") {
    need(2);
    const Vec2 place = FindTapPlace(arguments[0]);
    GameInput().Feed({.type = WindowEvent::Type::PointerDown, .position = place});
    Wait(ToNumber(arguments[1]));
    GameInput().Feed({.type = WindowEvent::Type::PointerUp, .position = place});
    Step();
  } else if (line.step == "drag") {
    need(4);
    Drag(ToNumber(arguments[0]), ToNumber(arguments[1]), ToNumber(arguments[2]),
         ToNumber(arguments[3]));
  } else if (line.step == "key") {
    Press(fmt::format("{}", fmt::join(arguments, " ")));
  } else if (line.step == "wait") {
    need(1);
    Wait(ToNumber(arguments[0]));
  } else if (line.step == "save") {
    need(1);
    WriteFile(arguments[0], m_Program.TakePicture().EncodePng());
  } else if (line.step == "film") {
    if (arguments.size() != 3) need(2);
    FinishFilm();
    const Vec2 window = MainDisplay().Size();
    m_Film.emplace(m_Program, arguments[1], ToNumber(arguments[0]),
                   arguments.size() == 3 ? FindView(arguments[2]) : Rect{0, 0, window.x, window.y});
  } else if (line.step == "quit") {
    FinishFilm();
    m_HasEnded = true;
  } else {
    throw std::invalid_argument("there is no such step");
  }
}

}  // namespace engine
